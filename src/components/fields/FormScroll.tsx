import { type ComponentRef, type ReactNode, type RefObject, useEffect, useRef } from 'react';
import { type LayoutChangeEvent, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { focusedField } from '@/platform/focusedField';
import { space } from '@/theme';
import { type Form, FormContext, noForm, ScrollContext } from './form';

type Props = {
  children: ReactNode;
  /** Of `useForm`: scrolls to what is missing. */
  form?: Form;
  /** A list hangs under the field being typed in: the field goes to the top, and nothing else scrolls. */
  listOpen?: boolean;
  /** Where the cursor is while it is in no plain text field. */
  typingIn?: RefObject<ComponentRef<typeof View> | null>;
  /** How many entries the form ends with: a new one comes into sight. */
  entries?: number;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
};

// A message near the top of the screen leaves the field in sight.
const ABOVE = 2 * space.xxl;

/** A form's scrolling area. When the keyboard makes it smaller, the field being typed in comes into sight. */
export function FormScroll({ children, form = noForm, listOpen = false, typingIn, entries = 0, style, contentStyle }: Props) {
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  const content = useRef<ComponentRef<typeof View>>(null);
  const offset = useRef(0);
  const area = useRef(0);
  const awaited = useRef<ComponentRef<typeof View>>(null);
  const seen = useRef(entries);
  const { marked } = form;

  const scrollTo = (place: ComponentRef<typeof View>) => {
    // Measured before the area has its height, everything would be out of sight.
    awaited.current = area.current > 0 ? null : place;
    if (awaited.current || !content.current) return;
    place.measureLayout(content.current, (_x, y, _width, height) => {
      const inSight = y >= offset.current && y + height <= offset.current + area.current;
      if (!inSight) scroll.current?.scrollTo({ y: Math.max(0, y - ABOVE) });
    });
  };

  const reveal = ({ nativeEvent }: LayoutChangeEvent) => {
    const { height } = nativeEvent.layout;
    area.current = height;
    if (awaited.current) scrollTo(awaited.current);
    const field = focusedField() ?? typingIn?.current;
    if (!field || !content.current) return;
    field.measureLayout(content.current, (_x, y, _width, fieldHeight) => {
      const end = y + fieldHeight + space.xl;
      if (y < offset.current || end > offset.current + height) scroll.current?.scrollTo({ y: Math.max(0, end - height) });
    });
  };

  const revealNew = () => {
    if (entries > seen.current) scroll.current?.scrollToEnd();
    seen.current = entries;
  };

  useEffect(() => {
    if (!listOpen || !content.current) return;
    focusedField()?.measureLayout(content.current, (_x, y) => {
      scroll.current?.scrollTo({ y: Math.max(0, y - space.m), animated: false });
    });
  }, [listOpen]);

  useEffect(
    () =>
      marked.subscribe(() => {
        let first = Infinity;
        for (const { place } of marked.get()) {
          place.current?.measureLayout(content.current!, (_x, y) => {
            if (y >= first) return;
            first = y;
            scroll.current?.scrollTo({ y: Math.max(0, y - ABOVE) });
          });
        }
      }),
    [marked],
  );

  return (
    <ScrollView
      ref={scroll}
      scrollEnabled={!listOpen}
      style={style}
      contentContainerStyle={styles.fill}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={32}
      onLayout={reveal}
      onContentSizeChange={revealNew}
      onScroll={({ nativeEvent }) => {
        offset.current = nativeEvent.contentOffset.y;
      }}
    >
      <View ref={content} style={[styles.content, contentStyle]}>
        <FormContext value={form}>
          <ScrollContext value={scrollTo}>{children}</ScrollContext>
        </FormContext>
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // Lets a short form spread over the whole area.
  fill: { flexGrow: 1 },
  content: { padding: space.l, gap: space.m },
});
