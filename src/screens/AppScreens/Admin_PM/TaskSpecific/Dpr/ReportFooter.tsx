import { useSheet } from '@/components/overlay/Sheet';
import { MaterialReqRbSheet } from '@/components/reports/MaterialReqRbSheet';
import { StepFoot } from '@/components/reports/StepFoot';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useAppSelector } from '@/store';
import { isReported } from './progress';
import type { ReportedTask } from './reportedTask';

/** Leads back to the report's tasks, or on to its next step once the user has updated this task. */
export function ReportFooter({ data }: { data: ReportedTask }) {
  const navigation = useStaffNavigation();
  const reported = useAppSelector(({ dprReducer }) => isReported(dprReducer.allUpdatedTasksArr, data));
  const question = useSheet();
  return (
    <>
      <StepFoot
        back={{ label: 'Previous', onPress: () => navigation.goBack() }}
        next={{ label: 'Next', disabled: !reported, onPress: question.open }}
      />
      <MaterialReqRbSheet MaterialReqRbSheetRef={question} />
    </>
  );
}
