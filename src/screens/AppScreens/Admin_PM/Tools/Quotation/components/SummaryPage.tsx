import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FormFoot } from '@/components/buttons/FormFoot';
import { SheetOption } from '@/components/buttons/SheetOption';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { FormScroll } from '@/components/fields/FormScroll';
import { Notice } from '@/components/Notice';
import { FullPage } from '@/components/overlay/FullPage';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { type Amount, numberWithCommas, rounded } from '@/domain/money/decimal';
import { type Verdict, verdicts } from '@/domain/quotations/decisions';
import { approvedItems, isWithClient } from '@/domain/quotations/status';
import { itemsOf } from '@/domain/quotations/totals';
import type { QuoData } from '@/domain/quotations/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useRight, useSignedInUserId } from '@/services/signedInUser';
import { useLater } from '@/services/timing';
import { card, colors, space, type } from '@/theme';
import { withCurrencySymbol } from '@/domain/quotations/amounts';
import { isEdited, maySubmit } from '../review';
import { summaryOf } from '@/domain/quotations/summary';
import { useDecision } from '../useDecision';
import type { Review } from '../useQuotation';
import { ApprovalRequest } from './ApprovalRequest';
import { Row } from '@/components/quotations/SummarySheet';

type Props = { visible: boolean; onClose: () => void; review: Review; symbol?: string };

const done: Record<Verdict, string> = {
  [verdicts.approve]: 'Quotation has been marked Approved',
  [verdicts.decline]: 'Quotation has been marked Not Approved',
  [verdicts.execute]: 'Quotation has been marked Approved for Execution',
};

// Delay before a sheet opens, so that the user sees the button react and an earlier sheet can close.
const SOON = 300;

/** Shows the sums and terms of a quotation. From here the user decides on it, or sends a changed one for approval. */
export function SummaryPage({ visible, onClose, review, symbol = '' }: Props) {
  const { shown, known, loaded, loading, editing } = review;
  const approved = approvedItems(shown).length;
  // While the user edits, `shown` doesn't say that the client has the quotation.
  const isClientAsked = known._id === shown._id && isWithClient(known);
  const me = useSignedInUserId();
  const mayApprove = useRight('quotation', 'approval');
  const mayExecute = useRight('quotation', 'canSendForExecution');
  const navigation = useStaffNavigation();
  const later = useLater();
  const decision = useSheet();
  const success = useSheet();
  const [asking, setAsking] = useState(false);
  const [verdict, setVerdict] = useState<Verdict>(verdicts.approve);
  const [decide, deciding] = useDecision(
    review,
    (outcome) => {
      setVerdict(outcome);
      decision.close();
      later(SOON, success.open);
    },
    () => {
      decision.close();
      void review.reload(shown);
    },
  );
  const enabled = editing || maySubmit(shown, me);

  const submit = () => {
    if (editing && isEdited(shown, loaded)) return setAsking(true);
    if (editing) review.restore();
    // Without the right to approve, the creator of the quotation has to ask somebody who has it.
    if (!mayApprove && shown.initiatorId === me) return setAsking(true);
    later(SOON, decision.open);
  };
  const option = (given: Verdict) => ({
    busy: deciding && verdict === given,
    disabled: deciding && verdict !== given,
    onPress() {
      setVerdict(given);
      void decide(given);
    },
  });

  return (
    <>
      <FullPage visible={visible} onDismiss={onClose}>
        <Screen title="BOQ Summary" onBack={onClose}>
          <FormScroll>
            <Figures record={shown} symbol={symbol} />
            <View style={styles.card}>
              <Text accessibilityRole="header" style={type.heading}>
                Terms & Condition
              </Text>
              {terms.map((term, at) => (
                <Text key={term} style={styles.term}>{`${at + 1}. ${term}`}</Text>
              ))}
            </View>
          </FormScroll>
          {/* The services refuse a decision on outdated prices. */}
          <FormFoot label="Submit" disabled={!enabled} busy={loading && !editing} onPress={submit} />
        </Screen>
      </FullPage>
      <ApprovalRequest
        visible={asking}
        onClose={() => setAsking(false)}
        review={review}
        onShared={() => {
          setAsking(false);
          onClose();
        }}
      />
      <Sheet control={decision}>
        <View style={styles.options}>
          {(approved > 0 || isClientAsked) && <Notice text={`The client has approved ${approved} of ${itemsOf(shown.categories).length} items`} />}
          {mayApprove && <SheetOption icon="check-circle-outline" label="Approve" {...option(verdicts.approve)} />}
          <SheetOption icon="close-circle-outline" label="Not Approve" {...option(verdicts.decline)} />
          {mayExecute && <SheetOption icon="hammer-wrench" label="Approve for execution" {...option(verdicts.execute)} />}
        </View>
      </Sheet>
      <SuccessSheet sheetRef={success} lines={[done[verdict]]} duration={1000} delay={SOON} isFunction next={() => navigation.goBack()} />
    </>
  );
}

const terms = [
  'The prices hold for 30 days from the date of this quotation.',
  'Work that is not listed here is quoted and approved separately.',
  'Quantities are measured on site; what is carried out is charged.',
  'Work begins once the quotation is approved and the advance is paid.',
];

function Figures({ record, symbol }: { record: QuoData; symbol: string }) {
  const { categories, worth, discount, charges } = summaryOf(record);
  const { netTotal, gstAmount, total } = record;
  const amountOf = (stored: Amount) => (stored || stored === undefined ? withCurrencySymbol(symbol, numberWithCommas(stored)) : '0');
  return (
    <View style={styles.card}>
      <View style={styles.captions}>
        <Text style={type.small}>Particular</Text>
        <Text style={type.small}>Price</Text>
      </View>
      {categories.map(({ key, name, worth: amount }) => (
        <Row key={key} name={name} amount={withCurrencySymbol(symbol, amount && rounded(amount, 1))} />
      ))}
      <View style={styles.line} />
      <Row name="Total" amount={withCurrencySymbol(symbol, numberWithCommas(worth))} />
      {discount && <Row name="Discount" amount={`${symbol}${discount}`} />}
      {charges.map(({ name, amount }) => (
        <Row key={name} name={name} amount={`${symbol}${amount}`} />
      ))}
      <Row name="Net Total" amount={amountOf(netTotal)} />
      <Row name="GST/VAT" amount={amountOf(gstAmount)} />
      <View style={styles.line} />
      <Row strong name="Total BOQ Value :" amount={withCurrencySymbol(symbol, numberWithCommas(total))} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.s, padding: space.l, ...card },
  captions: { flexDirection: 'row', justifyContent: 'space-between' },
  line: { height: 1, backgroundColor: colors.line },
  term: { ...type.body, color: colors.textSoft },
  options: { paddingBottom: space.l },
});
