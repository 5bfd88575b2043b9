import { useEffect, useEffectEvent } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { CheckPicture } from '@/components/CheckPicture';
import { Sheet, type useSheet } from '@/components/overlay/Sheet';
import { useLater } from '@/services/timing';
import { space, type } from '@/theme';

type Props = {
  sheetRef: ReturnType<typeof useSheet>;
  /** `next` follows the closing. */
  isFunction?: boolean;
  next?: () => void;
  lines?: readonly string[];
  /** How long the sheet stays open. */
  duration?: number;
  /** From the closing to `next`. */
  delay?: number;
  style?: StyleProp<ViewStyle>;
};

/** Says that something succeeded, closes itself and takes the next step; all that ends with its screen. */
export function SuccessSheet({ sheetRef, isFunction, next, lines = ['Success'], duration = 2000, delay = 500, style }: Props) {
  // The timers stand here, not in the content: closing the sheet early doesn't lose the next step.
  const later = useLater();
  const opened = () => {
    later(duration, () => {
      sheetRef.close();
      if (isFunction) later(delay, () => next?.());
    });
  };
  return (
    <Sheet control={sheetRef} height={265} style={style}>
      <Content lines={lines} onOpened={opened} />
    </Sheet>
  );
}

function Content({ lines, onOpened }: { lines: readonly string[]; onOpened: () => void }) {
  const opened = useEffectEvent(onOpened);
  useEffect(() => opened(), []);
  return (
    <View style={styles.content} accessibilityLiveRegion="polite">
      <CheckPicture />
      <View>
        {lines.map((line) => (
          <Text key={line} style={styles.line}>
            {line}
          </Text>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, padding: space.l },
  line: { ...type.heading, textAlign: 'center' },
});
