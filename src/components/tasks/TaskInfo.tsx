import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { TaskRecord } from '@/domain/tasks/types';
import { colors, radius, space, tones, type } from '@/theme';

/** At the head of a task's details. */
export const AssignedTo = ({ assignedToName = '' }: Pick<TaskRecord, 'assignedToName'>) => (
  <View style={styles.assignee}>
    <Text style={type.label}>Assigned To</Text>
    <Text numberOfLines={1} style={styles.chip}>
      {assignedToName}
    </Text>
  </View>
);

type SectionProps = { title: string; /** At the other end of the title's line. */ side?: string; children: ReactNode };

/** A part of a task's details under its heading. */
export const TaskSection = ({ title, side, children }: SectionProps) => (
  <View style={styles.section}>
    <View style={styles.head}>
      <Text accessibilityRole="header" style={type.heading}>
        {title}
      </Text>
      {side !== undefined && <Text style={type.small}>{side}</Text>}
    </View>
    {children}
  </View>
);

type InfoProps = {
  /** Label and value, two to a row; a value without text shows as a dash. */
  facts: (readonly [label: string, value: string | number | undefined])[];
  /** Further ones, each in a row of its own. */
  children?: ReactNode;
};

export const TaskInfo = ({ facts, children }: InfoProps) => (
  <TaskSection title="Task Info">
    <View style={styles.facts}>
      {facts.map(([label, value]) => (
        <View key={label} style={styles.half}>
          <TaskFact label={label} text={value} />
        </View>
      ))}
      {children}
    </View>
  </TaskSection>
);

type FactProps = { label: string; text?: string | number; /** Something else than a text. */ children?: ReactNode };

export const TaskFact = ({ label, text, children }: FactProps) => (
  <View style={styles.fact}>
    <Text style={type.small}>{label}</Text>
    {children ?? <Text style={type.body}>{text === undefined || text === '' ? '-' : text}</Text>}
  </View>
);

const styles = StyleSheet.create({
  assignee: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.l },
  chip: { ...type.label, ...tones.violet, flexShrink: 1, paddingHorizontal: space.m, paddingVertical: space.xs, borderRadius: radius.pill, overflow: 'hidden' },
  section: { gap: space.m, paddingTop: space.l, borderTopWidth: 1, borderColor: colors.line },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  facts: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space.l },
  fact: { gap: 2, paddingRight: space.m },
  half: { width: '50%' },
});
