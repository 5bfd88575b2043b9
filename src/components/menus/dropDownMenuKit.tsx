import Entypo from '@expo/vector-icons/Entypo';
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { FloatingList, type FloatingListProps } from '@/components/overlay/FloatingList';
import { scaledLines } from '@/components/textScale';
import { copyText } from '@/platform/clipboard';
import { shortened } from '@/services/names';
import { after } from '@/services/timing';
import { colors, fonts, radius, space, touch, type } from '@/theme';

type Picked<Row> = { row: Row; at: number };

type SelectProps<Row> = Omit<FloatingListProps<Row>, 'button' | 'buttonLabel' | 'isSelected'> & {
  /** Draws the button. Receives the row that the user picked last. */
  button: (picked: Row | undefined) => ReactNode;
  buttonLabel?: (picked: Row | undefined) => string | undefined;
  isSelected?: (row: Row, at: number, picked: Picked<Row> | undefined) => boolean;
};

/** The base of the menus below: a floating list that remembers the picked row. */
function Select<Row>({ button, buttonLabel, isSelected, onPick, ...list }: SelectProps<Row>) {
  const [picked, setPicked] = useState<Picked<Row>>();
  return (
    <FloatingList
      {...list}
      button={() => button(picked?.row)}
      buttonLabel={buttonLabel?.(picked?.row)}
      isSelected={isSelected && ((row, at) => isSelected(row, at, picked))}
      onPick={(row, at) => {
        setPicked({ row, at });
        onPick(row, at);
      }}
    />
  );
}

// Menus whose button shows the picked row's text.

type TextMenuProps<Row> = {
  data: readonly Row[];
  /** What the user chooses, for screen readers: the button only shows the picked row. */
  spoken?: string;
  placeHolder?: string;
  onSelect: (row: Row, at: number) => void;
  selectedButtonItem: (row: Row) => string;
  selectedRowItem: (row: Row) => string;
  search?: boolean;
  /** Shown in the list when it has no rows, for example while they load. */
  emptyText?: string;
  noBorders?: boolean;
};

type Look = {
  backdrop?: string;
  buttonBackground?: string;
  list?: StyleProp<ViewStyle>;
  row?: StyleProp<ViewStyle>;
  rowText?: StyleProp<TextStyle>;
};

type TextMenuBase<Row> = TextMenuProps<Row> & {
  look: Look;
  /** Returns whether a row has a check mark. Without this function the row that was picked last is highlighted. */
  isTicked?: (row: Row) => boolean;
  plain?: boolean;
};

function TextMenu<Row>({ look, isTicked, plain, ...props }: TextMenuBase<Row>) {
  const { placeHolder, selectedButtonItem, selectedRowItem: text } = props;
  const buttonText = (picked?: Row) => (picked === undefined ? placeHolder || 'select' : selectedButtonItem(picked));
  // After a reload the rows are new objects, so compare the picked row by its position and text as well.
  const isPicked = (row: Row, at: number, picked?: Picked<Row>) =>
    picked !== undefined && (row === picked.row || (at === picked.at && text(row) === text(picked.row)));
  const [pickedRow, pickedText] = isTicked ? [undefined, styles.tickedText] : [styles.filledRow, styles.filledText];
  return (
    <Select
      rows={props.data}
      onPick={props.onSelect}
      search={props.search}
      emptyText={props.data.length === 0 ? props.emptyText : undefined}
      backdrop={look.backdrop}
      text={text}
      isSelected={plain ? undefined : (isTicked ?? isPicked)}
      buttonStyle={[styles.button, { backgroundColor: look.buttonBackground }, props.noBorders && styles.noBorders]}
      listStyle={[styles.greyList, look.list]}
      rowStyle={styles.bareRow}
      buttonLabel={(picked) => [buttonText(picked), props.spoken].filter(Boolean).join(', ')}
      button={(picked) => (
        <>
          <Text numberOfLines={1} style={styles.buttonText}>
            {buttonText(picked)}
          </Text>
          <Entypo name="chevron-down" size={18} color={colors.textSoft} />
        </>
      )}
      drawRow={(row, selected) => (
        <View style={[styles.row, look.row, selected && pickedRow]}>
          <Text numberOfLines={scaledLines(1)} style={[styles.rowText, look.rowText, selected && pickedText]}>
            {text(row)}
          </Text>
          {isTicked && selected && <Entypo name="check" size={18} color={colors.primary} />}
        </View>
      )}
    />
  );
}

