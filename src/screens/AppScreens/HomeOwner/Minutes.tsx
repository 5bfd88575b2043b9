import { type ReactNode, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { SearchField } from '@/components/fields/SearchField';
import { Icon } from '@/components/Icon';
import { colors, radius, space, type } from '@/theme';
import { Gradient, ink, PortalScreen } from './components/kit';
import { type HomeOwnerMinutes, minutes } from './samples';
import { useOpen } from './useOpen';

const Page = ({ title, children }: { title: string; children: ReactNode }) => (
  <PortalScreen title={title}>
    <SearchField placeholder="Search" right="magnify" style={styles.search} />
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
      {children}
    </ScrollView>
  </PortalScreen>
);

export function HomeOwnerMomHome() {
  const [entries] = useState(minutes);
  return (
    <Page title="Minutes of Meetingss">
      {entries.map((entry) => (
        <MomCard key={entry.index} data={entry} />
      ))}
      <View style={styles.end} />
    </Page>
  );
}

function MomCard({ data: { title, desc, date, new: isNew } }: { data: HomeOwnerMinutes }) {
  const open = useOpen();
  const Ground = isNew ? Gradient : View;
  return (
    <Pressable accessibilityRole="button" style={({ pressed }) => [styles.card, pressed && styles.pressed]} onPress={() => open('SingleMOM')}>
      <Ground {...(isNew && { faint: true })} style={styles.inside}>
        <View style={styles.row}>
          <Text style={[type.label, styles.fill]}>{title}</Text>
          <Gradient faint style={styles.tag}>
            <Text style={[type.small, styles.ink]}>#Layout</Text>
          </Gradient>
          <Icon name="share-variant-outline" size={20} color={ink} />
        </View>
        <Text numberOfLines={4} style={styles.soft}>
          {desc}
        </Text>
        <Text style={type.small}>{date}</Text>
      </Ground>
    </Pressable>
  );
}

export const Mom = () => (
  <Page title="Minutes of Meetings">
    <Text accessibilityRole="header" style={type.heading}>
      Discussed layouts for the furniture
    </Text>
    <View style={[styles.row, styles.divided]}>
      <Text style={type.body}>28 July 2022</Text>
      <Icon name="video-outline" size={20} />
      <Text style={[type.body, styles.fill]}>Video call</Text>
      <Text style={type.body}>Layout</Text>
    </View>
    <View style={styles.divided}>
      <Text style={styles.soft}>Share with</Text>
      <Text style={type.body}>rohan@clients.example</Text>
      <Text style={type.body}>lakshmi@clients.example</Text>
    </View>
  </Page>
);

const styles = StyleSheet.create({
  search: { marginHorizontal: space.l, marginVertical: space.s, borderColor: colors.lightGrey, borderRadius: radius.pill },
  content: { gap: space.m, padding: space.l, paddingTop: space.s },
  end: { height: 250 },
  card: { borderWidth: 1, borderColor: colors.lightGrey, borderRadius: radius.card, overflow: 'hidden' },
  pressed: { opacity: 0.6 },
  inside: { gap: space.s, padding: space.m },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  fill: { flex: 1 },
  tag: { paddingHorizontal: space.s, paddingVertical: 2, borderRadius: radius.pill },
  ink: { color: ink },
  soft: { ...type.body, color: colors.textFaint },
  divided: { paddingBottom: space.m, borderBottomWidth: 1, borderBottomColor: colors.line },
});
