import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { MemberProfile } from '@/domain/projects/requests';
import { initialsOf } from '@/services/names';
import { colors, fonts, space, touch, type } from '@/theme';

// Each with the ink that stands out on it.
const circles = [
  ['#9747FF', colors.white],
  ['#F9A03F', colors.onSelected],
  ['#92D45E', colors.onSelected],
  ['#5B81F3', colors.onSelected],
] as const;

function Circle({ name, color: [background, ink], size }: { name: string; color: (typeof circles)[number]; size: number }) {
  const initials = initialsOf(name);
  // Four and more letters fit only when they are smaller.
  const fontSize = Math.min(12, (size * 1.2) / initials.length);
  return (
    <View style={[styles.circle, { width: size, height: size, borderRadius: size / 2, backgroundColor: background }]}>
      <Text numberOfLines={1} style={[styles.initials, { color: ink, fontSize }]}>
        {initials}
      </Text>
    </View>
  );
}

/** The first four, and how many more there are. */
export function MemberBadges({ members, onPress }: { members: MemberProfile[]; onPress: () => void }) {
  const more = members.length - circles.length;
  return (
    <Pressable accessibilityRole="button" accessibilityLabel="Show all members" style={styles.badges} onPress={onPress}>
      {circles.slice(0, members.length).map((color, at) => (
        <View key={members[at]._id} style={at > 0 && styles.overlapping}>
          <Circle name={members[at].fullName} color={color} size={32} />
        </View>
      ))}
      {more > 0 && <Text style={type.label}>{` +${more}`}</Text>}
    </Pressable>
  );
}

export function MemberRow({ fullName }: MemberProfile) {
  const [color] = useState(() => circles[Math.floor(Math.random() * circles.length)]);
  return (
    <View style={styles.row}>
      <Circle name={fullName} color={color} size={40} />
      <Text numberOfLines={1} style={styles.name}>
        {fullName}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badges: { flexDirection: 'row', alignItems: 'center', minHeight: touch },
  overlapping: { marginLeft: -space.xs },
  circle: { alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderColor: colors.white },
  initials: { fontFamily: fonts.medium },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: 56 },
  name: { ...type.body, flex: 1 },
});
