import { Text } from 'react-native';
import { type CallDraft, type OutcomeKey, outcomes, withOutcome } from '@/domain/leads/calls';
import { labelOf } from '@/domain/leads/statuses';
import type { LeadRecord } from '@/domain/leads/types';
import { type as text } from '@/theme';
import { CallMinutes, NotInterestedFields, OutcomeChips } from './CallFields';

const rows: OutcomeKey[][] = [
  ['interested', 'followUp', 'notInterested'],
  ['noResp', 'inactive'],
];

export type CallFormProps = { data: LeadRecord; call: CallDraft; setCall: (call: CallDraft) => void };

/** Asks how the first call of a new lead went. */
export function FreshLead({ data, call, setCall }: CallFormProps) {
  const key = call.selectedFilterTab;
  return (
    <>
      <Text style={text.heading}>{`How was the call? ${(key && labelOf('call', outcomes[key])) ?? '(Lead Status)'}`}</Text>
      <OutcomeChips rows={rows} chosen={key} onChoose={(chosen) => setCall(withOutcome(call, chosen, outcomes[chosen]))} />
      <CallMinutes call={call} setCall={setCall} />
      <NotInterestedFields call={call} setCall={setCall} name={data.name} label={labelOf('call', outcomes.notInterested) ?? ''} />
    </>
  );
}
