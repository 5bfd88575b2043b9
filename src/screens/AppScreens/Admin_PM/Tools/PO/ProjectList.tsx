import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chips } from '@/components/Chips';
import { Screen } from '@/components/Screen';
import { useCompanyDetails } from '@/domain/company/useCompanyDetails';
import { space } from '@/theme';
import { POProjects } from './components/POProjects';
import { POVendors } from './components/POVendors';

const lists = [
  { name: 'Project List', List: POProjects },
  { name: 'Vendor List', List: POVendors },
];

/** Lists all projects or all vendors. Pressing one opens its purchase orders. */
export function ProjectList() {
  const compDetails = useCompanyDetails();
  const [chosen, setChosen] = useState(0);
  const { List } = lists[chosen];
  return (
    <Screen title="Purchase Order">
      <View style={styles.chips}>
        <Chips inset={space.m} chipsArr={lists} selectedIndex={chosen} setSelectedIndex={setChosen} />
      </View>
      <List compDetails={compDetails} />
    </Screen>
  );
}

const styles = StyleSheet.create({ chips: { paddingVertical: space.xs } });
