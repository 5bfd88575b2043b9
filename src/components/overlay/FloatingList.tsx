import Fontisto from '@expo/vector-icons/Fontisto';
import { type ComponentRef, type ReactNode, useDeferredValue, useRef, useState } from 'react';
import { Animated, Pressable, ScrollView, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { SearchField } from '@/components/fields/SearchField';
import { Icon } from '@/components/Icon';
import { textScale } from '@/components/textScale';
import { containsText } from '@/services/textFilter';
import { colors, radius, shadow, space, type } from '@/theme';
import { Backdrop } from './Backdrop';
import { useEntrance } from './entrance';
import { Overlay } from './Overlay';
import { type Box, placeList, type Size } from './placement';

type ListProps<Row> = {
  rows: readonly Row[];
  onPick: (row: Row, at: number) => void;
  /** A row's text: drawn unless `drawRow` is given, and what the search looks in. */
  text: (row: Row) => string;
  /** Draws a row's content instead of its text. */
  drawRow?: (row: Row, selected: boolean) => ReactNode;
  isSelected?: (row: Row, at: number) => boolean;
  isDisabled?: (row: Row, at: number) => boolean;
  /** Rows are ticked by `isSelected`; the list stays until somebody leaves it. */
  several?: boolean;
  /** The list has closed, whether something was picked or not. */
  onClosed?: () => void;
  /** The list begins with a search field. */
  search?: boolean;
  placeholder?: string;
  /** The list's greatest height. */
  height?: number;
  /** The list hangs at this edge of the screen instead of the button's left end. */
  edge?: 'left' | 'right';
  /** The list hangs at the button's side instead of under it. */
  beside?: boolean;
  /** The list's width. Without it: the button's own, or the rows' where the list hangs elsewhere. */
  width?: number;
  backdrop?: string;
  listStyle?: StyleProp<ViewStyle>;
  rowStyle?: StyleProp<ViewStyle>;
  showsIndicator?: boolean;
  emptyText?: string;
};

export type FloatingListProps<Row> = ListProps<Row> & {
  /** The button's content, inside one pressable area of `buttonStyle`. */
  button: (open: boolean) => ReactNode;
  /** Needed where the button shows no text. */
  buttonLabel?: string;
  buttonStyle?: StyleProp<ViewStyle>;
  disabled?: boolean;
  /** The list opens: time to load again what could not be loaded. */
  onOpen?: () => void;
};

type NativeView = ComponentRef<typeof View>;

/** A button and the list that it opens. */
export function FloatingList<Row>({ button, buttonLabel, buttonStyle, disabled, onOpen, onClosed, ...list }: FloatingListProps<Row>) {
  const area = useRef<NativeView>(null);
  const [open, setOpen] = useState(false);
  const close = () => {
    setOpen(false);
    onClosed?.();
  };
  return (
    <>
      <Pressable
        ref={area}
        accessibilityRole="button"
        accessibilityLabel={buttonLabel}
        aria-expanded={open}
        disabled={disabled}
        style={buttonStyle}
        onPress={() => {
          setOpen(true);
          onOpen?.();
        }}
      >
        {button(open)}
      </Pressable>
      <Overlay visible={open} onDismiss={close}>
        <List {...list} measureButton={(found) => area.current?.measureInWindow(found)} onClose={close} />
      </Overlay>
    </>
  );
}

type Measure = (found: (x: number, y: number, width: number, height: number) => void) => void;

const ROW_HEIGHT = 48;
// More than any screen shows at once.
const IN_SIGHT = 30;

type OpenListProps<Row> = Omit<ListProps<Row>, 'onClosed'> & { measureButton: Measure; onClose: () => void };

function List<Row>(props: OpenListProps<Row>) {
  const { rows, onPick, text, drawRow, isSelected, isDisabled, search = false, onClose, measureButton } = props;
  const { edge, beside, emptyText = 'Nothing found', several = false, placeholder = 'Search Here' } = props;
  const width = props.width && props.width * Math.min(textScale(), 1.7);
  const page = useRef<NativeView>(null);
  const [room, setRoom] = useState<{ button: Box; page: Size }>();
  const [typed, setTyped] = useState('');
  const shown = useEntrance();

  const measure = () =>
    page.current?.measureInWindow((left, top, pageWidth, pageHeight) =>
      measureButton((x, y, buttonWidth, buttonHeight) =>
        setRoom({
          button: { x: x - left, y: y - top, width: buttonWidth, height: buttonHeight },
          page: { width: pageWidth, height: pageHeight },
        }),
      ),
    );

  const found = rows.map((row, at) => ({ row, at })).filter(({ row }) => containsText(text(row), typed.trim()));
  // Of a long list the rows out of sight follow a moment later.
  const drawn = useDeferredValue(found.length, IN_SIGHT);
  const height = (rows.length + (search ? 1 : 0)) * ROW_HEIGHT;
  const free = room && placeList(room.button, room.page, { height, width, edge, beside });
  const place = free && { ...free, maxHeight: Math.min(free.maxHeight, props.height ?? Infinity) };
  // A search that finds less must not move its own field.
  const steady = search && place ? { minHeight: Math.min(height, place.maxHeight) } : undefined;

  return (
    <View ref={page} style={styles.page} onLayout={measure}>
      <Backdrop label="Close menu" color={props.backdrop} opacity={shown} onPress={onClose} />
      <Animated.View style={[styles.list, !width && styles.roomy, place ?? styles.unplaced, steady, { opacity: shown }, props.listStyle]}>
        {search && (
          <View style={styles.search}>
            <Fontisto name="search" size={16} color={colors.textSoft} />
            <SearchField placeholder={placeholder} value={typed} onChangeText={setTyped} style={styles.typed} />
          </View>
        )}
        <ScrollView keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={props.showsIndicator ?? true}>
          {found.slice(0, drawn).map(({ row, at }) => {
            const selected = isSelected?.(row, at) ?? false;
            const disabled = isDisabled?.(row, at) ?? false;
            return (
              <Pressable
                key={at}
                accessibilityRole={several ? 'checkbox' : isSelected ? 'radio' : 'button'}
                accessibilityLabel={several ? text(row) : undefined}
                aria-checked={isSelected && selected}
                disabled={disabled}
                style={({ pressed }) => [
                  styles.row,
                  several && styles.ticked,
                  (selected || pressed) && styles.selected,
                  disabled && styles.disabled,
                  props.rowStyle,
                ]}
                onPress={() => {
                  if (!several) onClose();
                  onPick(row, at);
                }}
              >
                {several && (
                  <Icon
                    name={selected ? 'checkbox-marked' : 'checkbox-blank-outline'}
                    color={selected ? colors.primary : colors.textSoft}
                  />
                )}
                {drawRow?.(row, selected) ?? (
                  <Text numberOfLines={1} style={type.body}>
                    {text(row)}
                  </Text>
                )}
              </Pressable>
            );
          })}
          {found.length === 0 && <Text style={styles.empty}>{emptyText}</Text>}
        </ScrollView>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  list: {
    position: 'absolute',
    maxWidth: '95%',
    borderRadius: radius.card,
    backgroundColor: colors.white,
    boxShadow: shadow,
    overflow: 'hidden',
  },
  roomy: { minWidth: 120 },
  // Until the button is measured the list stands out of sight.
  unplaced: { top: '100%' },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: ROW_HEIGHT,
    paddingHorizontal: space.m,
    borderBottomWidth: 1,
    borderColor: colors.line,
  },
  typed: { flex: 1, paddingHorizontal: 0, borderWidth: 0, backgroundColor: 'transparent' },
  row: { minHeight: ROW_HEIGHT, justifyContent: 'center', paddingHorizontal: space.l },
  ticked: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-start', gap: space.s },
  selected: { backgroundColor: colors.selected },
  disabled: { opacity: 0.5 },
  empty: { ...type.body, color: colors.textSoft, textAlign: 'center', padding: space.l },
});