const white: Look = { buttonBackground: colors.white };

export default function DropDownMenu<Row>(props: TextMenuProps<Row>) {
  return <TextMenu {...props} look={{ backdrop: 'rgba(0,0,0,0.1)' }} />;
}

export const DropDownMenu2 = <Row,>(props: TextMenuProps<Row>) => <TextMenu {...props} look={white} />;

export const DropDownMenu3 = <Row,>(props: TextMenuProps<Row>) => (
  <TextMenu {...props} look={{ ...white, row: styles.tallRow, rowText: styles.smallText }} />
);

export const DropDownMenu4 = <Row,>(props: TextMenuProps<Row>) => (
  <TextMenu {...props} look={{ list: styles.whiteList, row: styles.whiteRow }} plain />
);

/** The props of a menu that knows its rows' texts: callers may leave out the functions for them. */
type KnownTexts<Row, Texts extends 'selectedButtonItem' | 'selectedRowItem'> = Omit<TextMenuProps<Row>, Texts> &
  Partial<Pick<TextMenuProps<Row>, Texts>>;
type TickProps = { selectedItem?: string | number; buttonBackground?: string };
type TickBase<Row> = KnownTexts<Row, 'selectedRowItem'> & TickProps & { shown: keyof Row; compared: keyof Row };

/** A menu that shows the field `shown` of each row, and ticks the row whose field `compared` equals `selectedItem`. */
function TickMenu<Row>({ shown, compared, selectedItem, buttonBackground = colors.white, ...props }: TickBase<Row>) {
  return (
    <TextMenu
      {...props}
      look={{ buttonBackground }}
      selectedRowItem={(row) => String(row[shown])}
      // Compare as text, so that 3 equals "3".
      isTicked={(row) => selectedItem !== undefined && String(row[compared]) === String(selectedItem)}
    />
  );
}

export const DropDownMenu5 = <Row extends { month: string }>(props: KnownTexts<Row, 'selectedRowItem'> & TickProps) => (
  <TickMenu {...props} placeHolder={String(props.selectedItem || props.placeHolder || '')} shown="month" compared="month" />
);

export const DropDownMenu6 = <Row extends { name: string; index: string | number }>(
  props: KnownTexts<Row, 'selectedRowItem'> & TickProps,
) => <TickMenu {...props} shown="name" compared="index" />;

// The button always shows the caller's `selectedItemName`, not the row that the user picked.
export const DropDownMenu7 = <Row extends { _id: string; name: string }>(
  props: KnownTexts<Row, 'selectedButtonItem' | 'selectedRowItem'> & TickProps & { selectedItemName: string },
) => <TickMenu {...props} selectedButtonItem={() => props.selectedItemName} shown="name" compared="_id" />;

export function OnlyDropDownMenu<Row>(props: Omit<TextMenuProps<Row>, 'search' | 'noBorders'>) {
  const buttonText = (picked?: Row) => (picked === undefined ? props.placeHolder : props.selectedButtonItem(picked));
  return (
    <Select
      rows={props.data}
      onPick={props.onSelect}
      text={props.selectedRowItem}
      beside
      buttonStyle={styles.pill}
      listStyle={styles.pillList}
      rowStyle={styles.bareRow}
      buttonLabel={buttonText}
      button={(picked) => (
        <>
          <Entypo name="plus" size={18} color={colors.white} />
          <Text style={styles.pillText}>{buttonText(picked)}</Text>
        </>
      )}
      drawRow={(row) => (
        <View style={[styles.pill, styles.pillRow]}>
          <Text style={styles.pillText}>{props.selectedRowItem(row)}</Text>
        </View>
      )}
    />
  );
}

