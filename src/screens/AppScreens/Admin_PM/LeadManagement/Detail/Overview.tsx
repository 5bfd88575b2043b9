import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormFoot } from '@/components/buttons/FormFoot';
import { Loader2 } from '@/components/feedback/Loader';
import { notStored, SuccessAlert } from '@/components/feedback/snackbar';
import { FormScroll } from '@/components/fields/FormScroll';
import { Icon } from '@/components/Icon';
import { DropDownMenu5 } from '@/components/menus/dropDownMenuKit';
import { useSheet } from '@/components/overlay/Sheet';
import { systemDialog } from '@/components/overlay/systemDialog';
import { fillRow, isLargeText, scaledLines, wrapIfLargeText } from '@/components/textScale';
import type { CompanySettingDetails } from '@/domain/company/types';
import { editLead } from '@/domain/leads/requests';
import { labelOf } from '@/domain/leads/statuses';
import type { LeadRecord } from '@/domain/leads/types';
import { formatDate } from '@/services/dates';
import { currencyFormat } from '@/services/inputChecks';
import { useAction } from '@/services/loading';
import { after } from '@/services/timing';
import { colors, radius, space, touch, type } from '@/theme';
import { phoneOpen } from '../components/phoneOpen';
import { SendMailSheet } from '../components/SendMail';
import { type CallFormProps, FreshLead } from './FreshLead';
import { RottenLead } from './RottenLead';

const months = (['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'] as const).map((month, at) => ({
  id: at + 1,
  month,
}));
type Month = (typeof months)[number]['month'];

type Props = CallFormProps & {
  compDetails?: Partial<CompanySettingDetails>;
  /** Whether nobody has called the lead yet. */
  isFresh: boolean;
  setData: (lead: LeadRecord) => void;
  updateData: () => void;
  /** Missing once the call is stored. */
  onUpdate?: () => void;
  updating: boolean;
};

/** Shows the lead's details and the form for today's call. */
export function Overview({ data, compDetails, isFresh, setData, updateData, onUpdate, updating, ...form }: Props) {
  const mailSheet = useSheet();
  const { phoneNumber = '', assignedTo, clouserMonth } = data;

  const [updateClosureMonth, closing] = useAction(async (month: Month) => {
    const { error } = await editLead(data._id, { clouserMonth: month });
    if (error) return notStored('Error while updating the closure month : ', error);
    setData({ ...data, clouserMonth: month });
    after(300, () => SuccessAlert('Closure Month Updated Successfully!'));
  });
  const askForMonth = ({ month }: { month: Month }) =>
    systemDialog({
      title: 'Confirm',
      text: 'Update Closure Month?',
      buttons: [
        { label: 'No', kind: 'cancel' },
        { label: 'Yes', onPress: () => void updateClosureMonth(month) },
      ],
    });

  return (
    <View style={styles.page}>
      <Loader2 loading={closing} />
      <FormScroll style={styles.page}>
        <View style={styles.line}>
          <Button kind="outlined" icon="phone-outline" label={phoneNumber ? String(phoneNumber) : 'No number'} disabled={!phoneNumber} onPress={() => phoneOpen(data)} />
          <View style={styles.assignee}>
            <Text style={type.small}>Assign To:</Text>
            <Text numberOfLines={scaledLines(1)} style={type.label}>
              {assignedTo?.fullName ?? '-'}
            </Text>
          </View>
        </View>
        <View style={styles.line}>
          <Text style={styles.closure}>{'Exp Closure : '}</Text>
          <View style={styles.month}>
            <DropDownMenu5
              data={months}
              spoken="Exp Closure"
              selectedItem={clouserMonth}
              placeHolder="month"
              // Show the stored month: the user still has to confirm the picked one.
              selectedButtonItem={() => clouserMonth || 'month'}
              onSelect={askForMonth}
            />
          </View>
          <Button kind="outlined" icon="email-outline" label="Send Mail" style={styles.mail} onPress={mailSheet.open} />
        </View>
        <AdditionalDetails data={data} currencySymbol={compDetails?.currencySymbol} />
        {isFresh ? <FreshLead data={data} {...form} /> : <RottenLead data={data} updateData={updateData} {...form} />}
      </FormScroll>
      {onUpdate && form.call.statusCode !== undefined && <FormFoot label="Update" busy={updating} onPress={onUpdate} />}
      <SendMailSheet sendTo={data} bottomSheetSendMail={mailSheet} />
    </View>
  );
}

function AdditionalDetails({ data, currencySymbol = '' }: { data: LeadRecord; currencySymbol?: string }) {
  const [isOpen, setIsOpen] = useState(false);
  const last = data.leadUpdates?.at(-1);
  const rows = [
    ['Email address:', data.email],
    ['Budget:', `${currencySymbol} ${currencyFormat(data.budget) ?? ''}`.trim()],
    ['Work Type:', data.requirements],
    ['Source Name:', data.sourceName],
    ['Last Call:', formatDate(last?.createdDate, 'DD MMMM, YY')],
    ['Call Outcome:', last ? labelOf('outcome', last.callLeadStatus) : '-'],
  ];
  return (
    <View style={styles.details}>
      <Pressable accessibilityRole="button" aria-expanded={isOpen} style={styles.more} onPress={() => setIsOpen(!isOpen)}>
        <Text style={styles.moreText}>View Additional Details</Text>
        <Icon name={isOpen ? 'chevron-down' : 'chevron-right'} />
      </Pressable>
      {isOpen &&
        rows.map(([label, value]) => (
          <View key={label} style={styles.row}>
            <Text style={styles.label}>{label}</Text>
            <Text numberOfLines={scaledLines(2)} style={[styles.value, isLargeText() && styles.under]}>
              {value}
            </Text>
          </View>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.m, ...wrapIfLargeText() },
  assignee: fillRow(),
  closure: { ...type.body, flexShrink: 0 },
  month: { width: 100 },
  mail: { marginLeft: 'auto', paddingHorizontal: space.m },
  details: { paddingHorizontal: space.m, borderRadius: radius.card, backgroundColor: colors.surface },
  more: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: touch },
  moreText: { ...type.label, color: colors.primary },
  row: { flexDirection: 'row', justifyContent: 'space-between', columnGap: space.l, paddingBottom: space.m, ...wrapIfLargeText() },
  label: { ...type.body, flexShrink: 0, color: colors.textSoft },
  value: { ...type.body, flex: 1, minWidth: 0, textAlign: 'right' },
  under: { flexBasis: '100%', textAlign: 'left' },
});
