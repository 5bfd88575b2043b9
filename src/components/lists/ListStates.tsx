import { type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { accent } from '@/components/accent';
import { Button } from '@/components/buttons/Button';
import { Icon, type IconName } from '@/components/Icon';
import type { Loaded } from '@/services/loading';
import { after } from '@/services/timing';
import { colors, radius, space, type } from '@/theme';

/** Shows its children to who has waited a moment; a quick answer comes without a flash of them. */
function Waited({ children }: { children: ReactNode }) {
  const [waited, setWaited] = useState(false);
  useEffect(() => after(200, () => setWaited(true)), []);
  return waited && children;
}

/** Stands where rows will be. */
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

/** There are rows, but none that was asked for. */
export const NoneFound = ({ by }: { by: 'search' | 'filter' }) =>
  by === 'search' ? (
    <EmptyState icon="magnify" title="No Search Result" />
  ) : (
    <EmptyState icon="filter-outline" title="Nothing fits the filter" />
  );

type FailedProps = { onRetry: () => void; /** In place of the way to try again, which can't help then. */ refusal?: string };

export function FailedState({ onRetry, refusal }: FailedProps) {
  if (refusal) return <EmptyState icon="lock-outline" title={refusal} />;
  return (
    <EmptyState icon="cloud-off-outline" title="This could not be loaded">
      <Button kind="outlined" label="Try again" onPress={onRetry} />
    </EmptyState>
  );
}

type NotLoadedProps = { of: Pick<Loaded<unknown>, 'failed' | 'refusal' | 'reload'> };

/** In the place of what isn't there: it is on its way, or could not be loaded. */
export const NotLoaded = ({ of: { failed, refusal, reload } }: NotLoadedProps) =>
  failed ? <FailedState refusal={refusal} onRetry={() => void reload()} /> : <LoadingSpinner />;

/** In a menu without rows, which has room for a few words only. */
export const whyEmpty = ({ data, failed }: Pick<Loaded<unknown>, 'data' | 'failed'>, none: string) =>
  data ? none : failed ? 'This could not be loaded' : 'Loading …';

const styles = StyleSheet.create({
  // A bar below keeps its place.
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
