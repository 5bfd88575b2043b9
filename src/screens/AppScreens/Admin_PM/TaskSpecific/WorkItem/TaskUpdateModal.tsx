import { StyleSheet, View } from 'react-native';
import { useUploading } from '@/components/attachments/useUploading';
import { FormFoot } from '@/components/buttons/FormFoot';
import { alertLater } from '@/components/feedback/snackbar';
import { FormScroll } from '@/components/fields/FormScroll';
import { TaskField } from '@/components/fields/TaskField';
import { Overlay } from '@/components/overlay/Overlay';
import { Screen } from '@/components/Screen';
import { textScale } from '@/components/textScale';
import { type AnsweredList, changeAnswers } from '@/domain/tasks/answers';
import type { ChecklistEntry, TaskRecord } from '@/domain/tasks/types';
import { amountText, doneText, nothingDone, reportSlid, reportTyped, type Work, workLeft, type WorkReport } from '@/domain/tasks/work';
import { useUnsent } from '@/navigation/useLeaving';
import { readWhole, tellNumbersOnly } from '@/services/inputChecks';
import { useAction } from '@/services/loading';
import { space } from '@/theme';
import { ChecklistAnswers } from '../components/ChecklistAnswers';
import { DoneSoFar } from '../components/DoneSoFar';
import { SliderComp } from '../components/SliderComp';
import { UpdateFiles } from '../components/UpdateFiles';
import { UnitRow } from './UnitOfWork';
import type { StoredPart, Update } from './useWorkItem';

type Props = {
  isOpen: boolean;
  onClose: () => void;
  draft: WorkDraft;
  setDraft: (change: (draft: WorkDraft) => WorkDraft) => void;
  title: string;
  task: TaskRecord;
  work: Work;
  /** Empty for kinds of work item without a checklist. */
  checkList: ChecklistEntry[];
  onChooseUnit: () => void;
  /** Sends the update. Returns which part of it was stored. */
  onSubmit: (update: Update) => Promise<StoredPart>;
};

/** The user's entries that are not stored yet. */
type WorkDraft = {
  /** `measure` names the unit and amounts that the report was entered for. Once these change, the report is ignored. */
  report?: WorkReport & { measure: string; typed?: string };
  links: string[];
  answered?: AnsweredList;
};

export const blankWork: WorkDraft = { links: [] };

const isEntered = ({ report, links, answered }: WorkDraft) =>
  report !== undefined || links.length > 0 || answered !== undefined;

/** Updates the progress of a work item. */
export function TaskUpdateModal({ isOpen, onClose, title, ...form }: Props) {
  const [isUploading, onUploading] = useUploading();
  const [send, sending] = useAction((update: () => Promise<void>) => update());
  useUnsent(isEntered(form.draft) || isUploading, sending);
  return (
    <Overlay visible={isOpen} onDismiss={onClose}>
      <Screen title={title} onBack={onClose}>
        <Form {...form} isUploading={isUploading} onUploading={onUploading} send={send} sending={sending} />
      </Screen>
    </Overlay>
  );
}

type FormProps = Omit<Props, 'isOpen' | 'onClose' | 'title'> & {
  isUploading: boolean;
  onUploading: (running: boolean) => void;
  send: (update: () => Promise<void>) => Promise<void>;
  sending: boolean;
};

function Form({ task, work, checkList: stored, onChooseUnit, onSubmit, draft, setDraft, ...sends }: FormProps) {
  const { isUploading, onUploading, send, sending } = sends;
  const { links, answered } = draft;
  const measure = `${work.unit.unit} ${work.total} ${amountText(work.done)}`;
  const drafted = draft.report?.measure === measure ? draft.report : undefined;
  const report = drafted ?? nothingDone(work);
  const setReport = (next: WorkReport, typed?: string) => setDraft((latest) => ({ ...latest, report: { ...next, measure, typed } }));
  const submit = async () => {
    const done = await onSubmit({ report, links, answered });
    if (done === 'progress') setDraft(() => blankWork);
    else if (done) setDraft((latest) => ({ ...latest, answered: undefined }));
  };

  const typeWork = (text: string) => {
    const amount = readWhole(text);
    if (amount === undefined) return tellNumbersOnly();
    const next = reportTyped(work, amount);
    if (next) setReport(next, text);
    else alertLater(300, 'More then work left not allowed!!!', 'error');
  };
  const today = Number(report.workDoneToday);
  return (
    <>
      <DoneSoFar label="Total Work Done" text={doneText(work, report)} />
      <FormScroll contentStyle={styles.form}>
        <View style={styles.row}>
          <TaskField
            label="Work Done Today"
            placeholder="Enter Numbers"
            keyboardType="number-pad"
            // "2.5" counts as 2. The field keeps it as typed, or the next digit would turn 2 into 25.
            value={drafted?.typed ?? (today === 0 ? '' : amountText(today))}
            onChangeText={typeWork}
            style={styles.today}
          />
          <TaskField label="Work Left" editable={false} value={amountText(workLeft(work, report))} style={styles.half} />
        </View>
        <SliderComp value={report.progress} setValue={(value) => setReport(reportSlid(work, value))} minValue={work.savedPercent} />
        {!task.isUpdatedFirstTime && <UnitRow work={work} isFixed={false} onPress={onChooseUnit} />}
        {/* Files are stored with progress only. */}
        {work.savedPercent < 100 && (
          <UpdateFiles
            title="Add Attachments (Optional)"
            links={links}
            onChange={(change) => setDraft((latest) => ({ ...latest, links: change(latest.links) }))}
            uploading={isUploading}
            onUploading={onUploading}
          />
        )}
        <ChecklistAnswers
          checkList={answered?.checkList ?? stored}
          onChange={(change) => setDraft((latest) => ({ ...latest, answered: changeAnswers(latest.answered, stored, change) }))}
          onUploading={onUploading}
        />
      </FormScroll>
      <FormFoot label="Update" busy={sending} uploading={isUploading} onPress={() => send(submit)} />
    </>
  );
}

const styles = StyleSheet.create({
  form: { gap: space.l },
  row: { flexDirection: 'row', gap: space.m },
  // Enlarged, its label needs more than half of a small phone's width.
  today: { flex: textScale() > 1 ? 1.7 : 1 },
  half: { flex: 1 },
});
