import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { PersonBadge } from '@/components/PersonBadge';
import { scaledLines } from '@/components/textScale';
import type { MemberProfile } from '@/domain/projects/requests';
import { initialsOf } from '@/services/names';
import { colors, space, touch, type } from '@/theme';

// Background colours for initials, each with a text colour that stands out on it.
const circles = [
  ['#9747FF', colors.white],
  ['#F9A03F', colors.onSelected],
  ['#92D45E', colors.onSelected],
  ['#5B81F3', colors.onSelected],
] as const;

const Circle = ({ name, color: [color, ink], size }: { name: string; color: (typeof circles)[number]; size?: number }) => (
  <PersonBadge letters={initialsOf(name)} color={color} ink={ink} size={size} />
);

/** The initials of the first four members, and how many more there are. */
export function MemberBadges({ members, onPress }: { members: MemberProfile[]; onPress: () => void }) {
  const more = members.length - circles.length;
  return (
    <Pressable accessibilityRole="button" accessibilityLabel="Show all members" style={styles.badges} onPress={onPress}>
      {circles.slice(0, members.length).map((color, at) => (
        <View key={members[at]._id} style={at > 0 && styles.overlapping}>
          <Circle name={members[at].fullName} color={color} />
        </View>
      ))}
      {more > 0 && <Text style={type.label}>{` +${more}`}</Text>}
    </Pressable>
  );
}

export function TeamMember({ fullName }: MemberProfile) {
  const [color] = useState(() => circles[Math.floor(Math.random() * circles.length)]);
  return (
    <View style={styles.row}>
      <Circle name={fullName} color={color} size={40} />
      <Text numberOfLines={scaledLines(1)} style={styles.name}>
        {fullName}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badges: { flexDirection: 'row', alignItems: 'center', minHeight: touch },
  overlapping: { marginLeft: -space.xs },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: 56 },
  name: { ...type.body, flex: 1 },
});
