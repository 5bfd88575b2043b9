import { useEffect, useEffectEvent, useState } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { CheckPicture } from '@/components/CheckPicture';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { useFocused } from '@/navigation/useFocused';
import { useMoveOn } from '@/navigation/useMoveOn';
import { announce } from '@/platform/announce';
import { afterReading, useLater } from '@/services/timing';
import { space, type } from '@/theme';

type Props = {
  sheetRef: SheetControl;
  /** Calls `next` after the sheet has closed. */
  isFunction?: boolean;
  next?: () => void;
  lines?: readonly string[];
  /** The milliseconds until the sheet closes itself. With `Infinity` it stays until the user closes it. */
  duration?: number;
  /** The milliseconds between the closing and `next`. */
  delay?: number;
  pictureSize?: number;
  style?: StyleProp<ViewStyle>;
  height?: number;
  /** Called as soon as the sheet is gone. */
  onClosed?: () => void;
};

/**
 * Tells the user that something succeeded, then closes itself and calls `next`, even if the user has closed the sheet
 * earlier. While another screen is in front, the sheet stays open. If the user has left its screen for good, `next` isn't
 * called.
 */
export function SuccessSheet({ sheetRef, isFunction, next, duration = 2000, delay = 500, ...look }: Props) {
  const { lines = ['Success'], pictureSize, style, height = 265, onClosed } = look;
  const later = useLater();
  const moveOn = useMoveOn();
  const isInSight = useFocused();
  const [isDue, setIsDue] = useState(false);
  const closeWhenRead = useEffectEvent(() => {
    if (!isDue || !isInSight || duration === Infinity) return undefined;
    return afterReading(duration, () => {
      setIsDue(false);
      sheetRef.close();
      // If closing takes longer than the delay, `next` waits for it.
      if (next && isFunction) later(delay, () => sheetRef.close(() => moveOn(next)));
    });
  });
  useEffect(() => closeWhenRead(), [isDue, isInSight]);
  const begin = () => {
    announce(lines.join(' '));
    setIsDue(true);
  };
  return (
    <Sheet control={sheetRef} height={height} style={style} onOpened={begin} onClosed={onClosed}>
      <View style={styles.content}>
        <CheckPicture size={pictureSize} />
        <View>
          {lines.map((line) => (
            <Text key={line} style={styles.line}>
              {line}
            </Text>
          ))}
        </View>
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, padding: space.l },
  line: { ...type.heading, textAlign: 'center' },
});
