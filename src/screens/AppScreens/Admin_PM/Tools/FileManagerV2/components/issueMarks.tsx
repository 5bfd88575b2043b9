import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import type { FileSiteIssue } from '@/domain/files/types';
import { colors, space, tag, tagColors, type } from '@/theme';

const flags: Partial<Record<string, string>> = { High: colors.high, Medium: colors.medium };

export const PriorityFlag = ({ issueType }: Pick<FileSiteIssue, 'issueType'>) => (
  <View style={styles.priority}>
    <Icon name="flag" size={16} color={flags[issueType] ?? colors.low} />
    <Text style={type.body}>{issueType}</Text>
  </View>
);

export const IssueStatus = ({ status }: Pick<FileSiteIssue, 'status'>) => (
  <Text style={[styles.status, status === 1 ? tagColors.grey : tagColors.green]}>{status === 1 ? 'Closed' : 'Open'}</Text>
);

const styles = StyleSheet.create({
  priority: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  status: { ...tag, alignSelf: 'flex-start', paddingVertical: 2 },
});
