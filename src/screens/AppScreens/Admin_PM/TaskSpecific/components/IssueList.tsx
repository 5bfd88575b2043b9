import { ScrollView, StyleSheet } from 'react-native';
import type { TaskRecord } from '@/domain/tasks/types';
import { space } from '@/theme';
import { DepItemCard } from './ItemCards';

/** The issues on a task in its screen's tab, the latest first. */
export const IssueList = ({ issues }: { issues: TaskRecord[] }) => (
  <ScrollView contentContainerStyle={styles.cards}>
    {issues.toReversed().map((issue) => (
      <DepItemCard key={issue._id} depData={issue} />
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({ cards: { gap: space.m, padding: space.l } });
