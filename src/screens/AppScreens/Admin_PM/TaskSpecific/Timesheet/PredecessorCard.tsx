import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { nameOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { useLookup } from '@/services/loading';
import { getUserNameById } from '@/services/userLookup';
import { type } from '@/theme';
import { ChecklistDetailRow } from '../components/AnswerMark';
import { day } from '../components/facts';
import { ItemCard } from '../components/ItemCards';

/** Shows the task that must be done before this timesheet's task. */
export function PredecessorCard({ preData }: { preData: TaskRecord }) {
  const { assignedTo = '', notes = [], fileLink, checkList = [] } = preData;
  const assignee = useLookup(assignedTo, getUserNameById);
  return (
    <ItemCard
      name={nameOf(preData)}
      task={preData}
      first={[
        ['Assigned To', assignee?.name ?? ''],
        ['Due Date', day(preData.endDate)],
      ]}
      notes={notes.length > 0 ? notes : undefined}
      files={fileLink}
    >
      {checkList.length > 0 && (
        <View style={styles.checklist}>
          <Text style={type.small}>Checklist</Text>
          <ScrollView nestedScrollEnabled>
            {checkList.map((item, at) => (
              <ChecklistDetailRow key={item._id ?? at} item={item} />
            ))}
          </ScrollView>
        </View>
      )}
    </ItemCard>
  );
}

const styles = StyleSheet.create({ checklist: { maxHeight: 200 } });
