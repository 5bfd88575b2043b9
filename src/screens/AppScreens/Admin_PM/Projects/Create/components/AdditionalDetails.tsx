import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Checkbox } from '@/components/fields/Checkbox';
import { DayPicker } from '@/components/fields/PickerFields';
import { useAmountText } from '@/components/fields/useAmountText';
import { Icon } from '@/components/Icon';
import { FloatingList } from '@/components/overlay/FloatingList';
import { hasLeftField } from '@/platform/hasLeftField';
import { currencyFormat, readWhole } from '@/services/inputChecks';
import { colors, radius, space, type } from '@/theme';
import { FormField } from '../../form/FormField';
import type { Draft } from '../draft';

type Props = {
  draft: Draft;
  change: (changes: Partial<Draft>) => void;
};
type DateName = 'expectedStartDate' | 'expectedDeliveryDate';
type Name = 'billingAddress' | 'billingLandmark' | 'billingCity' | 'gstBillTo' | 'gstBillingCity';

export function AdditionalDetails({ draft, change }: Props) {
  // A lead's budget may have commas.
  const budget = draft.budget.replaceAll(',', '');
  const budgetText = useAmountText(budget, (amount) => change({ budget: amount }), readWhole);
  const areaText = useAmountText(draft.area, (area) => change({ area }));
  const [isTypingBudget, setTypingBudget] = useState(false);
  const field = (name: Name, label: string) => ({
    label,
    value: draft[name],
    onChangeText: (text: string) => change({ [name]: text }),
  });
  const date = (name: DateName, label: string) => ({
    label: draft[name] ? dayjs(draft[name]).format('D MMM , YY') : label,
    value: draft[name],
    onPick: (picked: Date) => change({ [name]: picked }),
  });
  const sameAddress = draft.billingAddress === draft.location;
  return (
    <>
      <View style={styles.row}>
        <View style={styles.box}>
          <Before text={draft.pickedCountry?.currency ?? ''} />
        </View>
        <FormField
          label="Expected Budget"
          keyboardType="number-pad"
          style={styles.fill}
          {...budgetText}
          // Add no commas while the user types: each one that came or went would move the cursor to the end.
          value={isTypingBudget ? budgetText.value : (currencyFormat(budget) ?? '')}
          onFocus={() => setTypingBudget(true)}
          onBlur={() => {
            setTypingBudget(!hasLeftField());
            budgetText.onBlur();
          }}
        />
      </View>
      <View style={styles.row}>
        <FloatingList
          rows={['Sqft', 'Sqt']}
          text={(unit) => unit}
          isSelected={(unit) => unit === draft.areaUnit}
          buttonLabel={`Unit ${draft.areaUnit}`}
          buttonStyle={styles.box}
          button={() => <Before text={draft.areaUnit} />}
          onPick={(areaUnit) => change({ areaUnit })}
        />
        <FormField label="Area" keyboardType="decimal-pad" style={styles.fill} {...areaText} />
      </View>
      <View style={styles.row}>
        <DateButton {...date('expectedStartDate', 'Expected Start Date')} />
        <DateButton {...date('expectedDeliveryDate', 'Expected Delivery Date')} />
      </View>
      <Checkbox
        label="Same as project address"
        checked={sameAddress}
        onPress={() => change({ billingAddress: sameAddress ? '' : draft.location })}
      />
      <FormField {...field('billingAddress', 'Billing Address')} maxLength={150} multiline />
      <FormField {...field('billingLandmark', 'Billing Landmark')} />
      <FormField {...field('billingCity', 'Billing City')} />
      <Text accessibilityRole="header" style={type.label}>
        GST/VAT Bill To
      </Text>
      <FormField {...field('gstBillTo', 'Bill To')} />
      <FormField {...field('gstBillingCity', 'Billing City')} />
      <FormField
        label="Add Note"
        maxLength={150}
        multiline
        value={draft.note?.text ?? ''}
        onChangeText={(text) => change({ note: text ? { text, createdate: new Date().toISOString() } : undefined })}
      />
    </>
  );
}

const Before = ({ text }: { text: string }) => (
  <>
    <Text numberOfLines={1} style={styles.before}>
      {text}
    </Text>
    <Icon name="chevron-down" size={20} />
  </>
);

type DateProps = { label: string; value?: Date; onPick: (date: Date) => void };

const DateButton = ({ label, value, onPick }: DateProps) => (
  <DayPicker value={value} min="today" onPick={onPick}>
    {(open) => <Button kind="outlined" label={label} style={styles.date} onPress={open} />}
  </DayPicker>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.s },
  fill: { flex: 1 },
  box: {
    width: 88,
    // As high as the frame of the field beside it. That field is higher than its frame, since its label lies across the
    // border.
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
  },
  before: { ...type.body, flex: 1, color: colors.text },
  date: { flex: 1, paddingHorizontal: space.xs },
});
