import { StyleSheet } from 'react-native';
import { useState } from 'react';
import { Button } from '@/components/buttons/Button';
import { BottomBar } from '@/components/feedback/BottomBar';
import { notStored } from '@/components/feedback/snackbar';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { Sheet, type SheetControl, useSheet } from '@/components/overlay/Sheet';
import { decided } from '@/domain/orders/decisions';
import { approveOrder, editOrder, saveOrderLog } from '@/domain/orders/requests';
import { enableTakeAction, getSequenence } from '@/domain/orders/rules';
import type { PurchaseOrderRecord } from '@/domain/orders/types';
import { type Loaded, useAction } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { useLater } from '@/services/timing';
import { space } from '@/theme';
import { ShareDialog } from './ShareDialog';

type Props = {
  control: SheetControl;
  order: Loaded<PurchaseOrderRecord> & { data: PurchaseOrderRecord };
  companyLogo: string | undefined;
};

type Decision = 'approve' | 'decline';

/** Approves or declines an order; an approved one can then be mailed to its vendor. */
export function Approval({ control, order: { data: order, setData, reload }, companyLogo }: Props) {
  const myId = useSignedInUserId();
  const success = useSheet();
  const later = useLater();
  const [sharing, setSharing] = useState(false);
  const [running, setRunning] = useState<Decision>();

  const send = (decision: Decision, poStatus: 0 | 1 | 2) =>
    decision === 'approve' && order.approvers?.length
      ? approveOrder(order._id, poStatus === 0 ? 0 : 1)
      : editOrder(order._id, {
          approvedBy: myId,
          poStatus: poStatus === 2 ? 2 : 1,
          assignedTo: order.assignedTo || myId,
          isDraft: false,
          isSendForApproval: false,
        });

  const [decide, busy] = useAction(async (decision: Decision) => {
    setRunning(decision);
    // After the first approver comes the second.
    const isFirst = getSequenence(order, myId) === 1;
    const poStatus = decision === 'decline' ? 2 : isFirst ? 0 : 1;
    const { error } = await send(decision, poStatus);
    if (error) {
      notStored('Error while deciding on an order : ', error);
      // Refused: somebody else has decided. Where only the answer was lost, the next press brings it.
      if (error.response) await reload();
      return;
    }
    setData({ ...order, ...decided(order, decision === 'approve', myId) });
    if (poStatus !== 0) void saveOrderLog(decision === 'approve' ? 'was Approved' : 'was not Approved', order._id);
    void reload();
    later(300, () => control.close(decision === 'approve' ? () => later(300, success.open) : undefined));
  });

  const button = (decision: Decision, label: string) => (
    <Button
      kind={decision === 'approve' ? 'filled' : 'outlined'}
      label={label}
      busy={busy && running === decision}
      disabled={!enableTakeAction(order, myId) || (busy && running !== decision)}
      onPress={() => void decide(decision)}
    />
  );
  return (
    <>
      <Sheet control={control} height={200}>
        <BottomBar style={styles.choices}>
          {button('approve', 'Approve')}
          {button('decline', 'Not Approve')}
        </BottomBar>
      </Sheet>
      <SuccessSheet sheetRef={success} height={320} lines={['PO Successfully', 'Approved']} onClosed={() => setSharing(true)} />
      <ShareDialog visible={sharing} onClose={() => setSharing(false)} order={order} companyLogo={companyLogo} />
    </>
  );
}

const styles = StyleSheet.create({ choices: { flex: 1, justifyContent: 'center', gap: space.m, padding: space.l } });
