import { StyleSheet, Text, View } from 'react-native';
import { FeatureIcon } from '@/components/FeatureIcon';
import { textScale } from '@/components/textScale';
import type { PendingApproval } from '@/domain/dashboard/types';
import { approvalIcon } from '@/domain/features';
import type { Loaded } from '@/services/loading';
import { space, type } from '@/theme';
import { latestApprovals, SHOWN } from './approvals';
import { NoRows, Section } from './Section';

export function ApprovalSection({ approvals }: { approvals: Loaded<PendingApproval[]> }) {
  const latest = latestApprovals(approvals.data);
  return (
    <Section title="Pending Approvals">
      <View style={[styles.list, latest.length === 0 && styles.middle]}>
        {latest.map((approval) => (
          <ApprovalSectionCard key={approval._id} data={approval} />
        ))}
        {latest.length === 0 && (
          <NoRows
            text="No Pending Approvals"
            loading={!approvals.data && !approvals.failed}
            failed={approvals.failed}
            onRetry={() => void approvals.reload()}
          />
        )}
      </View>
    </Section>
  );
}

const ApprovalSectionCard = ({ data: { taskName, featureName } }: { data: PendingApproval }) => (
  <View style={styles.row}>
    <FeatureIcon kind={approvalIcon(featureName)} />
    <View style={styles.name}>
      <Text numberOfLines={1} style={type.body}>
        {taskName}
      </Text>
      <Text numberOfLines={1} style={type.small}>
        {featureName}
      </Text>
    </View>
  </View>
);

const ROW = 52 * textScale();

const styles = StyleSheet.create({
  // The list always has the height of a full one, so that nothing below it moves.
  list: { height: SHOWN * ROW },
  middle: { justifyContent: 'center' },
  row: { height: ROW, flexDirection: 'row', alignItems: 'center', gap: space.m },
  name: { flex: 1 },
});
