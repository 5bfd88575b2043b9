import { StyleSheet, Text, View } from 'react-native';
import { needsWholeLine, scaledLines, wrapIfLargeText } from '@/components/textScale';
import type { TaskRecord } from '@/domain/tasks/types';
import { space, tagColors, type } from '@/theme';
import { Fact } from './facts';

type Props = {
  /** Shown two to a row. If the text is missing, a dash shows. */
  facts: (readonly [caption: string, text: string | number | undefined])[];
};

/** Shows facts about a task. */
export const FactGrid = ({ facts }: Props) => (
  <View style={styles.grid}>
    {facts.map(([caption, text]) => (
      <View key={caption} style={needsWholeLine(String(text)) ? styles.whole : styles.half}>
        <Fact caption={caption} text={text === undefined || text === '' ? '-' : String(text)} lines={2} />
      </View>
    ))}
  </View>
);

/** Shows a task's assignee, above its details. */
export const AssignedTo = ({ assignedToName = '' }: Pick<TaskRecord, 'assignedToName'>) => (
  <View style={[styles.assignee, wrapIfLargeText()]}>
    <Text style={styles.label}>Assigned To</Text>
    <Text numberOfLines={scaledLines(1)} style={styles.chip}>
      {assignedToName}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space.m },
  whole: { width: '100%' },
  half: { width: '50%', paddingRight: space.m },
  assignee: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', columnGap: space.l },
  label: { ...type.label, flexShrink: 0 },
  chip: {
    ...type.label,
    ...tagColors.violet,
    flexShrink: 1,
    paddingHorizontal: space.m,
    paddingVertical: space.xs,
    borderRadius: 14,
    overflow: 'hidden',
  },
});
