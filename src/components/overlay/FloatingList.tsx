import { type ComponentRef, type ReactNode, useRef, useState } from 'react';
import {
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  View,
  type ViewStyle,
} from 'react-native';
import { colors, radius, space, touch, type } from '@/theme';
import { Overlay } from './Overlay';

type Props<Row> = {
  rows: readonly Row[];
  onPick: (row: Row, at: number) => void;
  /** A row's text: drawn unless `drawRow` is given, and what the search looks in. */
  text: (row: Row) => string;
  /** The button's content, inside one pressable area of `buttonStyle`. */
  button: (open: boolean) => ReactNode;
  buttonLabel?: string;
  buttonStyle?: StyleProp<ViewStyle>;
  drawRow?: (row: Row, at: number, selected: boolean) => ReactNode;
  isSelected?: (row: Row, at: number) => boolean;
  isDisabled?: (row: Row, at: number) => boolean;
  search?: boolean;
  /** The list hangs at this edge of the screen instead of the button's left edge. */
  edge?: 'left' | 'right';
  /** The list's width; the button's own without it. */
  width?: number;
  backdrop?: string;
  listStyle?: StyleProp<ViewStyle>;
  rowStyle?: StyleProp<ViewStyle>;
  showsIndicator?: boolean;
  disabled?: boolean;
  emptyText?: string;
};

type Place = { x: number; y: number; width: number; height: number };

/** A button and the list that it opens, hung on the button. */
export function FloatingList<Row>(props: Props<Row>) {
  const { rows, onPick, text, button, buttonLabel, buttonStyle, drawRow, isSelected, isDisabled, search, edge } = props;
  const buttonRef = useRef<ComponentRef<typeof View>>(null);
  const [place, setPlace] = useState<Place>();
  const [typed, setTyped] = useState('');
  const open = () =>
    buttonRef.current?.measureInWindow((x, y, width, height) => {
      setTyped('');
      setPlace({ x, y, width, height });
    });
  const close = () => setPlace(undefined);
  const shown = rows.map((row, at) => ({ row, at })).filter(({ row }) => text(row).toLowerCase().includes(typed.toLowerCase()));

  return (
    <>
      <Pressable
        ref={buttonRef}
        accessibilityRole="button"
        accessibilityLabel={buttonLabel}
        disabled={props.disabled}
        style={buttonStyle}
        onPress={open}
      >
        {button(place !== undefined)}
      </Pressable>
      <Overlay visible={place !== undefined} onDismiss={close}>
        <Pressable
          testID="backdrop"
          style={[StyleSheet.absoluteFill, { backgroundColor: props.backdrop ?? 'rgba(0,0,0,0.3)' }]}
          onPress={close}
        />
        {place && (
          <View
            style={[
              styles.list,
              { top: place.y + place.height, width: props.width ?? place.width },
              edge ? { [edge]: space.s } : { left: place.x },
              props.listStyle,
            ]}
          >
            {search && <TextInput placeholder="Search Here" value={typed} onChangeText={setTyped} style={styles.search} />}
            <ScrollView keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={props.showsIndicator ?? true}>
              {shown.map(({ row, at }) => (
                <Pressable
                  key={at}
                  accessibilityRole="button"
                  disabled={isDisabled?.(row, at)}
                  style={[styles.row, props.rowStyle, isDisabled?.(row, at) && styles.disabled]}
                  onPress={() => {
                    close();
                    onPick(row, at);
                  }}
                >
                  {drawRow ? drawRow(row, at, isSelected?.(row, at) ?? false) : <Text style={type.body}>{text(row)}</Text>}
                </Pressable>
              ))}
            </ScrollView>
          </View>
        )}
      </Overlay>
    </>
  );
}

const styles = StyleSheet.create({
  list: {
    position: 'absolute',
    maxHeight: 300,
    borderRadius: radius.card,
    backgroundColor: colors.white,
    overflow: 'hidden',
  },
  search: { minHeight: touch, paddingHorizontal: space.m },
  row: { minHeight: touch, justifyContent: 'center', paddingHorizontal: space.m },
  disabled: { opacity: 0.5 },
});
