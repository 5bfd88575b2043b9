import { ScrollView, StyleSheet } from 'react-native';
import type { TaskRecord } from '@/domain/tasks/types';
import { space } from '@/theme';
import { DepItemCard } from './ItemCards';

/** Lists the issues on a task, the latest first. */
export const IssueList = ({ issues }: { issues: TaskRecord[] }) => (
  <ScrollView contentContainerStyle={styles.cards}>
    {issues.toReversed().map((issue) => (
      <DepItemCard key={issue._id} depData={issue} />
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({ cards: { gap: space.m, padding: space.l } });
