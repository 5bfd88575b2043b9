import { Pressable, StyleSheet, Text, View } from 'react-native';
import { TouchArea } from '@/components/buttons/TouchArea';
import { Icon } from '@/components/Icon';
import { scaledLines } from '@/components/textScale';
import type { ApproverType } from '@/domain/files/reviews';
import { colors, radius, space, tagColors, type } from '@/theme';

type ChipProps = { text: string; corner: number; badge?: string; onRemove: () => void };

const RemovableChip = ({ text, corner, badge, onRemove }: ChipProps) => (
  <View style={[styles.chip, { borderRadius: corner }]}>
    <Text numberOfLines={scaledLines(2)} style={styles.text}>
      {text}
    </Text>
    {badge !== undefined && <Text style={styles.badge}>{badge}</Text>}
    <Pressable accessibilityRole="button" accessibilityLabel={`Remove ${text}`} onPress={onRemove}>
      <TouchArea />
      <Icon name="close-circle" size={16} color={colors.late} />
    </Pressable>
  </View>
);

/** Shows a selected file with a button to remove it. */
export const SelectedFileCard = ({ data, deleteItem }: { data: { fileName: string }; deleteItem: () => void }) => (
  <RemovableChip text={data.fileName} corner={radius.field} onRemove={deleteItem} />
);

/** Shows a selected person with a button to remove them. */
export const WatcherNameCard = ({ data, removeWatcher }: { data: { fullName: string }; removeWatcher: () => void }) => (
  <RemovableChip text={data.fullName} corner={4} onRemove={removeWatcher} />
);

type ApproverProps = { data: { fullName: string }; /** Starts at 0. */ sequence: number; approvalType: ApproverType; removeApprover: () => void };

/** Shows a selected approver. If approvers are asked one after the other, a badge shows this one's position ("1st"). */
export const ApproverNameCard = ({ data, sequence, approvalType, removeApprover }: ApproverProps) => (
  <RemovableChip
    text={data.fullName}
    corner={4}
    badge={approvalType === 'Hierarchy Approval' ? `${sequence + 1}${sequence === 0 ? 'st' : 'nd'}` : undefined}
    onRemove={removeApprover}
  />
);

const styles = StyleSheet.create({
  chip: {
    maxWidth: '100%',
    minHeight: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.s,
    paddingVertical: space.xs,
    borderWidth: 1,
    borderColor: colors.lightGrey,
  },
  text: { ...type.small, flexShrink: 1 },
  badge: { ...type.small, ...tagColors.violet, paddingHorizontal: space.xs, borderRadius: 4 },
});
