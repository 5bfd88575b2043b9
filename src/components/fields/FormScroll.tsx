import { type ComponentRef, type ReactNode, type RefObject, useEffect, useRef } from 'react';
import { type LayoutChangeEvent, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { focusedField } from '@/platform/focusedField';
import { space } from '@/theme';
import { type Form, FormContext, noForm, ScrollContext } from './form';

type Props = {
  children: ReactNode;
  /** The form from `useForm`. When its check finds missing fields, the area scrolls to the first one. */
  form?: Form;
  /** Suggestions are open under the focused field. The field then scrolls to the top, and the user can't scroll the form. */
  listOpen?: boolean;
  /** The view with the cursor, for editors that aren't plain text fields. */
  focusedEditor?: RefObject<ComponentRef<typeof View> | null>;
  /** The number of entries at the end of the form. When it grows, the form scrolls to the new entry. */
  entries?: number;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
};

// The distance kept above a field that the form scrolls to, so that a message near the top of the screen doesn't cover it.
const MARGIN_ABOVE_FIELD = 2 * space.xxl;

/** A form's scrolling area. When the keyboard makes it smaller, the focused field is scrolled into view. */
export function FormScroll({ children, form = noForm, listOpen = false, focusedEditor, entries = 0, style, contentStyle }: Props) {
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  const content = useRef<ComponentRef<typeof View>>(null);
  const offset = useRef(0);
  const area = useRef(0);
  const awaited = useRef<ComponentRef<typeof View>>(null);
  const seen = useRef(entries);
  const { marked } = form;

  const scrollTo = (place: ComponentRef<typeof View>) => {
    // Before the first layout the area's height is 0, and every field would count as out of view. `reveal` then scrolls to
    // the field after the layout.
    awaited.current = area.current > 0 ? null : place;
    if (awaited.current || !content.current) return;
    place.measureLayout(content.current, (_x, y, _width, height) => {
      const inSight = y >= offset.current && y + height <= offset.current + area.current;
      if (!inSight) scroll.current?.scrollTo({ y: Math.max(0, y - MARGIN_ABOVE_FIELD) });
    });
  };

  const reveal = ({ nativeEvent }: LayoutChangeEvent) => {
    const { height } = nativeEvent.layout;
    area.current = height;
    if (awaited.current) scrollTo(awaited.current);
    const field = focusedField() ?? focusedEditor?.current;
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
            scroll.current?.scrollTo({ y: Math.max(0, y - MARGIN_ABOVE_FIELD) });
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
  // Lets a short form fill the whole area.
  fill: { flexGrow: 1 },
  content: { padding: space.l, gap: space.m },
});
