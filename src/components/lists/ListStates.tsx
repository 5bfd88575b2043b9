import { type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { accent } from '@/components/accent';
import { Button } from '@/components/buttons/Button';
import { Icon, type IconName } from '@/components/Icon';
import { useFocused } from '@/navigation/useFocused';
import { announce } from '@/platform/announce';
import type { Loaded } from '@/services/loading';
import { after } from '@/services/timing';
import { colors, radius, space, type } from '@/theme';

/** Renders its children only after 200 ms, so that no spinner flashes up when the answer comes quickly. */
function Waited({ children }: { children: ReactNode }) {
  const [waited, setWaited] = useState(false);
  useEffect(() => after(200, () => setWaited(true)), []);
  return waited && children;
}

/** Shown in place of a list's rows while they load. */
export const LoadingSpinner = () => (
  <View style={styles.spinner} accessibilityLabel="Loading" accessibilityRole="progressbar">
    <Waited>
      <ActivityIndicator size={48} color={accent().ink} />
    </Waited>
  </View>
);

type EmptyProps = { title: string; text?: string; icon?: IconName; children?: ReactNode };

export function EmptyState({ title, text, icon = 'clipboard-text-outline', children }: EmptyProps) {
  return (
    <View style={styles.state}>
      <View style={[styles.picture, { backgroundColor: accent().soft }]}>
        <Icon name={icon} size={40} color={accent().light} />
      </View>
      <Text style={styles.title}>{title}</Text>
      {text !== undefined && <Text style={styles.text}>{text}</Text>}
      {children}
    </View>
  );
}

/** Shown when a search or filter matches none of the existing rows. */
export function NoneFound({ by }: { by: 'search' | 'filter' }) {
  const title = by === 'search' ? 'No Search Result' : 'Nothing fits the filter';
  // A search in a screen's header also empties lists in hidden tabs. Only the visible list tells screen readers about it.
  const isFocused = useFocused();
  useEffect(() => {
    if (isFocused) announce(title);
  }, [isFocused, title]);
  return <EmptyState icon={by === 'search' ? 'magnify' : 'filter-outline'} title={title} />;
}

type FailedProps = {
  onRetry: () => void;
  /** Why the services refuse the data. Replaces "Try again", which couldn't help. */
  refusal?: string;
  /** Drawn below "Try again", such as a button for another way. */
  children?: ReactNode;
};

export function FailedState({ onRetry, refusal, children }: FailedProps) {
  if (refusal) return <EmptyState icon="lock-outline" title={refusal} />;
  return (
    <EmptyState icon="cloud-off-outline" title="This could not be loaded">
      <Button kind="outlined" label="Try again" onPress={onRetry} />
      {children}
    </EmptyState>
  );
}

type NotLoadedProps = { of: Pick<Loaded<unknown>, 'failed' | 'refusal' | 'reload'> };

/** Shown while data is missing: a spinner while it loads, or an error once loading has failed. */
export const NotLoaded = ({ of: { failed, refusal, reload } }: NotLoadedProps) =>
  failed ? <FailedState refusal={refusal} onRetry={() => void reload()} /> : <LoadingSpinner />;

/** Returns a short text for an empty menu: loading, failed, or `none` if there are no rows. */
export const emptyMenuText = ({ data, failed }: Pick<Loaded<unknown>, 'data' | 'failed'>, none: string) =>
  data ? none : failed ? 'This could not be loaded' : 'Loading …';

const styles = StyleSheet.create({
  // Fills the free space, so that a bar below the list doesn't jump when the rows arrive.
  spinner: { flexGrow: 1, justifyContent: 'center', padding: space.m },
  state: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: space.s, padding: space.xxl },
  picture: {
    width: 88,
    height: 88,
    marginBottom: space.s,
    borderRadius: radius.pill,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { ...type.heading, textAlign: 'center' },
  text: { ...type.body, color: colors.textSoft, textAlign: 'center' },
});
