import type { SheetControl } from '@/components/overlay/Sheet';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { QuestionSheet } from './QuestionSheet';

/** Asks, between the task updates of a daily report and the report itself, whether the project needs a material request. */
export function MaterialReqRbSheet({ MaterialReqRbSheetRef: sheet }: { MaterialReqRbSheetRef: SheetControl }) {
  const navigation = useStaffNavigation();
  return (
    <QuestionSheet
      control={sheet}
      icon="package-variant"
      question="Is there any “Material Request” for the project ?"
      answers={[
        { label: 'Yes , Create Material Request', next: () => navigation.navigate('SelectProjectsForMaterialReqScreen') },
        { label: 'No , Generate Report', next: () => navigation.navigate('DailyProgressReportScreen') },
      ]}
    />
  );
}
