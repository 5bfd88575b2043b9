import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { useSheet } from '@/components/overlay/Sheet';
import { DropDownMenu6 } from '@/components/menus/dropDownMenuKit';
import { fillRow, textScale, wrapIfLargeText } from '@/components/textScale';
import { type OutcomeKey, resolveCall, withOutcome, withStatus } from '@/domain/leads/calls';
import { labelOf } from '@/domain/leads/statuses';
import type { LeadStatus } from '@/domain/leads/types';
import { space, type } from '@/theme';
import { CallMinutes, NotInterestedFields, OutcomeChips } from './CallFields';
import { CommentCard } from './CommentCard';
import { CommentSheet } from './CommentSheet';
import type { CallFormProps } from './FreshLead';

const rows: OutcomeKey[][] = [
  ['followUp', 'interested', 'noResp'],
  ['notInterested', 'inactive'],
];
const statuses: LeadStatus[] = [3, 2, 5, 6, 10];
/** Only leads with these statuses show their remarks, because colleagues still talk to them. */
const statusesWithRemarks: (LeadStatus | undefined)[] = [3, 2, 10];

type Props = CallFormProps & { /** Reloads the lead with its history. */ updateData: () => void };

/** Asks how a later call went, and shows the remarks on earlier ones. */
export function RottenLead({ data, call, setCall, updateData }: Props) {
  const entries = statuses.flatMap((index) => {
    const name = labelOf('call', index);
    return name ? { name, index } : [];
  });
  const stored = data.leadStatus ?? 2;
  const { selectedFilterTab: key, statusCode } = call;
  /** The status that the user has selected before an outcome. */
  const [picked, setPickedStatus] = useState<LeadStatus>();
  // Once there is an outcome, show the status that will be stored: later edits of the minutes or the date can change it.
  const position = statusCode ?? picked ?? stored;
  const [showsRemarks, setShowsRemarks] = useState(false);
  const commentSheet = useSheet();
  const entry = entries.find(({ index }) => index === position);
  const remarks = data.leadUpdates?.filter(({ text }) => text) ?? [];

  const choose = (chosen: OutcomeKey) => {
    setPickedStatus(undefined);
    setCall(withOutcome(call, chosen, resolveCall(chosen, entry?.index, stored)));
  };
  const chooseStatus = (status: LeadStatus) => {
    if (!key) setPickedStatus(status);
    // Otherwise the services would store the status that belongs to the outcome pressed before.
    else if (status !== statusCode) setCall(withStatus(call, status));
  };
  return (
    <>
      <View style={styles.line}>
        <Text style={type.label}>Lead Status</Text>
        <View style={styles.menu}>
          <DropDownMenu6
            noBorders
            buttonBackground="transparent"
            data={entries}
            spoken="Lead Status"
            selectedItem={entry?.index}
            placeHolder={entry?.name ?? 'Select'}
            selectedButtonItem={() => entry?.name ?? 'Select'}
            onSelect={({ index }) => chooseStatus(index)}
          />
        </View>
      </View>
      <View style={styles.line}>
        <Text style={type.heading}>Last Call Remark</Text>
        <Button kind="text" label={showsRemarks ? 'Hide Remark' : 'View Remark'} onPress={() => setShowsRemarks(!showsRemarks)} />
      </View>
      {!showsRemarks && (
        <>
          <OutcomeChips rows={rows} chosen={key} onChoose={choose} />
          {key && !statusCode && <Text style={type.small}>Select the lead status above first</Text>}
          <CallMinutes call={call} setCall={setCall} />
        </>
      )}
      <NotInterestedFields call={call} setCall={setCall} name={data.name} label="Not Interested" />
      {showsRemarks && !statusesWithRemarks.includes(position) && (
        <Text style={type.small}>Remarks show while a lead is followed up or interested</Text>
      )}
      {showsRemarks && statusesWithRemarks.includes(position) && (
        <>
          <Button kind="outlined" icon="comment-plus-outline" label="Add Comment" onPress={commentSheet.open} />
          {remarks.map((item, at) => (
            <CommentCard key={at} item={item} />
          ))}
        </>
      )}
      <CommentSheet control={commentSheet} leadId={data._id} onAdded={updateData} />
    </>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', columnGap: space.m, ...wrapIfLargeText() },
  menu: { ...fillRow(), maxWidth: 220 * textScale() },
});
