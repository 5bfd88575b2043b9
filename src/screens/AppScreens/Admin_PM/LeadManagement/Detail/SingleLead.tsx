import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { alertLater, notStored } from '@/components/feedback/snackbar';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { EmptyState } from '@/components/lists/ListStates';
import { ThreeDotMenu } from '@/components/menus/dropDownMenuKit';
import { Dialog } from '@/components/overlay/Dialog';
import { useSheet } from '@/components/overlay/Sheet';
import { systemDialog } from '@/components/overlay/systemDialog';
import { Screen } from '@/components/Screen';
import { TopTabs } from '@/components/TopTabs';
import { isLargeText } from '@/components/textScale';
import { entryOf, hasMinutes, newCall, withoutPastFollowUp } from '@/domain/leads/calls';
import { notifyLeadCalled } from '@/domain/leads/notices';
import { editLead, findLead, LEAD_GONE, postCall, postFirstCall } from '@/domain/leads/requests';
import { isOstavel, labelOf } from '@/domain/leads/statuses';
import type { LeadRecord, LeadStatus } from '@/domain/leads/types';
import { useLeadRights } from '@/domain/leads/useLeadRights';
import { useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import { leadTabs } from '@/navigation/leadTabs';
import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { useAction, useLoaded } from '@/services/loading';
import type { RequestFailure } from '@/services/requests';
import { colors, space, tagColors, type } from '@/theme';
import { SendMailSheet } from '../components/SendMail';
import { useDeleteLead } from '../components/useDeleteLead';
import { sendMailFunction } from './followUpMail';
import { Overview } from './Overview';

/** Shows a lead's details, the form for today's call, and the tabs of its project. */
export function SingleLead() {
  const navigation = useStaffNavigation();
  const { data: listed, compDetails } = useRoute<RouteProp<StaffRoutes, 'Single_Lead'>>().params;
  const loaded = useLoaded(listed._id, () => findLead(listed._id), (found: LeadRecord | null) => found, { atOnce: false });
  useReloadOnFocus(loaded);
  const lead = loaded.data ?? listed;
  const rights = useLeadRights();

  const [isPosted, setIsPosted] = useState(false);
  // Kept across restarts: during a call the phone app is in front, and the system may end our app.
  const kept = useKeptForm(`call of ${listed._id}`, isPosted);
  const saveId = useKeptSaveId(kept);
  const [blank] = useState(() => newCall(new Date()));
  const [call, setCall] = useKept(kept, 'call', blank);
  const correctTime = useEffectEvent(() => setCall((before) => withoutPastFollowUp(before, new Date())));
  useEffect(() => correctTime(), []);
  // A colleague may have just called the lead: follow its new status, unless the user has begun to fill in the form.
  const [status, setStatus] = useKept(kept, 'status', listed.leadStatus);
  if (status !== lead.leadStatus && !call.selectedFilterTab) setStatus(lead.leadStatus);
  // Whether the app asks if the user also wants to send the lead a mail.
  const [isAsking, setIsAsking] = useState(false);
  const referenceSheet = useSheet();
  const success = useSheet();
  const deletion = useDeleteLead({ next: () => navigation.goBack() });

  // The call that was stored last. If its reason couldn't be stored, the next press sends only that.
  const stored = useRef<{ sent: string; reached: LeadStatus }>(undefined);
  const [postleadsStatusHandler, posting] = useAction(async () => {
    const { selectedFilterTab: outcome, statusCode, reasonForNotInterested } = call;
    if (!outcome || !statusCode) return void alertLater(100, "Please Give Today's Call Remark!!!", 'error');
    const fail = (error: RequestFailure) =>
      notStored("Error while updating a lead's status : ", error, 'Error!!! Try Later!', LEAD_GONE);
    const entry = entryOf(call);
    const sent = JSON.stringify([outcome, statusCode, entry]);
    if (stored.current?.sent !== sent) {
      const { data, error } =
        status === 1
          ? await postFirstCall(lead._id, outcome, entry, saveId)
          : await postCall(lead._id, statusCode, entry, saveId);
      if (error) return fail(error);
      stored.current = { sent, reached: data };
    }
    const { reached } = stored.current;
    if (reached === 5 && reasonForNotInterested) {
      const { error } = await editLead(lead._id, { reasonForNotInterested });
      if (error) return fail(error);
    }
    setIsPosted(true);
    void sendMailFunction(lead, call);
    void notifyLeadCalled(lead, reached);
    if (isOstavel()) success.open();
    else setIsAsking(true);
  });

  const onUpdate = () => {
    const lacksMinutes = isOstavel() && hasMinutes(call.selectedFilterTab) && !call.minutes;
    if (lacksMinutes) systemDialog({ title: 'Please write Minutes of Call' });
    else void postleadsStatusHandler();
  };

  const leave = useLeaving(call.statusCode !== undefined && !isPosted, { sending: posting });
  const options = [
    ...(rights.edit ? [{ name: 'Edit', act: () => navigation.navigate('Add_Lead', { addNewLead: false, leadDetails: lead }) }] : []),
    // Staff open a project's first list of files from its lead.
    ...(rights.canAssign && !lead.isProjectCreated ? [{ name: 'Delete', act: () => deletion.ask(lead) }] : []),
  ];
  const label = labelOf('call', status);
  const { projectId } = lead;
  // If a colleague deletes the lead while the user writes about a call, the form stays on the screen.
  if (loaded.data === null && !call.selectedFilterTab) {
    return (
      <Screen title={listed.name} oneLine>
        <EmptyState icon="account-star" title="This lead is no longer there" text={`${LEAD_GONE}.`} />
      </Screen>
    );
  }
  return (
    <Screen
      title={`${lead.firstName ?? ''} ${lead.lastName ?? ''}`.trim()}
      oneLine
      onBack={leave}
      right={
        <>
          {/* Large text leaves room only for the name. The status also shows further down. */}
          {label && !isLargeText() && <Text style={styles.status}>{label}</Text>}
          {options.length > 0 && <ThreeDotMenu options={options} onSelect={({ act }) => act()} />}
        </>
      }
    >
      <TopTabs
        lazy
        scrollable
        tabs={[
          {
            name: 'Overview',
            draw: () => (
              <Overview
                data={lead}
                compDetails={compDetails}
                isFresh={status === 1}
                call={call}
                setCall={setCall}
                setData={loaded.setData}
                updateData={() => void loaded.reload()}
                onUpdate={isPosted ? undefined : onUpdate}
                updating={posting}
              />
            ),
          },
          ...(projectId ? leadTabs() : []).map(({ name, Tab }) => ({
            name,
            draw: () => <Tab projectId={projectId} projectName={lead.name} />,
          })),
        ]}
      />
      <ReferenceMailDialog
        visible={isAsking}
        onAnswer={(wantsMail) => {
          setIsAsking(false);
          (wantsMail ? referenceSheet : success).open();
        }}
      />
      <SendMailSheet sendTo={lead} bottomSheetSendMail={referenceSheet} onClosed={success.open} />
      <SuccessSheet
        sheetRef={success}
        lines={['Lead Successfully Updated']}
        duration={800}
        delay={800}
        isFunction
        // `leave` asks first: the user may have begun a comment or a mail while the call was being sent.
        next={leave}
      />
      {deletion.sheet}
    </Screen>
  );
}

type QuestionProps = { visible: boolean; onAnswer: (wantsMail: boolean) => void };

const ReferenceMailDialog = ({ visible, onAnswer }: QuestionProps) => (
  <Dialog visible={visible} title="Send Reference Mail">
    <Text style={styles.text}>You have successfully updated your lead status. Do you wish to send a reference mail?</Text>
    <View style={styles.buttons}>
      <Button kind="text" label="No" onPress={() => onAnswer(false)} />
      <Button kind="text" label="Yes" onPress={() => onAnswer(true)} />
    </View>
  </Dialog>
);

const styles = StyleSheet.create({
  text: { ...type.body, color: colors.textSoft },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s, paddingTop: space.l },
  status: { ...type.small, ...tagColors.violet, paddingHorizontal: space.m, paddingVertical: space.xs, borderRadius: 999, overflow: 'hidden' },
});
