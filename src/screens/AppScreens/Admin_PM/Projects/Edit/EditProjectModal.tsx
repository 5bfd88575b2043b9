import { useState } from 'react';
import { Overlay } from '@/components/overlay/Overlay';
import type { SheetControl } from '@/components/overlay/Sheet';
import { systemDialog } from '@/components/overlay/systemDialog';
import { Screen } from '@/components/Screen';
import type { ProjectEditRecord } from '@/domain/projects/types';
import { forgetForm, useKept, useKeptForm } from '@/navigation/keptForm';
import { useLater } from '@/services/timing';
import type { Details } from '../form/details';
import { EditDetails } from './EditDetails';
import { EditLocation } from './EditLocation';
import { EditTeam } from './EditTeam';
import { noTeamEdits, type TeamEdits } from './rules';

type Props = {
  open: boolean;
  setOpen: (open: false) => void;
  data: ProjectEditRecord | undefined;
  setData: (project: ProjectEditRecord) => void;
  /** The sheet that says that everything was saved. */
  successRef: SheetControl;
};

/** `update` reloads the list of projects behind the modal. */
export const EditProjectModal = (props: Props & { update: () => void }) => (
  <EditModal {...props} what="Project" firstStep={1} successDelay={1000} />
);

/** Edits only the admin and the members of a project. */
export const EditProjectModal2 = (props: Props) => <EditModal {...props} what="Team Member" firstStep={3} successDelay={500} />;

type EditModalProps = Props & Pick<StepsProps, 'what' | 'firstStep' | 'update'> & { successDelay: number };

function EditModal({ open, setOpen, data, successRef, successDelay, ...steps }: EditModalProps) {
  const later = useLater();
  if (!open || !data) return null;
  return (
    <Steps {...steps} data={data} onClose={() => setOpen(false)} onFinished={() => later(successDelay, successRef.open)} />
  );
}

type StepsProps = {
  what: 'Project' | 'Team Member';
  firstStep: 1 | 3;
  data: ProjectEditRecord;
  setData: (project: ProjectEditRecord) => void;
  update?: () => void;
  onClose: () => void;
  onFinished: () => void;
};

/** Edits a project in up to three steps, each of which saves its own part. */
function Steps({ what, firstStep, data, setData, update, onClose, onFinished }: StepsProps) {
  const [step, setStep] = useState<number>(firstStep);
  const kept = useKeptForm(`${what} edits of ${data._id}`);
  const [details, setDetails] = useKept<Partial<Details>>(kept, 'details', {});
  const [team, setTeam] = useKept<TeamEdits>(kept, 'team', noTeamEdits);
  const next = () => setStep(step + 1);
  const close = () => {
    forgetForm(kept);
    onClose();
  };
  const back = () => {
    if (step > firstStep) return setStep(step - 1);
    systemDialog({
      title: `Exit ${what} Edit!`,
      text: `Are you sure you want to Exit ${what} Edit?`,
      buttons: [{ label: 'Cancel', kind: 'cancel' }, { label: 'YES', onPress: close }],
    });
  };
  const finish = () => {
    close();
    onFinished();
  };

  return (
    <Overlay visible onDismiss={back}>
      <Screen title="Edit Project" onBack={back}>
        {step === 1 && <EditDetails data={data} setData={setData} edits={details} setEdits={setDetails} update={update} buttonpress={next} />}
        {step === 2 && <EditLocation data={data} setData={setData} buttonpress={next} />}
        {step === 3 && <EditTeam data={data} setData={setData} edits={team} setEdits={setTeam} buttonpress={finish} />}
      </Screen>
    </Overlay>
  );
}
