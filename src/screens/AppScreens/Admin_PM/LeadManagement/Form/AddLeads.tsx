import { type RouteProp, useRoute } from '@react-navigation/native';
import { type ComponentProps, useState } from 'react';
import { Button } from '@/components/buttons/Button';
import { FormFoot } from '@/components/buttons/FormFoot';
import { ErrorAlert, notStored } from '@/components/feedback/snackbar';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { SelectField } from '@/components/fields/PickerFields';
import { TextField } from '@/components/fields/TextField';
import { useAmountText } from '@/components/fields/useAmountText';
import { emptyMenuText } from '@/components/lists/ListStates';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { notifyLeadSaved } from '@/domain/leads/notices';
import { addLead, editLead, findLead, getLeadSources, getSourceNames, LEAD_GONE } from '@/domain/leads/requests';
import { isOstavel } from '@/domain/leads/statuses';
import type { LeadRecord } from '@/domain/leads/types';
import { useLeadRights } from '@/domain/leads/useLeadRights';
import type { TeamMemberOption } from '@/domain/tasks/types';
import { useFirmMembers } from '@/domain/tasks/useMembers';
import { useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { usePageVisited } from '@/services/analytics';
import { phoneDigits, readWhole, validateEmail } from '@/services/inputChecks';
import { listInData, tryAgain, useAction, useLoaded } from '@/services/loading';
import { isAlreadyStored, isChangedOrDeleted, refusalOf, type RequestFailure } from '@/services/requests';
import { after } from '@/services/timing';
import { changesOf, choices, type Draft, draftOf } from './draft';

const isNumber = (text: string) => !Number.isNaN(Number(text));
const isAddress = (email: string) => validateEmail(email) && !/\s/.test(email.trim());
const MOST_DIGITS = 9;

function tellNotSaved(error: RequestFailure) {
  const { responseType } = (error.response?.data ?? {}) as { responseType?: string };
  if (responseType) ErrorAlert('Email Already Registered');
  else if (isAlreadyStored(error) || error.mayBeStored) notStored('Error while saving a lead : ', error);
  else after(100, () => ErrorAlert(isChangedOrDeleted(error) ? LEAD_GONE : refusalOf(error) || 'Error !!! Try Later!'));
}

/** Adds a lead, or edits its contact details and requirements. */
export function AddLeads() {
  const navigation = useStaffNavigation();
  const { addNewLead, leadDetails } = useRoute<RouteProp<StaffRoutes, 'Add_Lead'>>().params;
  const listed = addNewLead || Array.isArray(leadDetails) ? undefined : leadDetails;
  // While the list reloads, it shows a lead without what the user has just changed.
  const latest = useLoaded(listed?._id ?? '', () => findLead(listed?._id ?? ''), (found: LeadRecord) => found, { atOnce: listed !== undefined });
  const lead = latest.data ?? listed;
  const { canAssign } = useLeadRights();
  const form = useForm();
  const [isSaved, setIsSaved] = useState(false);
  // The name includes the lead's last change: a draft from before a colleague's change would undo it, so it isn't restored.
  const kept = useKeptForm(`lead ${listed?._id ?? ''} ${listed?.updatedAt ?? ''}`, isSaved);
  const saveId = useKeptSaveId(kept);
  const success = useSheet();
  usePageVisited('Add-Lead');

  const members = useFirmMembers();
  const sources = useLoaded('sources', getLeadSources, listInData<{ leadSource: string }>);
  const names = useLoaded('names', getSourceNames, listInData<{ sourceName: string }>);

  const [edits, setEdits] = useKept<Partial<Draft>>(kept, 'draft', {});
  const draft = { ...draftOf(lead), ...edits };
  const [assignee, setAssignee] = useKept<TeamMemberOption | undefined>(kept, 'assignee', undefined);
  const changes = changesOf(draft, lead);
  const isChanged = Object.keys(changes).length > 0;
  const change = (changed: Partial<Draft>) => setEdits((before) => ({ ...before, ...changed }));

  // An older lead may lack a name, and can be saved without one.
  const isEmpty = (field: keyof Draft) => draft[field].trim() === '' && (!lead || lead[field] !== undefined);

  const [save, saving] = useAction(async () => {
    const { firstName, lastName, email } = draft;
    if (!form.check()) {
      const lacksText = (['firstName', 'lastName', 'email'] as const).some(isEmpty);
      return void after(100, () => ErrorAlert(lacksText ? 'Please Enter All The Details!!!' : 'Please Enter Valid Details!!!'));
    }
    const { error } = lead ? await editLead(lead._id, changes) : await addLead({ ...changes, firstName, lastName, email }, saveId);
    if (error) return tellNotSaved(error);
    setIsSaved(true);
    success.open();
    void notifyLeadSaved(lead ? 'Edit Lead' : 'Add Lead', draft, assignee);
  });
  const budgetText = useAmountText(draft.budget, (budget) => budget.length <= MOST_DIGITS && change({ budget }), readWhole);
  const leave = useLeaving(isChanged && !isSaved, { sending: saving });

  type Texts = Partial<Omit<ComponentProps<typeof TextField>, 'label' | 'value' | 'missing'>>;
  const text = (field: keyof Draft, label: string, placeholder: string, more: Texts & { needed?: boolean; refused?: boolean; takes?: (typed: string) => boolean } = {}) => {
    const { needed = false, refused = false, takes = () => true, ...look } = more;
    return (
      <TextField
        label={needed ? `${label}*` : label}
        placeholder={placeholder}
        value={draft[field]}
        missing={refused || (needed && isEmpty(field))}
        onChangeText={(typed) => takes(typed) && change({ [field]: typed })}
        {...look}
      />
    );
  };
  const select = (field: keyof Draft, label: string, rows: string[], more: { search?: boolean; emptyText?: string; onOpen?: () => void } = {}) => (
    <SelectField
      label={label}
      rows={rows}
      text={(row) => row}
      value={draft[field] || undefined}
      onPick={(picked) => change({ [field]: picked })}
      {...more}
    />
  );

  const sourceField = select('leadSource', 'LEAD SOURCE', (sources.data ?? []).map(({ leadSource }) => leadSource), {
    search: true,
    emptyText: emptyMenuText(sources, 'No sources'),
    onOpen: () => tryAgain(sources),
  });
  const known = lead?.assignedTo;
  const member =
    members.data?.find(({ memberId }) => memberId === draft.assignedTo) ??
    (known && known._id === draft.assignedTo ? { memberId: known._id, memberName: known.fullName, email: known.email } : undefined);

  return (
    <Screen
      title={addNewLead ? 'Add New Lead' : 'Edit Lead'}
      onBack={leave}
      right={<Button kind="text" label="Cancel" onPress={leave} />}
    >
      <FormScroll form={form}>
        {text('firstName', 'FIRST NAME', 'Enter First Name', { needed: true, autoCapitalize: 'words', maxLength: 30 })}
        {text('lastName', 'LAST NAME', 'Enter Last Name', { needed: true, autoCapitalize: 'words', maxLength: 30 })}
        {text('email', 'EMAIL', 'Enter Email Address', {
          needed: true,
          refused: !isAddress(draft.email),
          keyboardType: 'email-address',
          autoCapitalize: 'none',
          editable: !lead,
          error: draft.email !== '' && !isAddress(draft.email),
        })}
        {text('phoneNumber', 'CONTACT', 'Enter Contact Number', {
          keyboardType: 'number-pad',
          onChangeText: (typed) => change({ phoneNumber: phoneDigits(typed) ?? draft.phoneNumber }),
          error: draft.phoneNumber !== '' && !/^\d{10}$/.test(draft.phoneNumber),
        })}
        {text('address', 'ADDRESS', 'Enter Address', { maxLength: 500 })}
        {isOstavel()
          ? select('city', 'CITY', choices.city)
          : text('city', 'CITY', 'Enter City', {
              maxLength: 50,
              takes: (typed) => typed === '' || !isNumber(typed),
              error: draft.city !== '' && !/^[A-Za-z]+$/.test(draft.city),
            })}
        {text('pinCode', 'ZIP/POSTAL CODE', 'Enter ZIP/POSTAL Code', { keyboardType: 'number-pad', maxLength: 6, takes: isNumber })}
        {isOstavel() ? (
          <>
            {select('requirements', 'WORK SCOPE', choices.ostavelScopes)}
            {select('budget', 'BUDGET', choices.budget)}
            {sourceField}
            {select('possessionStatus', 'POSSESSION STATUS', choices.possession)}
            {text('message', 'MESSAGE', 'Enter Message', { multiline: true, maxLength: 500 })}
          </>
        ) : (
          <>
            {text('budget', 'BUDGET', 'Enter Budget', {
              keyboardType: 'number-pad',
              ...budgetText,
            })}
            {text('area', 'AREA', 'Enter Area', { keyboardType: 'numeric', maxLength: 10 })}
            {select('requirements', 'WORK SCOPE', choices.scopes)}
            {sourceField}
            {select('sourceName', 'SOURCE NAME', (names.data ?? []).map(({ sourceName }) => sourceName), {
              search: true,
              emptyText: emptyMenuText(names, 'No source names'),
              onOpen: () => tryAgain(names),
            })}
          </>
        )}
        {canAssign && (
          <SelectField
            label="ASSIGN TO"
            search
            rows={members.data ?? []}
            text={({ memberName }) => memberName}
            value={member}
            emptyText={emptyMenuText(members, 'Nobody')}
            onOpen={() => tryAgain(members)}
            onPick={(picked) => {
              setAssignee(picked);
              change({ assignedTo: picked.memberId });
            }}
          />
        )}
      </FormScroll>
      <FormFoot label="Next" busy={saving} disabled={isSaved || (lead !== undefined && !isChanged)} onPress={() => void save()} />
      <SuccessSheet
        sheetRef={success}
        lines={[addNewLead ? ' New Lead Added Successfully' : 'Lead Successfully Updated']}
        duration={1000}
        delay={0}
        isFunction
        next={() => navigation.goBack()}
      />
    </Screen>
  );
}
