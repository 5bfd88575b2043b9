import { useEffect } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { afterReading } from '@/services/timing';
import { colors, radius, space, type } from '@/theme';
import { createQueue } from './queue';
import { useIsTopTaken } from './snackbar';

type Message = { title: string; body: string };

const messages = createQueue<Message>();

/** When each text was shown last. */
const shownAt = new Map<string, number>();
const SHOWN_AGAIN = 60_000;

/**
 * Shows a message, unless an equal one came within the last minute: in a busy chat each new message brings the same text, and
 * the banner would always cover the header.
 */
export function showBanner(message: Message) {
  const text = `${message.title}\n${message.body}`;
  const now = Date.now();
  if (now - (shownAt.get(text) ?? 0) < SHOWN_AGAIN) return;
  shownAt.set(text, now);
  messages.add(message);
}

const TIME = 6000;
// Several messages in a row would cover the header, with its back button, for too long.
const TIME_IF_OTHERS_WAIT = 2000;

const time = () => (messages.items().length > 1 ? TIME_IF_OTHERS_WAIT : TIME);

/** Shows notifications inside the app when the browser doesn't allow them. */
export function NotificationBanner() {
  const first = messages.useFirst();
  // The banner would cover an error message at the top, so it waits.
  const message = useIsTopTaken() ? undefined : first;
  useEffect(() => (message ? afterReading(time(), messages.next) : undefined), [message]);
  if (!message) return null;
  return (
    <View pointerEvents="box-none" style={styles.place}>
      <Pressable role="alert" accessibilityLiveRegion="polite" style={styles.card} onPress={messages.next}>
        <View style={styles.picture}>
          <Icon name="bell-outline" size={20} color={colors.primary} />
        </View>
        <View style={styles.texts}>
          <Text numberOfLines={1} style={type.label}>
            {message.title}
          </Text>
          <Text numberOfLines={3} style={styles.body}>
            {message.body}
          </Text>
        </View>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', top: space.s, left: space.s, right: space.s },
  card: {
    flexDirection: 'row',
    gap: space.m,
    padding: space.m,
    borderRadius: radius.sheet,
    backgroundColor: colors.white,
    boxShadow: '0 4px 16px rgba(29,25,43,0.24)',
  },
  picture: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.selected,
  },
  texts: { flex: 1 },
  body: { ...type.body, color: colors.textSoft },
});