// Menus whose button the caller draws.

type CustomProps<Row> = {
  data: readonly Row[];
  customButton: (picked: Row | undefined) => ReactNode;
  onSelect: (row: Row, at: number) => void;
} & Partial<Pick<TextMenuProps<Row>, 'selectedButtonItem' | 'selectedRowItem'>>;

type FilterRow = { name: string; type?: string };

const filterLooks: Record<string, { icon: IconName; color: string }> = {
  clear: { icon: 'filter-remove', color: colors.error },
  date: { icon: 'calendar-clock', color: colors.text },
};
const sortLook = { icon: 'order-bool-descending-variant', color: colors.text } as const;

/** A menu to sort a list, filter it by date or clear its filter. */
export const CustomDropDown = <Row extends FilterRow>(props: CustomProps<Row>) => (
  <Select
    rows={props.data}
    onPick={props.onSelect}
    text={({ name }) => name}
    button={props.customButton}
    edge="right"
    width={200}
    buttonStyle={styles.smallButton}
    rowStyle={styles.bareRow}
    drawRow={({ name, type: kind = '' }) => {
      const { icon, color } = filterLooks[kind] ?? sortLook;
      return (
        <View style={styles.plainRow}>
          <Icon name={icon} size={20} color={color} />
          <Text numberOfLines={scaledLines(1)} style={[styles.rowText, { color }]}>
            {name}
          </Text>
        </View>
      );
    }}
  />
);

export const VersionDropDown = <Row extends { versionName: string }>(props: CustomProps<Row>) => (
  <Select
    rows={props.data}
    onPick={props.onSelect}
    text={({ versionName }) => versionName}
    button={props.customButton}
    width={160}
    buttonStyle={styles.smallButton}
  />
);

/** A menu whose rows the caller draws. */
export const FullCustomDropDown = <Row extends object>(
  props: CustomProps<Row> & { customChild: (row: Row) => ReactNode; dropdownStyle?: StyleProp<ViewStyle> },
) => (
  <Select
    rows={props.data}
    onPick={props.onSelect}
    text={() => ''}
    button={props.customButton}
    buttonStyle={styles.fullButton}
    listStyle={props.dropdownStyle}
    rowStyle={styles.bareRow}
    drawRow={props.customChild}
  />
);

/**
 * Copies a message's text. Calls `setCopied` with true, and a second later with false, even if the message has scrolled out
 * of sight by then.
 */
export function copyMessage(text: string | undefined, setCopied?: (copied: boolean) => void) {
  void copyText(text ?? '');
  setCopied?.(true);
  after(1000, () => setCopied?.(false));
}

type ChatDropDownProps<Message> = {
  data: readonly { id: number | string; name: string }[];
  customButton: () => ReactNode;
  message: Message;
  setReplyToMessage?: (message: Message) => void;
  setIsMessageCopied?: (copied: boolean) => void;
  chatPrivately?: (message: Message) => void;
  setIsDeleteMsgModalVisible?: (visible: boolean) => void;
  /** Moves the list to the left, for messages of other people, which are on the left side. */
  left?: boolean;
};

/** The menu of a chat message: reply, copy, chat privately, delete. */
export function ChatDropDown<Message extends { text?: string }>({ message, left, ...props }: ChatDropDownProps<Message>) {
  const actions: Record<number, () => void> = {
    1: () => props.setReplyToMessage?.(message),
    2: () => copyMessage(message.text, props.setIsMessageCopied),
    3: () => props.chatPrivately?.(message),
    4: () => props.setIsDeleteMsgModalVisible?.(true),
  };
  return (
    <FloatingList
      rows={props.data}
      onPick={({ id }) => actions[Number(id)]?.()}
      text={({ name }) => name}
      button={props.customButton}
      buttonLabel={message.text ? `Message options: ${shortened(message.text, 40)}` : 'Message options'}
      edge="right"
      width={150}
      buttonStyle={styles.endButton}
      listStyle={left && styles.towardsLeft}
    />
  );
}

