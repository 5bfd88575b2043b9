import { StyleSheet } from 'react-native';
import { useState } from 'react';
import { Button } from '@/components/buttons/Button';
import { BottomBar } from '@/components/feedback/BottomBar';
import { notStoredOrConflict } from '@/components/feedback/snackbar';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { Sheet, type SheetControl, useSheet } from '@/components/overlay/Sheet';
import { changesOfDecision } from '@/domain/orders/decisions';
import { decideOrder, saveOrderLog } from '@/domain/orders/requests';
import { enableTakeAction, getSequenence } from '@/domain/orders/rules';
import type { PurchaseOrderRecord } from '@/domain/orders/types';
import { type Loaded, useAction } from '@/services/loading';
import { isConflict } from '@/services/requests';
import { useSignedInUserId } from '@/services/signedInUser';
import { useLater } from '@/services/timing';
import { space } from '@/theme';
import { ShareDialog } from './ShareDialog';

type Props = {
  control: SheetControl;
  order: Loaded<PurchaseOrderRecord> & { data: PurchaseOrderRecord };
  companyLogo: string | undefined;
};

/** Lets the user approve or decline an order, and mail an approved one to its vendor. */
export function Approval({ control, order: { data: order, setData, reload }, companyLogo }: Props) {
  const myId = useSignedInUserId();
  const success = useSheet();
  const later = useLater();
  const [sharing, setSharing] = useState(false);
  const [running, setRunning] = useState<boolean>();

  const [decide, busy] = useAction(async (isApproved: boolean) => {
    setRunning(isApproved);
    const { error } = await decideOrder(order, isApproved, myId);
    if (error) {
      notStoredOrConflict('Error while deciding on an order : ', error);
      // A colleague has decided first. After other errors the sheet stays open, so that the user can retry after a lost
      // answer.
      if (isConflict(error)) {
        control.close();
        await reload();
      }
      return;
    }
    setData({ ...order, ...changesOfDecision(order, isApproved, myId) });
    if (!isApproved) void saveOrderLog('was not Approved', order._id);
    // The first approver's decision isn't final, so it isn't logged.
    else if (getSequenence(order, myId) !== 1) void saveOrderLog('was Approved', order._id);
    void reload();
    later(300, () => control.close(isApproved ? () => later(300, success.open) : undefined));
  });

  const button = (isApproved: boolean, label: string) => (
    <Button
      kind={isApproved ? 'filled' : 'outlined'}
      label={label}
      busy={busy && running === isApproved}
      disabled={!enableTakeAction(order, myId) || (busy && running !== isApproved)}
      onPress={() => void decide(isApproved)}
    />
  );
  return (
    <>
      <Sheet control={control} height={200}>
        <BottomBar style={styles.choices}>
          {button(true, 'Approve')}
          {button(false, 'Not Approve')}
        </BottomBar>
      </Sheet>
      <SuccessSheet
        sheetRef={success}
        height={320}
        lines={['PO Successfully', 'Approved']}
        // While the order waits for its second approver, the vendor must not get it: that approver may still decline it.
        onClosed={() => setSharing(order.poStatus === 1)}
      />
      <ShareDialog visible={sharing} onClose={() => setSharing(false)} order={order} companyLogo={companyLogo} />
    </>
  );
}

const styles = StyleSheet.create({ choices: { flex: 1, justifyContent: 'center', gap: space.m, padding: space.l } });
