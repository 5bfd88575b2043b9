import { useState } from 'react';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { useSheet } from '@/components/overlay/Sheet';
import { notifyRfiAnswered } from '@/domain/rfi/notices';
import { getRfiLogs } from '@/domain/rfi/requests';
import type { RfiRecord } from '@/domain/rfi/types';
import { nameOf, whyOpen } from '@/domain/tasks/standing';
import type { TaskScreenProps } from '@/domain/tasks/types';
import { useKept, useKeptForm } from '@/navigation/keptForm';
import { useLeaving } from '@/navigation/useLeaving';
import { useLater } from '@/services/timing';
import { TaskHeader } from '../components/TaskHeader';
import { UpdateButton } from '../components/UpdateButton';
import { RequestFrame } from '../Request/RequestFrame';
import { useStickyFlag, useTask } from '../useTask';
import { RfiDetails } from './RfiDetails';
import { blankAnswer, RfiUpdateModal } from './RfiUpdateModal';

/** Shows a request for information (RFI). Its assignee answers it here. */
export function RfiScreen(props: TaskScreenProps) {
  const state = useTask(props, { readLogs: getRfiLogs });
  const rfi = state.task as RfiRecord;
  const canReply = useStickyFlag(state.isAssignee && !state.isLoading && (rfi.status !== 2 || whyOpen(rfi) !== undefined), false);
  const [answers, setAnswers] = useState(false);
  // Keeps the unsent answer while the sheet or the app is closed.
  const [draft, setDraft] = useKept(useKeptForm(`answer ${props.id}`), 'draft', blankAnswer);
  const leave = useLeaving();
  const success = useSheet();
  const later = useLater();

  const onAnswered = () => {
    void notifyRfiAnswered(rfi);
    setAnswers(false);
    state.showChanges({ status: 2 });
    later(300, () => {
      state.getData();
      success.open();
    });
  };
  return (
    <>
      <RequestFrame
        state={state}
        logFilesIn="rfiAttachments"
        header={<TaskHeader withoutProgress onBack={leave} taskName={rfi.subject ?? nameOf(rfi)} task={rfi} />}
        action={
          <UpdateButton task={rfi} isLoading={state.isLoading} isAssignee={canReply} onUpdate={() => setAnswers(true)} />
        }
      >
        <RfiDetails rfi={rfi} />
      </RequestFrame>
      <RfiUpdateModal
        isOpen={answers && !state.isGone}
        onClose={() => setAnswers(false)}
        draft={draft}
        setDraft={setDraft}
        rfi={rfi}
        onStored={(reply) => state.showChanges({ reply: [reply], status: 1, progress: '0%' } as Partial<RfiRecord>)}
        onAnswered={onAnswered}
        onRefused={state.getData}
      />
      <SuccessSheet sheetRef={success} lines={['Task Successfully Updated']} />
    </>
  );
}