type ChatThreeDotProps<Row> = {
  data: readonly Row[];
  customButton: () => ReactNode;
  handleOption: (row: Row) => void;
  /** The project's channels. If there is none, the options that need a channel are disabled. */
  roomDetails?: readonly unknown[];
  isUserExistInremovedMembersState?: boolean;
};

const needsChannel = ['Channel info', 'Add Member'];

export function ChatThreeDot<Row extends { option: string }>(props: ChatThreeDotProps<Row>) {
  const outside = props.roomDetails?.length === 0 || props.isUserExistInremovedMembersState === true;
  return (
    <FloatingList
      rows={props.data}
      onPick={props.handleOption}
      text={({ option }) => option}
      button={props.customButton}
      buttonLabel="Channel options"
      isDisabled={({ option }) => outside && needsChannel.includes(option)}
      edge="right"
      width={150}
      buttonStyle={styles.endButton}
    />
  );
}

type ThreeDotProps<Row> = {
  options: readonly Row[];
  onSelect: (row: Row, at: number) => void;
  /** The button's name for screen readers. It should say whose options these are. */
  label?: string;
};
type ThreeDotLook = { width: number; listStyle?: StyleProp<ViewStyle>; rowStyle?: StyleProp<ViewStyle> };

const ThreeDots = <Row extends { name: string }>({ options, onSelect, label = 'More options', ...look }: ThreeDotProps<Row> & ThreeDotLook) => (
  <FloatingList
    {...look}
    rows={options}
    onPick={onSelect}
    text={({ name }) => name}
    button={() => <Entypo name="dots-three-vertical" size={18} color={colors.primaryLight} />}
    buttonLabel={label}
    buttonStyle={styles.dots}
    edge="right"
    showsIndicator={false}
  />
);

export const ThreeDotMenu = <Row extends { name: string }>(props: ThreeDotProps<Row>) => <ThreeDots {...props} width={110} />;

const ROW = 49;
const ROOM = 10;

export const CustomThreeDotMenu = <Row extends { name: string }>(props: ThreeDotProps<Row>) => (
  <ThreeDots
    {...props}
    width={160}
    listStyle={{ height: props.options.length * ROW + 2 * ROOM, paddingVertical: ROOM }}
    rowStyle={styles.fixedRow}
  />
);

const row: ViewStyle = { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: space.m };
const centred: ViewStyle = { alignItems: 'center', justifyContent: 'center' };

const styles = StyleSheet.create({
  button: {
    width: '100%',
    minHeight: touch,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
  },
  noBorders: { borderColor: colors.white },
  buttonText: { ...type.body, flex: 1 },
  greyList: { backgroundColor: colors.line },
  whiteList: { backgroundColor: colors.white },
  bareRow: { paddingHorizontal: 0 },
  row: { ...row, marginBottom: 1, backgroundColor: colors.surface },
  plainRow: row,
  whiteRow: { marginBottom: 0, backgroundColor: colors.white },
  tallRow: { minHeight: 56, justifyContent: 'center' },
  fixedRow: { height: ROW },
  rowText: { ...type.body, flexShrink: 1, marginRight: 'auto' },
  smallText: { fontSize: 12, marginRight: 0 },
  filledRow: { backgroundColor: colors.primaryLight },
  filledText: { color: colors.white },
  tickedText: { fontFamily: fonts.medium, color: colors.primary },
  pill: {
    flexDirection: 'row',
    ...centred,
    minHeight: touch,
    gap: space.xs,
    paddingHorizontal: space.l,
    borderRadius: radius.pill,
    backgroundColor: colors.primary,
  },
  pillList: { backgroundColor: 'transparent', boxShadow: 'none' },
  pillRow: { marginVertical: space.xs },
  pillText: { ...type.label, color: colors.white },
  smallButton: { minWidth: touch, minHeight: touch, ...centred },
  fullButton: { width: '100%', minHeight: touch, justifyContent: 'center' },
  endButton: { minWidth: touch, minHeight: touch, alignSelf: 'flex-end', ...centred },
  towardsLeft: { left: 160, right: 'auto' },
  dots: { width: touch, height: touch, ...centred },
});
