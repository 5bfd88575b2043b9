import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { notStored } from '@/components/feedback/snackbar';
import { Icon } from '@/components/Icon';
import { useSheet } from '@/components/overlay/Sheet';
import { PictureOverlay } from '@/components/PictureOverlay';
import { ItemComments } from '@/components/quotations/ItemComments';
import { ItemHead } from '@/components/quotations/ItemHead';
import { ItemInfoSheet } from '@/components/quotations/ItemInfoSheet';
import { ClientFacts, RelatedItems } from '@/components/quotations/OrderItems';
import { useItemThread } from '@/components/quotations/useItemThread';
import { approveItem, checkApproval } from '@/domain/quotations/requests';
import { amountsOf } from '@/domain/quotations/totals';
import type { QuoData, QuotationGroup, QuotationItem } from '@/domain/quotations/types';
import { announce } from '@/platform/announce';
import { recordWith, useAction, useLoaded } from '@/services/loading';
import { isChangedOrDeleted } from '@/services/requests';
import { wait } from '@/services/timing';
import { colors, radius, space, tagColors, type } from '@/theme';

type Props = {
  data: QuotationItem;
  quoData2: Pick<QuoData, '_id' | 'projectId'>;
  /** The group to which the item belongs. */
  catergoryDetails: QuotationGroup;
  categoryId: string;
  /** The currency symbol. */
  symbol: string;
  /** Whether the quotation is approved for execution: its items don't wait for the client any more. */
  isOrdered: boolean;
  getTotalNumberOfApprovedItems: () => void;
  /** Called when the item has changed since the quotation was loaded, or is gone. */
  onChanged: () => Promise<void>;
};

/** An item of a quotation, which the client can approve or comment on. */
export function QuotationItemCard({ data: item, quoData2: quotation, ...props }: Props) {
  const { catergoryDetails, categoryId, symbol, isOrdered, getTotalNumberOfApprovedItems, onChanged } = props;
  const { _uid, itemName = 'the item', unit, quantity, price } = item;
  const [talks, setTalks] = useState(false);
  const [picture, setPicture] = useState<string>();
  const info = useSheet();
  const thread = useItemThread(_uid, quotation.projectId);
  const approval = useLoaded(
    `${quotation._id} ${_uid}`,
    () => checkApproval(quotation._id, _uid),
    recordWith<{ isApproved: boolean }>('isApproved'),
    { atOnce: false },
  );
  const isApproved = Boolean(item.isApproved || approval.data?.isApproved);
  // Items of two rooms can have the same name.
  const room = catergoryDetails.name;
  const spoken = [itemName, room].filter(Boolean).join(', ');

  const checkIsItemApproved = async () => {
    await approval.reload();
    getTotalNumberOfApprovedItems();
  };
  const showApproval = useEffectEvent(checkIsItemApproved);
  useEffect(() => void showApproval(), []);

  const [approve, approving] = useAction(async () => {
    const { error } = await approveItem(
      {
        quotationId: quotation._id,
        workType: 4,
        categoryId,
        projectId: quotation.projectId,
        workTypeUid: catergoryDetails._uid,
        itemUid: _uid,
        status: 1,
        approvedStatus: 1,
      },
      amountsOf(item),
    );
    if (error) return isChangedOrDeleted(error) ? onChanged() : notStored('Error while approving an item : ', error);
    // The approval is stored: show it even if the check below fails.
    approval.setData({ isApproved: true });
    await wait(500);
    await checkIsItemApproved();
    return announce('Approved');
  });

  return (
    <View style={styles.card}>
      {room && <Text style={type.small}>{room}</Text>}
      <ItemHead item={item} onPicture={setPicture} />
      <ClientFacts unit={unit} quantity={quantity} price={price} symbol={symbol} />
      <View style={styles.actions}>
        {item.isAdditionalInfo && <Button kind="text" label=" Additional info " spoken={`Additional info on ${spoken}`} style={styles.info} onPress={info.open} />}
        <View style={styles.answers}>
          {isApproved ? (
            <View style={styles.approved}>
              <Icon name="check" size={16} color={tagColors.green.color} />
              <Text style={styles.approvedText}>Approved</Text>
            </View>
          ) : (
            <>
              <IconButton
                icon={talks ? 'comment-text-outline' : 'comment-text'}
                label={`Comments on ${spoken}`}
                expanded={talks}
                color={talks ? colors.client : colors.white}
                badge={thread.comments.data?.length}
                style={[styles.round, talks ? styles.open : styles.closed]}
                onPress={() => setTalks(!talks)}
              />
              {!isOrdered && (
                <IconButton
                  icon="check"
                  label={`Approve ${spoken}`}
                  color={colors.white}
                  busy={approving}
                  style={[styles.round, styles.approve]}
                  onPress={() => void approve()}
                />
              )}
            </>
          )}
        </View>
      </View>
      {talks && (
        <View style={styles.talk}>
          <ItemComments thread={thread} />
        </View>
      )}
      <RelatedItems of={item} symbol={symbol} />
      {item.isAdditionalInfo && <ItemInfoSheet control={info} item={item} />}
      <PictureOverlay uri={picture} onClose={() => setPicture(undefined)} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.s, padding: space.m, borderBottomWidth: 1, borderColor: colors.line, backgroundColor: colors.white },
  actions: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  info: { minHeight: 44, paddingHorizontal: 0 },
  answers: { flexDirection: 'row', gap: space.m, marginLeft: 'auto' },
  round: { borderWidth: 1 },
  open: { borderColor: colors.client, backgroundColor: colors.white },
  closed: { borderColor: colors.client, backgroundColor: colors.client },
  approve: { borderColor: colors.success, backgroundColor: colors.success },
  approved: {
    ...tagColors.green,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    paddingHorizontal: space.m,
    paddingVertical: space.xs,
    borderRadius: radius.pill,
  },
  approvedText: { ...type.label, color: tagColors.green.color },
  talk: { padding: space.s, borderRadius: radius.card, backgroundColor: colors.quiet },
});
