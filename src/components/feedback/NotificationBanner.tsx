import { useEffect } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { afterReading } from '@/services/timing';
import { colors, radius, space, type } from '@/theme';
import { createQueue } from './queue';
import { useIsTopTaken } from './snackbar';

type Message = { title: string; body: string };

const messages = createQueue<Message>();

export const showBanner = messages.add;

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
