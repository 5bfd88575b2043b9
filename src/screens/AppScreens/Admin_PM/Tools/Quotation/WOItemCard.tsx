import { type RouteProp, useRoute } from '@react-navigation/native';
import { OrderItems } from '@/components/quotations/OrderItems';
import { Screen } from '@/components/Screen';
import type { StaffRoutes } from '@/navigation/routes';

/** Shows the items of one work order. */
export function WOItemCard() {
  const { data } = useRoute<RouteProp<StaffRoutes, 'WOItem_Card'>>().params;
  return (
    <Screen title={data.workOrderNo}>
      <OrderItems categories={data.categories} />
    </Screen>
  );
}
