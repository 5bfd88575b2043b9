import { PlainPage } from '@/navigation/PlainPage';
import { usePageVisited } from '@/services/analytics';

export function PurchaseOrder() {
  usePageVisited('PO');
  return <PlainPage />;
}
