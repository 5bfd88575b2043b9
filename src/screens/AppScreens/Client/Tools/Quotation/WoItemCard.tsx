import { type RouteProp, useRoute } from '@react-navigation/native';
import { OrderItems } from '@/components/quotations/OrderItems';
import { Screen } from '@/components/Screen';
import type { ClientRoutes } from '@/navigation/routes';

/** Shows the items of one work order. */
export function WoItemCard() {
  const { data } = useRoute<RouteProp<ClientRoutes, 'WoItemCard'>>().params;
  return (
    <Screen title={data.workOrderNo}>
      <OrderItems forClient categories={data.categories} />
    </Screen>
  );
}
