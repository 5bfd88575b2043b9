import Fontisto from '@expo/vector-icons/Fontisto';
import { type ComponentRef, type ReactNode, useDeferredValue, useRef, useState } from 'react';
import { Animated, Pressable, ScrollView, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { SearchField } from '@/components/fields/SearchField';
import { Icon } from '@/components/Icon';
import { scaledLines, textScale } from '@/components/textScale';
import { containsText } from '@/services/textFilter';
import { colors, radius, shadow, space, type } from '@/theme';
import { Backdrop } from './Backdrop';
import { useEntrance } from './entrance';
import { Overlay } from './Overlay';
import { type Box, placeList, type Size } from './placement';

type ListProps<Row> = {
  rows: readonly Row[];
  onPick: (row: Row, at: number) => void;
  /** Returns a row's text. The search looks in it, and the row shows it unless `drawRow` is given. */
  text: (row: Row) => string;
  /** Draws a row's content instead of its text. */
  drawRow?: (row: Row, selected: boolean) => ReactNode;
  isSelected?: (row: Row, at: number) => boolean;
  isDisabled?: (row: Row, at: number) => boolean;
  /** The user can select several rows: each has a checkbox, and the list stays open until the user closes it. */
  several?: boolean;
  /** Called when the list closes, whether the user picked a row or not. */
  onClosed?: () => void;
  /** Shows a search field above the rows. */
  search?: boolean;
  placeholder?: string;
  /** The maximum height of the list. */
  height?: number;
  /** Aligns the list with this edge of the screen instead of the left end of the button. */
  edge?: 'left' | 'right';
  /** Opens the list beside the button instead of below it. */
  beside?: boolean;
  /** The list's width. Default: the button's width; with `edge` or `beside`, the width of the rows. */
  width?: number;
  backdrop?: string;
  listStyle?: StyleProp<ViewStyle>;
  rowStyle?: StyleProp<ViewStyle>;
  showsIndicator?: boolean;
  emptyText?: string;
};

export type FloatingListProps<Row> = ListProps<Row> & {
  /** Draws the button's content. `buttonStyle` is the style of the pressable area around it. */
  button: (open: boolean) => ReactNode;
  /** The button's name for screen readers. Needed if the button shows no text. */
  buttonLabel?: string;
  buttonStyle?: StyleProp<ViewStyle>;
  disabled?: boolean;
  /** Called when the list opens, for example to retry a failed load of the rows. */
  onOpen?: () => void;
};

type NativeView = ComponentRef<typeof View>;

/** A button that opens a list of options. */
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
// More rows than any screen shows at once.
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
  // Render the first rows at once and the others a moment later, so that a long list opens without delay.
  const drawn = useDeferredValue(found.length, IN_SIGHT);
  const height = (rows.length + (search ? 1 : 0)) * ROW_HEIGHT;
  const free = room && placeList(room.button, room.page, { height, width, edge, beside });
  const place = free && { ...free, maxHeight: Math.min(free.maxHeight, props.height ?? Infinity) };
  // The list keeps its height while the user searches: with fewer matches its search field would move.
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
                  <Text numberOfLines={scaledLines(1)} style={styles.text}>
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
  // Keeps the list below the screen until the button's position is measured.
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
  text: { ...type.body, flexShrink: 1 },
  selected: { backgroundColor: colors.selected },
  disabled: { opacity: 0.5 },
  empty: { ...type.body, color: colors.textSoft, textAlign: 'center', padding: space.l },
});
