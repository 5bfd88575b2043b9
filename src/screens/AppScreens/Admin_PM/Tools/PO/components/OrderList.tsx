import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { notStored } from '@/components/feedback/snackbar';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { Dialog } from '@/components/overlay/Dialog';
import { useSheet } from '@/components/overlay/Sheet';
import { useCompanyDetails } from '@/domain/company/useCompanyDetails';
import { type OrderKind, editOrder } from '@/domain/orders/requests';
import { useAction } from '@/services/loading';
import { useRight } from '@/services/signedInUser';
import { useLater } from '@/services/timing';
import { space, type } from '@/theme';
import { useOrders } from '../useOrders';
import { POCard } from './POCard';

type Props = { projectId: string; kind: OrderKind };

export function OrderList({ projectId, kind }: Props) {
  const { list, access, names, paid } = useOrders(projectId, kind);
  const company = useCompanyDetails();
  const mayDelete = useRight('purchaseOrder', 'edit') && kind === 'draft';
  const [draftId, setDraftId] = useState<string>();
  // Ids of the drafts that the user has deleted. The list hides them at once, even if it can't be reloaded.
  const [deleted, setDeleted] = useState<string[]>([]);
  return (
    <>
      <LoadedList
        list={list}
        rows={list.data?.filter(({ _id }) => !deleted.includes(_id))}
        drawRow={(order) => (
          <POCard
            data={order}
            names={names}
            paid={paid[order._id]}
            access={access}
            company={company}
            onDelete={mayDelete ? ({ _id }) => setDraftId(_id) : undefined}
          />
        )}
        empty={<EmptyState icon="cart-outline" title="NO DATA TO SHOW" />}
        style={styles.list}
      />
      {mayDelete && (
        <DeleteDraft
          draftId={draftId}
          onClose={() => setDraftId(undefined)}
          onDeleted={(id) => {
            setDeleted([...deleted, id]);
            void list.reload();
          }}
        />
      )}
    </>
  );
}

type DeleteProps = { draftId: string | undefined; onClose: () => void; onDeleted: (draftId: string) => void };

/** Asks the user to confirm before it deletes a draft for good. */
function DeleteDraft({ draftId, onClose, onDeleted }: DeleteProps) {
  const success = useSheet();
  const later = useLater();
  const [editPo, deleting] = useAction(async () => {
    if (!draftId) return;
    const { error } = await editOrder(draftId, { isDeleted: true });
    if (error) return notStored('error while deleting po in AllDraftPos :', error);
    onClose();
    onDeleted(draftId);
    later(300, success.open);
  });
  return (
    <>
      <Dialog visible={draftId !== undefined} title="Delete Draft" onDismiss={onClose}>
        <Text style={type.body}>Are you sure you want to delete the draft permanently?</Text>
        <View style={styles.buttons}>
          <Button kind="text" label="Cancel" onPress={onClose} />
          <Button kind="text" label="Confirm" busy={deleting} onPress={() => void editPo()} />
        </View>
      </Dialog>
      <SuccessSheet sheetRef={success} height={320} lines={['Draft Successfully', 'Deleted']} />
    </>
  );
}

const styles = StyleSheet.create({
  list: { gap: space.m, paddingHorizontal: space.m, paddingBottom: space.xxl },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s, paddingTop: space.l },
});
