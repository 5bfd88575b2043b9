import { useState } from 'react';
import { PickRow, PickStep } from '@/components/reports/PickStep';
import { staticList } from '@/services/loading';
import { containsText } from '@/services/textFilter';
import { useReportNavigation } from './useReportNavigation';

const names = ['Completed Task', 'Timeline', 'Timesheet', 'To-do', 'Issues', 'Snaglist', 'RFI', 'Subtask', 'Approval Request'];
const taskTypes = names.map((name, at) => ({ _id: String(at + 1), name }));

/** The step of a custom progress report in which the user selects the kinds of tasks. */
export function SelectTaskTypes() {
  const navigation = useReportNavigation();
  const [picked, setPicked] = useState<typeof taskTypes>([]);
  const all = picked.length === taskTypes.length;
  return (
    <PickStep
      title="Custom Progress Report"
      question="Select task type(s) you want to incorporate in Report"
      list={staticList(taskTypes)}
      picked={picked}
      setPicked={setPicked}
      finds={containsText}
      emptyText="No Tasks to Show"
      above={<PickRow name="All" picked={all} onPress={() => setPicked(all ? [] : taskTypes)} />}
      onNext={() => navigation.navigate('AddRemarksCPR', { params: { selectedTasks: picked.map(({ _id }) => _id) } })}
    />
  );
}
