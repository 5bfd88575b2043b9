import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { GoodIconButton } from '@/components/buttons/pressableButtonKit';
import { CommentBubble } from '@/components/comments/CommentBubble';
import { CommentThread } from '@/components/comments/CommentThread';
import { useThread } from '@/components/comments/useThread';
import { Fact } from '@/components/Fact';
import { FormScroll } from '@/components/fields/FormScroll';
import { Icon } from '@/components/Icon';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { columnShares } from '@/components/quotations/shares';
import { useCurrentQuotation } from '@/components/quotations/useCurrentQuotation';
import { scaledLines, wrapIfLargeText } from '@/components/textScale';
import type { CompanySettingDetails } from '@/domain/company/types';
import { useUserName } from '@/domain/people/useUser';
import { withCurrencySymbol } from '@/domain/quotations/amounts';
import { getCardComments, saveCardComment } from '@/domain/quotations/requests';
import { isReadByClient } from '@/domain/quotations/status';
import type { ListedComment, QuoData } from '@/domain/quotations/types';
import { useStatusMessage } from '@/domain/quotations/useStatusMessage';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { formatDate } from '@/services/dates';
import { currencyFormat } from '@/services/inputChecks';
import { listOf } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { card, colors, radius, space, touch, type } from '@/theme';
import { QuotationOptions } from './QuotationOptions';

type Props = { /** The list's record, without the items. */ data: QuoData; compDetails?: Partial<CompanySettingDetails> };

/** A quotation in a list. The card loads the current version itself. */
export function QuotationCard({ data: listed, compDetails }: Props) {
  const { boqUid, projectId } = listed;
  const userId = useSignedInUserId();
  const navigation = useStaffNavigation();
  const options = useSheet();
  const talk = useSheet();
  const show = (quotation: QuoData) =>
    navigation.navigate('Admin_PMStack', {
      screen: 'Single_Quotation',
      params: { quoData: quotation, Payload: quotation, compDetails },
    });
  const { full, failed, wanted, open } = useCurrentQuotation(boqUid, show);
  const thread = useThread(boqUid, {
    load: () => getCardComments(boqUid),
    read: listOf<ListedComment>,
    post: (comment, saveId) => saveCardComment({ boqUid, userId, comment, projectId }, saveId),
  });

  // Until the current version is loaded, the card shows the list's record, which lacks only the items.
  const known = full ?? (boqUid ? listed : undefined);
  const status = useStatusMessage(known);
  const creator = useUserName(known?.initiatorId);
  const assignee = useUserName(known?.clientId ? undefined : known?.assignToId);
  const name = known ? `${known.quotationName ?? ''} / ${known.BOQName ?? ''}` : '/';

  return (
    <View>
      <Pressable accessibilityRole="button" style={({ pressed }) => [styles.card, pressed && styles.pressed]} onPress={open}>
        <View style={styles.head}>
          <Text numberOfLines={scaledLines(2)} style={styles.name}>
            {name}
          </Text>
          {known?.versionName && (
            <Text numberOfLines={1} style={styles.version}>
              {known.versionName}
            </Text>
          )}
        </View>
        {wanted && <ActivityIndicator size={20} color={colors.primary} accessibilityLabel="Opening" style={styles.opening} />}
        <Text style={type.small}>Created at: {formatDate(listed.createdTime, 'DD MMMM, YYYY')}</Text>
        <View style={styles.box}>
          <View style={styles.row}>
            <Fact
              share={columnShares.amount}
              label="BOQ Value"
              text={withCurrencySymbol(`${compDetails?.currencySymbol ?? ''} `, currencyFormat(full?.netTotal ?? listed.netTotal))}
            />
            <Fact share={columnShares.date} label="Last Updated" text={formatDate(known?.updatedTime, 'DD MMM, YYYY')} />
            <Fact label="Created By" text={known ? creator : '-'} />
          </View>
          <View style={styles.row}>
            <Fact share={columnShares.amount} label="Sent To" text={known?.clientId ? 'Client' : assignee || '-'} />
            <Fact share={columnShares.rest} label="Status" text={status ?? '-'} />
          </View>
        </View>
        {failed && !full && <Text style={styles.failed}>This could not be loaded. Tap to try again.</Text>}
      </Pressable>
      <View style={styles.buttons}>
        <GoodIconButton accessibilityLabel={`Comments on ${name}`} style={styles.button} onPress={talk.open}>
          <Icon name="comment-text-outline" size={20} />
        </GoodIconButton>
        <GoodIconButton accessibilityLabel={`Options of ${name}`} style={styles.button} onPress={options.open}>
          <Icon name="dots-vertical" size={20} />
        </GoodIconButton>
      </View>
      <QuotationOptions control={options} listed={listed} name={known?.quotationName} />
      <Sheet control={talk} height={600} onOpened={() => void thread.comments.reload()}>
        <View style={styles.title}>
          <Icon name="comment-text-outline" color={colors.primary} />
          <Text accessibilityRole="header" style={type.title}>
            Add Comments
          </Text>
        </View>
        <FormScroll contentStyle={styles.thread}>
          <CommentThread
            thread={thread}
            clientReads={known && isReadByClient(known)}
            placeholder="Add Comments..."
            none="No Comments Found"
            drawComment={(comment) => <CommentBubble item={comment} />}
          />
        </FormScroll>
      </Sheet>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.s, padding: space.m, ...card, backgroundColor: colors.white },
  pressed: { backgroundColor: colors.surface },
  head: { flexDirection: 'row', ...wrapIfLargeText(), alignItems: 'center', columnGap: space.s, minHeight: 36, paddingRight: 2 * touch },
  name: { ...type.heading, flexShrink: 1 },
  version: {
    ...type.small,
    flexShrink: 0,
    maxWidth: '40%',
    paddingHorizontal: space.s,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
  },
  opening: { position: 'absolute', top: touch + space.m, right: space.m },
  box: { gap: space.m, padding: space.m, borderRadius: radius.field, backgroundColor: colors.surface },
  row: { flexDirection: 'row', rowGap: space.m, ...wrapIfLargeText() },
  failed: { ...type.small, color: colors.error },
  buttons: { position: 'absolute', top: space.s, right: space.s, flexDirection: 'row', gap: space.xs },
  button: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill, backgroundColor: colors.quiet },
  title: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: space.l },
  thread: { paddingTop: space.s },
});
