import { useState } from 'react';
import { Overlay } from '@/components/overlay/Overlay';
import type { SheetControl } from '@/components/overlay/Sheet';
import { systemDialog } from '@/components/overlay/systemDialog';
import { Screen } from '@/components/Screen';
import type { ProjectEditRecord } from '@/domain/projects/types';
import { useLater } from '@/services/timing';
import { EditDetails } from './EditDetails';
import { EditLocation } from './EditLocation';
import { EditTeam } from './EditTeam';

type Props = {
  open: boolean;
  setOpen: (open: false) => void;
  data: ProjectEditRecord | undefined;
  setData: (project: ProjectEditRecord) => void;
  /** The sheet that says that everything was saved. */
  successRef: SheetControl;
};

type StepsProps = Props & {
  /** Reloads the list of projects behind the modal. */
  update: () => void;
};

const askToLeave = (what: string, leave: () => void) =>
  systemDialog({
    title: `Exit ${what} Edit!`,
    text: `Are you sure you want to Exit ${what} Edit?`,
    buttons: [{ label: 'Cancel', kind: 'cancel' }, { label: 'YES', onPress: leave }],
  });

/** Edits a project in three steps, each of which saves its own part. */
export function EditProjectModal({ open, setOpen, data, setData, update, successRef }: StepsProps) {
  const [step, setStep] = useState(1);
  const later = useLater();
  const next = () => setStep(step + 1);
  const back = () => (step > 1 ? setStep(step - 1) : askToLeave('Project', () => setOpen(false)));
  const finish = () => {
    setOpen(false);
    setStep(1);
    later(1000, successRef.open);
  };

  if (!data) return null;
  return (
    <Overlay visible={open} onDismiss={back}>
      <Screen title="Edit Project" onBack={back}>
        {step === 1 && <EditDetails data={data} setData={setData} update={update} buttonpress={next} />}
        {step === 2 && <EditLocation data={data} setData={setData} buttonpress={next} />}
        {step === 3 && <EditTeam data={data} setData={setData} buttonpress={finish} />}
      </Screen>
    </Overlay>
  );
}

/** Edits only the admin and the members of a project. */
export function EditProjectModal2({ open, setOpen, data, setData, successRef }: Props) {
  const later = useLater();
  const back = () => askToLeave('Team Member', () => setOpen(false));
  const finish = () => {
    setOpen(false);
    later(500, successRef.open);
  };

  if (!data) return null;
  return (
    <Overlay visible={open} onDismiss={back}>
      <Screen title="Edit Project" onBack={back}>
        <EditTeam data={data} setData={setData} buttonpress={finish} />
      </Screen>
    </Overlay>
  );
}
