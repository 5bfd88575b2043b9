import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { FormFoot } from '@/components/buttons/FormFoot';
import { ItemTick } from '@/components/material/ItemTick';
import { Screen } from '@/components/Screen';
import { FoldingCard } from '@/components/tasks/list/FoldingCard';
import { nameOfItem } from '@/domain/material/reportItems';
import type { WorkOrderItem } from '@/domain/material/types';
import type { WorkOrderRecord } from '@/domain/quotations/types';
import type { StaffRoutes } from '@/navigation/routes';
import { useAppDispatch, useAppSelector } from '@/store';
import {
  clearCreateTaskObjMRSelectedWO,
  updateCreateTaskObjMRFinalSelectedWO,
  updateCreateTaskObjMRSelectedWO,
} from '@/store/taskManager/actions';
import { positionInSelection } from '@/store/taskManager/materialItems';
import { space } from '@/theme';

/** Lets the user tick items of work orders, to add them to the material request in the store. */
export function FromQuoScreen() {
  const { workOrderArr } = useRoute<RouteProp<StaffRoutes, 'FromQuotation_Screen'>>().params;
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const [selectedTab, setSelectedTab] = useState(0);
  useEffect(() => void dispatch(clearCreateTaskObjMRSelectedWO()), [dispatch]);
  return (
    <Screen
      title="Select Items"
      onBack={() => {
        navigation.goBack();
        dispatch(clearCreateTaskObjMRSelectedWO());
      }}
    >
      <ScrollView contentContainerStyle={styles.list}>
        {workOrderArr.map((wo, at) => (
          <WorkOrdersBoxTab key={wo._id} wo={wo} open={at === selectedTab} onOpen={() => setSelectedTab(at)} />
        ))}
      </ScrollView>
      <FormFoot
        label="Add Items"
        onPress={() => {
          dispatch(updateCreateTaskObjMRFinalSelectedWO());
          navigation.goBack();
        }}
      />
    </Screen>
  );
}

/** Shows the items of a work order's first group. This screen doesn't offer the others. */
function WorkOrdersBoxTab({ wo, open, onOpen }: { wo: WorkOrderRecord; open: boolean; onOpen: () => void }) {
  const category = wo.categories?.[0];
  if (!category) return null;
  const items = category.catergoryData?.[0]?.item ?? [];
  return (
    <FoldingCard title={category.categoryName} detail={items.length} open={open} onToggle={onOpen}>
      <ScrollView nestedScrollEnabled style={styles.items}>
        {items.map((item) => (
          <FromQuoModalCard key={item._id} item={item} />
        ))}
      </ScrollView>
    </FoldingCard>
  );
}

function FromQuoModalCard({ item }: { item: WorkOrderItem }) {
  const dispatch = useAppDispatch();
  const selection = useAppSelector(({ taskManagerReducer }) => taskManagerReducer.createTaskObjMRSelectedWO);
  return (
    <ItemTick
      item={item}
      figure={item.price}
      ticked={positionInSelection(selection, item._id) >= 0}
      onToggle={() => dispatch(updateCreateTaskObjMRSelectedWO({ ...item, itemdesc: nameOfItem(item) }))}
    />
  );
}

const styles = StyleSheet.create({
  list: { gap: space.m, padding: space.l },
  items: { maxHeight: 288 },
});
