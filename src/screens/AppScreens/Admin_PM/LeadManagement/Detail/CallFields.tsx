import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Chips } from '@/components/Chips';
import { Checkbox } from '@/components/fields/Checkbox';
import { useScrolledTo } from '@/components/fields/form';
import { DateField, SelectField, TimeField } from '@/components/fields/PickerFields';
import { TextField } from '@/components/fields/TextField';
import { Icon } from '@/components/Icon';
import { fillRow, wrapIfLargeText } from '@/components/textScale';
import { applyEdits, type CallDraft, hasFollowUp, hasFollowUpMail, hasMinutes, type OutcomeKey, outcomes } from '@/domain/leads/calls';
import { labelOf } from '@/domain/leads/statuses';
import { colors, radius, space, type } from '@/theme';

type ChipsProps = { rows: OutcomeKey[][]; chosen?: OutcomeKey; onChoose: (key: OutcomeKey) => void };

/** Chips for the possible outcomes of a call. Those without a label in this build are left out. */
export function OutcomeChips({ rows, chosen, onChoose }: ChipsProps) {
  const keys = rows.flat().filter((key) => labelOf('call', outcomes[key]));
  return (
    <Chips
      wraps
      chipsArr={keys.map((key) => ({ name: labelOf('call', outcomes[key]) ?? '' }))}
      selectedIndex={keys.findIndex((key) => key === chosen)}
      setSelectedIndex={(index) => onChoose(keys[index])}
    />
  );
}

type Props = { call: CallDraft; setCall: (call: CallDraft) => void };

/** Holds the fields that the chosen outcome asks for, and scrolls to them as they appear. */
function ScrolledIntoView({ children }: { children: ReactNode }) {
  const place = useScrolledTo();
  return (
    <View ref={place} style={styles.asked}>
      {children}
    </View>
  );
}

/** Asks when to follow up, and what was said in the call. */
export const CallMinutes = ({ call, setCall }: Props) => {
  const key = call.selectedFilterTab;
  if (!hasMinutes(key)) return null;
  return (
    <ScrolledIntoView key={key}>
      {hasFollowUp(key) && (
        <View style={styles.fields}>
          <DateField
            label="To follow up on"
            style={styles.when}
            format="YYYY-M-D"
            value={call.day}
            min="today"
            onPick={(day) => setCall(applyEdits(call, { day }))}
          />
          <TimeField
            label="Select time (optional)"
            style={styles.when}
            value={call.time}
            onPick={(time) => setCall(applyEdits(call, { time }))}
          />
        </View>
      )}
      <TextField
        label="Minutes of Call"
        placeholder="Write something about the user "
        multiline
        height={96}
        value={call.minutes ?? ''}
        onChangeText={(minutes) => setCall(applyEdits(call, { minutes }))}
      />
    </ScrolledIntoView>
  );
};

const OWN = 'Create Your Own';
const reasons = [OWN, 'Interior', 'Discussed', 'Architecture'];

type NotInterestedProps = Props & { name: string; /** Name of the outcome, for "Reason for …". */ label: string };

/** After a call that led to nothing: asks for the reason, and whether to send a mail. */
export function NotInterestedFields({ call, setCall, name, label }: NotInterestedProps) {
  // The previous reason, while the user types one of their own. Discarding their text restores it.
  const [before, setBefore] = useState<string>();
  const { selectedFilterTab: key, reasonForNotInterested: reason, sendMail } = call;
  const setReason = (reasonForNotInterested: string) => setCall({ ...call, reasonForNotInterested });
  if (!hasFollowUpMail(key)) return null;
  return (
    <ScrolledIntoView key={key}>
      {key === 'notInterested' && (
        <SelectField
          label={`Reason for ${label}`}
          rows={reasons}
          text={(row) => row}
          value={(before ?? reason) || undefined}
          onPick={(picked) => {
            setBefore(picked === OWN ? reason : undefined);
            setReason(picked === OWN ? '' : picked);
          }}
        />
      )}
      {key === 'notInterested' && before !== undefined && (
        <View style={styles.own}>
          <TextField
            label="Your reason"
            placeholder="Architecture"
            autoFocus
            style={styles.field}
            maxLength={500}
            value={reason}
            onChangeText={setReason}
            onSubmitEditing={() => setBefore(undefined)}
          />
          <IconButton
            icon="close"
            label="Discard your reason"
            onPress={() => {
              setReason(before);
              setBefore(undefined);
            }}
          />
        </View>
      )}
      <Checkbox
        label={`Send a Follow up mail to ${name ?? 'them'} for their time!`}
        checked={sendMail}
        onPress={() => setCall({ ...call, sendMail: !sendMail })}
      />
      <View style={styles.tip}>
        <Icon name="lightbulb-on-outline" color={colors.primary} />
        <View style={styles.field}>
          <Text style={type.label}>Pro Tip</Text>
          <Text style={type.body}>
            Client’s always remember a thank you email. You never know you might get reference or a call back
          </Text>
        </View>
      </View>
    </ScrolledIntoView>
  );
}

const styles = StyleSheet.create({
  asked: { gap: space.m },
  fields: { flexDirection: 'row', gap: space.m, ...wrapIfLargeText() },
  when: fillRow(),
  field: { flex: 1 },
  own: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  tip: { flexDirection: 'row', gap: space.m, padding: space.m, borderRadius: radius.card, backgroundColor: colors.surface },
});
