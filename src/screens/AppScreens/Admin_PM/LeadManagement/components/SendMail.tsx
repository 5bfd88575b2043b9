import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CheckPicture } from '@/components/CheckPicture';
import { Button } from '@/components/buttons/Button';
import { Chips } from '@/components/Chips';
import { ErrorAlert, notStored } from '@/components/feedback/snackbar';
import { FormScroll } from '@/components/fields/FormScroll';
import { TaskField } from '@/components/fields/TaskField';
import { emptyMenuText } from '@/components/lists/ListStates';
import { DropDownMenu7 } from '@/components/menus/dropDownMenuKit';
import { Dialog } from '@/components/overlay/Dialog';
import { Sheet, type SheetControl, useSheetPhase } from '@/components/overlay/Sheet';
import { notifyLeadMailed } from '@/domain/leads/notices';
import { getEmailTemplates, mailLead } from '@/domain/leads/requests';
import { labelOf } from '@/domain/leads/statuses';
import type { EmailTemplate, LeadRecord } from '@/domain/leads/types';
import { useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import { useUnsent } from '@/navigation/useLeaving';
import { listInData, useAction, useLoaded } from '@/services/loading';
import { useLater } from '@/services/timing';
import { space, type } from '@/theme';

/** Kinds of mail. `type` is the services' number for its templates, `status` the status of leads that get such mails. */
const kinds = [
  { name: 'Follow Up', type: 1, status: 2 },
  { name: 'Not Interested', type: 5, status: 5 },
  { name: 'No Response', type: 4, status: 6 },
] as const;

type Props = {
  sendTo: Pick<LeadRecord, '_id' | 'name' | 'email' | 'assignedTo'>;
  bottomSheetSendMail: SheetControl;
};

type SheetProps = Props & { /** Called when the sheet has closed, whether a mail was sent or not. */ onClosed?: () => void };

/** Writes a mail to a lead, from one of the firm's templates. Closing the sheet discards the mail. */
export const SendMailSheet = ({ onClosed, ...props }: SheetProps) => (
  <Sheet control={props.bottomSheetSendMail} height={700} onClosed={onClosed}>
    <SendMail {...props} />
  </Sheet>
);

type Typed = { templateId?: string; subject?: string; emailBody?: string };

function SendMail({ sendTo, bottomSheetSendMail }: Props) {
  const [isSent, setIsSent] = useState(false);
  const isClosing = useSheetPhase(bottomSheetSendMail) === 'closing';
  const kept = useKeptForm(`mail to ${sendTo._id}`, isSent || isClosing);
  const saveId = useKeptSaveId(kept);
  const [kindAt, setKindAt] = useKept(kept, 'kind', 0);
  const kind = kinds[kindAt];
  // Holds only what the user has entered, so that it stays when the templates load later.
  const [typed, setTyped] = useKept<Typed>(kept, 'typed', {});
  const [showsSuccess, setShowsSuccess] = useState(false);
  const later = useLater();
  const templates = useLoaded(kind.name, () => getEmailTemplates(kind.type), listInData<EmailTemplate>);
  const template = templates.data?.find(({ _id }) => _id === typed.templateId) ?? templates.data?.[0];
  const subject = typed.subject ?? template?.subject ?? '';
  const emailBody = typed.emailBody ?? template?.text ?? '';
  const isIncomplete = subject.trim() === '' || emailBody.trim() === '';

  const [sendMail, sending] = useAction(async () => {
    if (subject.trim() === '') return ErrorAlert('Subject for mail is Required!');
    if (emailBody.trim() === '') return ErrorAlert('Body for mail is Required!');
    // Keep an unchanged template, too: the lead would get it twice if the user sends it again after a restart.
    setTyped({ templateId: template?._id, subject, emailBody });
    const { error } = await mailLead({ emailBody, subject, to: [sendTo.email ?? ''], attachments: [] }, saveId);
    if (error) return notStored('Error while mailing a lead : ', error);
    setIsSent(true);
    void notifyLeadMailed(sendTo, kind.name);
    setShowsSuccess(true);
    later(1000, () => setShowsSuccess(false));
    later(1500, () => bottomSheetSendMail.close());
  });

  useUnsent(!isSent && (typed.subject !== undefined || typed.emailBody !== undefined), sending);

  const shown = template?.name ?? (templates.data ? 'Select' : emptyMenuText(templates, ''));
  return (
    <>
      <FormScroll style={styles.fill}>
        <Text accessibilityRole="header" style={type.heading}>{`Send a ${kind.name} mail to ${sendTo.name ?? 'the lead'}`}</Text>
        <View style={styles.chips}>
          <Chips
            inset={space.l}
            chipsArr={kinds.map(({ status }) => ({ name: labelOf('call', status) ?? '' }))}
            selectedIndex={kindAt}
            setSelectedIndex={(at) => {
              if (at === kindAt) return;
              setKindAt(at);
              setTyped({});
            }}
          />
        </View>
        <View style={styles.field}>
          <Text style={type.label}>Template</Text>
          <DropDownMenu7
            // The menu keeps the picked template in its state. A new key clears it, as each kind has other templates.
            key={kind.name}
            data={templates.data ?? []}
            emptyText={emptyMenuText(templates, 'No templates')}
            spoken="Template"
            selectedItem={template?._id}
            selectedItemName={shown}
            placeHolder={shown}
            onSelect={(picked) => setTyped({ templateId: picked._id })}
          />
          {templates.failed && <Button kind="text" label="Try again" onPress={() => void templates.reload()} />}
        </View>
        <TaskField label="To" value={sendTo.email ?? ''} editable={false} />
        <TaskField label="Subject" value={subject} onChangeText={(text) => setTyped((before) => ({ ...before, subject: text }))} />
        <TaskField
          label="Body"
          multiline
          height={234}
          value={emailBody}
          onChangeText={(text) => setTyped((before) => ({ ...before, emailBody: text }))}
        />
      </FormScroll>
      <View style={styles.foot}>
        <Button kind="outlined" label="Cancel" disabled={sending} style={styles.fill} onPress={() => bottomSheetSendMail.close()} />
        <Button label="Submit" style={styles.fill} busy={sending || isSent || (isIncomplete && templates.loading)} onPress={() => void sendMail()} />
      </View>
      <Dialog visible={showsSuccess} style={styles.notice}>
        <CheckPicture />
        <Text style={type.heading}>Mail Sent Successfully</Text>
      </Dialog>
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  chips: { marginHorizontal: -space.l },
  field: { gap: space.xs },
  foot: { flexDirection: 'row', gap: space.m, paddingHorizontal: space.l, paddingVertical: space.m },
  notice: { width: 260, alignItems: 'center', gap: space.l },
});
