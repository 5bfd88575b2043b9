import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chips } from '@/components/Chips';
import { Screen } from '@/components/Screen';
import type { OrderKind } from '@/domain/orders/requests';
import type { ProjectTabProps } from '@/domain/projects/types';
import type { StaffRoutes } from '@/navigation/routes';
import { usePageVisited } from '@/services/analytics';
import { space } from '@/theme';
import { OrderList } from './components/OrderList';

const chips: { name: string; kind: OrderKind }[] = [
  { name: 'All', kind: 'all' },
  { name: 'Approved', kind: 'approved' },
  { name: ' Approval Pending', kind: 'inDiscussion' },
  { name: 'Draft', kind: 'draft' },
];

function Orders({ projectId }: Pick<ProjectTabProps, 'projectId'>) {
  const [chosen, setChosen] = useState(0);
  const { kind } = chips[chosen];
  return (
    <View style={styles.page}>
      <View style={styles.chips}>
        <Chips inset={space.m} ticked chipsArr={chips} selectedIndex={chosen} setSelectedIndex={setChosen} />
      </View>
      <OrderList key={kind} projectId={projectId} kind={kind} />
    </View>
  );
}

/** A project's purchase orders as a tab of its home. */
export function PurchaseOrder({ projectId }: ProjectTabProps) {
  usePageVisited('PO');
  return <Orders projectId={projectId} />;
}

/** A project's purchase orders as a screen of its own, opened from the list of all projects. */
export function SingleProject() {
  const { projectId, projectName = '' } = useRoute<RouteProp<StaffRoutes, 'Single_Project'>>().params;
  return (
    <Screen title={projectName}>
      <Orders projectId={projectId} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  chips: { paddingVertical: space.xs },
});
