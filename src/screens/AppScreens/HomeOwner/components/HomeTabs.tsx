import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { fillRow, wrapIfLargeText } from '@/components/textScale';
import type { HomeOwnerRoutes } from '@/navigation/routes';
import { colors, fonts, radius, space, type } from '@/theme';
import { chats, firm, type HomeOwnerChat, quotation, quotationTotal, update, welcome } from '../samples';
import { useOpen } from '../useOpen';
import { chatInitials } from './initials';
import { Count, Gradient, ink, Pill } from './kit';
import { PortalScroll } from './PortalPage';

export const Overview = () => (
  <PortalScroll gap={space.m}>
    <View>
      <Text accessibilityRole="header" style={styles.greeting}>
        Hi User!
      </Text>
      <Text style={styles.soft}>{welcome}</Text>
    </View>
    <View style={styles.head}>
      <Text accessibilityRole="header" style={[type.heading, fillRow()]}>
        Basic Quotation
      </Text>
      <Pill label="View this quotation " />
    </View>
    <Gradient faint style={styles.card}>
      {quotation.map(({ color, category, amount }) => (
        <View key={category} style={styles.row}>
          <View style={[styles.square, { backgroundColor: color }]} />
          <Text style={[type.body, styles.fill]}>{category}</Text>
          <Text style={type.label}>{amount}</Text>
        </View>
      ))}
      <View style={[styles.row, styles.total]}>
        <Text style={[type.label, styles.fill]}>Total</Text>
        <Text style={type.label}>{quotationTotal}</Text>
      </View>
    </Gradient>
    <Text accessibilityRole="header" style={type.heading}>
      Latest Update
    </Text>
    <View>
      {Array.from({ length: 4 }, (_, at) => (
        <HomeOwnerMessageCard key={at} />
      ))}
    </View>
  </PortalScroll>
);

const HomeOwnerMessageCard = () => (
  <View style={styles.message}>
    <View style={styles.tenth}>
      <Icon name="message-text-outline" size={20} color={ink} />
    </View>
    <View style={styles.words}>
      <Text style={styles.soft}>
        <Text style={styles.strong}>{firm.name}</Text>
        {' has sent you new message on '}
        <Text style={styles.strong}>General Discussion</Text>
      </Text>
      <Text style={styles.quote}>{update}</Text>
    </View>
    <Text style={[type.small, styles.ago]}>2h ago</Text>
  </View>
);

export const ChatsHome = () => (
  <PortalScroll>
    {chats.map((chat) => (
      <ChatsCard key={chat.title} chat={chat} />
    ))}
  </PortalScroll>
);

function ChatsCard({ chat: { title, text, createdAt } }: { chat: HomeOwnerChat }) {
  const open = useOpen();
  return (
    <Pressable accessibilityRole="button" style={styles.chat} onPress={() => open('SingleChat')}>
      <View style={styles.fifth}>
        <View style={styles.badge}>
          <Text style={styles.initials}>{chatInitials(title)}</Text>
        </View>
      </View>
      <View style={styles.fill}>
        <View style={styles.row}>
          <Text numberOfLines={1} style={styles.grow}>
            {title}
          </Text>
          <Text style={type.small}>{createdAt}</Text>
        </View>
        <View style={styles.row}>
          <Text numberOfLines={2} style={[styles.soft, styles.fill]}>
            {text}
          </Text>
          <Count />
        </View>
      </View>
    </Pressable>
  );
}

const folders: { label: string; icon: IconName; opens: keyof HomeOwnerRoutes }[] = [
  { label: 'Files', icon: 'folder-outline', opens: 'FilesAndMedia' },
  { label: 'MOM', icon: 'clipboard-text-outline', opens: 'MOM' },
  { label: 'Timelines', icon: 'chart-timeline', opens: 'SingleTimeline' },
];

export function Folders() {
  const open = useOpen();
  return (
    <PortalScroll>
      {folders.map(({ label, icon, opens }) => (
        <Pressable key={label} accessibilityRole="button" style={styles.folder} onPress={() => open(opens)}>
          <Icon name={icon} size={32} color={ink} />
          <Text style={[type.title, styles.fill]}>{label}</Text>
          <Count />
        </Pressable>
      ))}
    </PortalScroll>
  );
}

const line = { borderBottomWidth: 1, borderBottomColor: colors.line } as const;

const styles = StyleSheet.create({
  greeting: { ...type.title, fontFamily: fonts.bold },
  soft: { ...type.body, color: colors.textSoft },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s, ...wrapIfLargeText() },
  fill: { flex: 1 },
  grow: { ...type.heading, flex: 1 },
  card: { gap: space.m, padding: space.l, borderRadius: radius.sheet },
  square: { width: 12, height: 12, borderRadius: 2 },
  total: { paddingTop: space.m, borderTopWidth: 1, borderTopColor: colors.lightGrey },
  message: { ...line, flexDirection: 'row', paddingVertical: space.m, backgroundColor: colors.quiet },
  tenth: { width: '10%', alignItems: 'center' },
  words: { width: '75%', gap: space.s },
  strong: { fontFamily: fonts.bold },
  quote: { ...type.body, overflow: 'hidden', padding: space.m, borderRadius: radius.card, backgroundColor: colors.white },
  ago: { flex: 1, textAlign: 'center' },
  chat: { ...line, flexDirection: 'row', alignItems: 'center', paddingVertical: space.m },
  fifth: { width: '20%' },
  badge: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center', borderRadius: 24, backgroundColor: '#2B3A55' },
  initials: { ...type.heading, color: colors.white },
  folder: { ...line, flexDirection: 'row', alignItems: 'center', gap: space.l, minHeight: 72 },
});
