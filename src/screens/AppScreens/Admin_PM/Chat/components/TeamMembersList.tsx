/*
 * Draws the people it is given as rows that act as checkboxes. It keeps no selection of its own: a
 * tap builds a new array and passes it to the caller, whose next render brings it back as
 * selectedMembers. The caller also supplies the loading state and the text for an empty list.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { scaledLines } from '@/components/textScale';
import type { Loaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { colors, radius, space, type } from '@/theme';
import type { ChannelCandidate } from './candidates';

type Props = {
  membersList: ChannelCandidate[];
  selectedMembers: ChannelCandidate[];
  setSelectedMembers: (members: ChannelCandidate[]) => void;
  /** State of the request for the project's team. If it failed, the list has a button to try again. */
  team: Pick<Loaded<unknown>, 'failed' | 'reload'>;
  /** Shown when there is nobody to pick. */
  empty?: ReactNode;
};

/** Lists people, of whom the user picks several, each with one tap. */
export function TeamMembersList({ membersList, selectedMembers, setSelectedMembers, team, empty }: Props) {
  const userId = useSignedInUserId();
  // Drops people without a name, who would give a blank row, and the signed-in user. The empty
  // text depends on this list, so it can appear even when membersList has entries.
  const offered = membersList.filter(({ memberId, memberName }) => memberName !== '' && memberId !== userId);
  // Compares ids, not objects, so a pick still counts after the candidates are rebuilt as new
  // objects.
  const isSelected = ({ memberId }: ChannelCandidate) => selectedMembers.some((one) => one.memberId === memberId);
  // With A and B selected, tapping A passes on [B], and tapping C passes on [A, B, C]. The old
  // array is left unchanged.
  const handleSelect = (member: ChannelCandidate) =>
    setSelectedMembers(
      isSelected(member) ? selectedMembers.filter(({ memberId }) => memberId !== member.memberId) : [...selectedMembers, member],
    );
  // A failed request takes the place of the empty text, since nobody listed then does not mean
  // nobody is there. The button also appears below any people still listed.
  return (
    <View>
      {offered.map((member) => (
        <TeamMembersCard key={member.memberId} member={member} added={isSelected(member)} onPress={() => handleSelect(member)} />
      ))}
      {offered.length === 0 && !team.failed && empty}
      {team.failed && <Button kind="text" label="The team could not be loaded. Try again" onPress={() => void team.reload()} />}
    </View>
  );
}

type CardProps = { member: ChannelCandidate; added: boolean; onPress: () => void };

const TeamMembersCard = ({ member: { memberName }, added, onPress }: CardProps) => (
  <Pressable accessibilityRole="checkbox" aria-checked={added} accessibilityLabel={memberName} style={styles.row} onPress={onPress}>
    <Text numberOfLines={scaledLines(1)} style={styles.name}>
      {memberName}
    </Text>
    <Text style={[styles.pill, added && styles.added]}>{added ? 'Added' : 'Add'}</Text>
  </Pressable>
);

/**
 * The added pill keeps its border width and only makes the colour transparent, so the border takes
 * up the same room in both states.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: 48, borderBottomWidth: 1, borderColor: colors.line },
  name: { ...type.body, flex: 1 },
  pill: {
    ...type.label,
    minWidth: 64,
    paddingHorizontal: space.m,
    paddingVertical: space.xs,
    borderWidth: 1,
    borderColor: colors.primary,
    borderRadius: radius.pill,
    textAlign: 'center',
    color: colors.primary,
  },
  added: { borderColor: 'transparent', color: colors.textSoft },
});
