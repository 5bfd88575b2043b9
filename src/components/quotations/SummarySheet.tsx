import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { accent } from '@/components/accent';
import { IconButton } from '@/components/buttons/IconButton';
import { TimedChatCard } from '@/components/comments/ChatCard';
import { CommentThread } from '@/components/comments/CommentThread';
import { useThread } from '@/components/comments/useThread';
import { FormScroll } from '@/components/fields/FormScroll';
import { FittedText } from '@/components/FittedText';
import { ColumnHeading } from '@/components/lists/ColumnHeading';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { fillRow, wrapIfLargeText } from '@/components/textScale';
import { numberWithCommas } from '@/domain/money/decimal';
import { asStored, withCurrencySymbol } from '@/domain/quotations/amounts';
import { addBoqComment, getBoqComments } from '@/domain/quotations/requests';
import { isPublished } from '@/domain/quotations/status';
import { summaryOf } from '@/domain/quotations/summary';
import type { ListedComment, QuoData } from '@/domain/quotations/types';
import { latestFirst } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { colors, space, type } from '@/theme';

type Props = {
  control: SheetControl;
  record: QuoData;
  symbol?: string;
  /** Shows amounts as they are stored, and adds the design fees. */
  forClient?: boolean;
  /** Tells staff that the client reads the comments, too. */
  clientReads?: boolean;
};

const NEW_FOR = 2000;

/** Shows the total of a quotation and the comments on it. */
export function SummarySheet({ control, record, symbol = '', forClient = false, clientReads }: Props) {
  const [talks, setTalks] = useState(false);
  const { boqUid } = record;
  const userId = useSignedInUserId();
  const thread = useThread(boqUid, {
    load: () => getBoqComments(boqUid),
    read: latestFirst<ListedComment>,
    post: (comment, saveId) => addBoqComment({ boqUid, comment, userId }, saveId),
  });
  return (
    <Sheet control={control} height={forClient ? 500 : undefined} onOpened={() => void thread.comments.reload()}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.title}>
          BOQ Summary
        </Text>
        {(forClient || isPublished(record)) && (
          <IconButton
            icon={talks ? 'comment-text' : 'comment-text-outline'}
            label={talks ? 'Show summary' : 'Show comments'}
            color={talks ? accent().ink : colors.grey}
            badge={thread.comments.data?.length}
            onPress={() => setTalks(!talks)}
          />
        )}
      </View>
      <FormScroll contentStyle={styles.content}>
        {talks ? (
          <CommentThread
            thread={thread}
            clientReads={clientReads}
            placeholder="Add comments..."
            drawComment={(comment) => <TimedChatCard comment={comment} newFor={NEW_FOR} />}
          />
        ) : (
          <Rows record={record} symbol={symbol} forClient={forClient} />
        )}
      </FormScroll>
    </Sheet>
  );
}

function Rows({ record, symbol, forClient }: Required<Pick<Props, 'record' | 'symbol' | 'forClient'>>) {
  const shown = forClient ? asStored : numberWithCommas;
  const fee = record.designFee?.designFeeRoom;
  const { categories, worth, discount, charges } = summaryOf(record);
  return (
    <>
      <View style={styles.row}>
        <ColumnHeading style={styles.name}>Particulars</ColumnHeading>
        <ColumnHeading style={styles.amount}>Original Price</ColumnHeading>
        <ColumnHeading style={styles.discounted}>Discounted Price</ColumnHeading>
      </View>
      {forClient && (
        <View style={styles.row}>
          <Text style={[type.body, styles.name]}>Design Fees</Text>
          <FittedText style={[type.body, styles.amount]}>{`${symbol} ${asStored(fee)}`}</FittedText>
          <FittedText style={[type.body, styles.discounted]}>{`${symbol} ${asStored(fee)}`}</FittedText>
        </View>
      )}
      {categories.map(({ key, name, worth: amount }) => (
        <View key={key} style={styles.row}>
          <FittedText style={[type.body, styles.name]}>{name}</FittedText>
          <FittedText style={[type.body, styles.amount]}>{withCurrencySymbol(`${symbol} `, shown(amount))}</FittedText>
          <Text style={[type.body, styles.discounted]}>-</Text>
        </View>
      ))}
      <View style={styles.line} />
      <Row name="Total" amount={shown(worth)} />
      {discount && <Row name="Discount" amount={discount} />}
      {charges.map(({ name, amount }) => (
        <Row key={name} name={name} amount={String(amount)} />
      ))}
      <Row name="Net total" amount={shown(record.netTotal)} />
      <Row name="GST/VAT" amount={shown(record.gstAmount)} />
      <View style={styles.line} />
      <Row strong name="Total BOQ Value" amount={withCurrencySymbol(`${symbol} `, shown(record.total))} />
    </>
  );
}

type RowProps = { name: string; amount: string; strong?: boolean };

export const Row = ({ name, amount, strong = false }: RowProps) => (
  <View style={styles.sum}>
    <Text style={[strong ? type.heading : type.body, fillRow()]}>{name}</Text>
    <Text style={[strong ? type.heading : type.label, styles.last]}>{amount}</Text>
  </View>
);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingHorizontal: space.l },
  title: { ...type.title, flex: 1 },
  content: { gap: space.s, paddingTop: space.s },
  row: { flexDirection: 'row', alignItems: 'baseline', gap: space.s },
  // An amount moves to the next line if it doesn't fit beside its name.
  sum: { flexDirection: 'row', ...wrapIfLargeText(), alignItems: 'baseline', columnGap: space.s },
  last: { marginLeft: 'auto' },
  name: { flex: 1, minWidth: 0 },
  amount: { flex: 1, textAlign: 'right' },
  discounted: { width: 64, textAlign: 'right' },
  line: { height: 1, backgroundColor: colors.line },
});
