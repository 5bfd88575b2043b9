import { StyleSheet } from 'react-native';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { useCompanyDetails } from '@/domain/company/useCompanyDetails';
import type { OrderKind } from '@/domain/orders/requests';
import { space } from '@/theme';
import { useOrders } from '../useOrders';
import { POCard } from './POCard';

type Props = { projectId: string; kind: OrderKind };

export function OrderList({ projectId, kind }: Props) {
  const { list, access, names, paid } = useOrders(projectId, kind);
  const company = useCompanyDetails();
  return (
    <LoadedList
      list={list}
      drawRow={(order) => <POCard data={order} names={names} paid={paid[order._id]} access={access} company={company} />}
      empty={<EmptyState icon="cart-outline" title="NO DATA TO SHOW" />}
      style={styles.list}
    />
  );
}

const styles = StyleSheet.create({ list: { gap: space.m, paddingHorizontal: space.l, paddingBottom: space.xxl } });
