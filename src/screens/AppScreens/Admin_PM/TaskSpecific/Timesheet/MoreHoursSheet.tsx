import { Button } from '@/components/buttons/Button';
import { alertLater, notStored } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { TaskField } from '@/components/fields/TaskField';
import { useAmountText } from '@/components/fields/useAmountText';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { editTimesheetTask } from '@/domain/tasks/requests';
import type { TaskRecord } from '@/domain/tasks/types';
import { useKept, useKeptForm } from '@/navigation/keptForm';
import { useUnsent } from '@/navigation/useLeaving';
import { useAction } from '@/services/loading';
import { after } from '@/services/timing';
import { type } from '@/theme';

type Props = { control: SheetControl; data: TaskRecord; /** Reloads the task. */ updateFunction: () => void };

/** Asks for more hours than the task has. The fields keep their content until it is sent. */
export function MoreHoursSheet({ control, data, updateFunction }: Props) {
  const kept = useKeptForm(`more hours ${data._id}`);
  const [hours, setHours] = useKept(kept, 'hours', '');
  const [note, setNote] = useKept(kept, 'note', '');
  const hoursText = useAmountText(hours, setHours);
  const form = useForm();
  const [requestMoreHoursFunction, sending] = useAction(async () => {
    if (!form.check()) {
      alertLater(300, 'Please Enter Hours/Reason !!!', 'error');
      return;
    }
    const { error } = await editTimesheetTask(data, { additionalHours: [...(data.additionalHours ?? []), { hours, note }] });
    if (error) {
      notStored('Error while asking for more hours : ', error);
      // The services refuse the request if a colleague has deleted the task: reload to show that.
      if (error.response) updateFunction();
      return;
    }
    setHours('');
    setNote('');
    control.close();
    alertLater(300, 'More Hours Requested Successfully !!!', 'success');
    after(300, updateFunction);
  });
  useUnsent(hours !== '' || note !== '', sending);
  return (
    <Sheet control={control} title="Required More Hours" titleStyle={type.heading}>
      <FormScroll form={form}>
        <TaskField
          autoFocus
          label="Enter the required hours"
          keyboardType="number-pad"
          missing={hours === ''}
          {...hoursText}
        />
        <TaskField label="State Reason" value={note} missing={note === ''} onChangeText={setNote} />
        <Button label="Request" busy={sending} onPress={requestMoreHoursFunction} />
      </FormScroll>
    </Sheet>
  );
}
