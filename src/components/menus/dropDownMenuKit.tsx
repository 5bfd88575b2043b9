import Entypo from '@expo/vector-icons/Entypo';
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { FloatingList } from '@/components/overlay/FloatingList';
import { copyText } from '@/platform/clipboard';
import { after } from '@/services/timing';
import { colors, fonts, radius, space, touch, type } from '@/theme';

type Picked<Row> = { row: Row; at: number };

type SelectProps<Row> = {
  data: readonly Row[];
  onSelect: (row: Row, at: number) => void;
  text: (row: Row) => string;
  /** Draws the button from the row that was picked last. */
  button: (picked: Row | undefined) => ReactNode;
  drawRow?: (row: Row, selected: boolean) => ReactNode;
  isSelected?: (row: Row, at: number, picked: Picked<Row> | undefined) => boolean;
  place?: Pick<Parameters<typeof FloatingList>[0], 'edge' | 'beside' | 'width' | 'listStyle' | 'rowStyle' | 'buttonStyle'>;
  search?: boolean;
  backdrop?: string;
  /** What the button says to those who don't see it. */
  label?: (picked: Row | undefined) => string | undefined;
  isDisabled?: (row: Row) => boolean;
  showsIndicator?: boolean;
};

/** Under every menu of this kit: the list, and the memory of the row that was picked in it. */
function Select<Row>({ data, onSelect, button, label, drawRow, isSelected, place, ...rest }: SelectProps<Row>) {
  const [picked, setPicked] = useState<Picked<Row>>();
  return (
    <FloatingList
      {...rest}
      {...place}
      rows={data}
      button={() => button(picked?.row)}
      buttonLabel={label?.(picked?.row)}
      isSelected={isSelected && ((row, at) => isSelected(row, at, picked))}
      drawRow={drawRow && ((row, _at, selected) => drawRow(row, selected))}
      onPick={(row, at) => {
        setPicked({ row, at });
        onSelect(row, at);
      }}
    />
  );
}

// Menus whose button shows a text.

type TextMenuProps<Row> = {
  data: readonly Row[];
  placeHolder?: string;
  onSelect: (row: Row, at: number) => void;
  selectedButtonItem: (row: Row) => string;
  selectedRowItem: (row: Row) => string;
  search?: boolean;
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
  /** Draws a check at these rows. Without it the row picked last is filled. */
  isTicked?: (row: Row) => boolean;
  plain?: boolean;
};

function TextMenu<Row>({ look, isTicked, plain, ...props }: TextMenuBase<Row>) {
  const { placeHolder, selectedButtonItem, selectedRowItem: text } = props;
  const buttonText = (picked?: Row) => (picked === undefined ? placeHolder || 'select' : selectedButtonItem(picked));
  // Rows that were loaded again are other records; the same text in the same place is the same row.
  const isPicked = (row: Row, at: number, picked?: Picked<Row>) =>
    picked !== undefined && (row === picked.row || (at === picked.at && text(row) === text(picked.row)));
  const [pickedRow, pickedText] = isTicked ? [undefined, styles.tickedText] : [styles.filledRow, styles.filledText];
  return (
    <Select
      data={props.data}
      onSelect={props.onSelect}
      search={props.search}
      backdrop={look.backdrop}
      text={text}
      isSelected={plain ? undefined : (isTicked ?? isPicked)}
      place={{
        buttonStyle: [styles.button, { backgroundColor: look.buttonBackground }, props.noBorders && styles.noBorders],
        listStyle: [styles.greyList, look.list],
        rowStyle: styles.bareRow,
      }}
      label={buttonText}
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
          <Text numberOfLines={1} style={[styles.rowText, look.rowText, selected && pickedText]}>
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

type Value = string | number | undefined;
type TickProps = { selectedItem?: Value; buttonBackground?: string };

/** 3 and "3" are the same. */
const same = (value: Value, selectedItem: Value) =>
  selectedItem !== undefined && selectedItem !== null && String(value) === String(selectedItem);

export const DropDownMenu5 = <Row extends { month: string }>(props: TextMenuProps<Row> & TickProps) => (
  <TextMenu
    {...props}
    placeHolder={props.selectedItem ? String(props.selectedItem) : props.placeHolder}
    look={{ buttonBackground: props.buttonBackground ?? colors.white }}
    selectedRowItem={({ month }) => month}
    isTicked={({ month }) => same(month, props.selectedItem)}
  />
);

export const DropDownMenu6 = <Row extends { name: string; index: string | number }>(props: TextMenuProps<Row> & TickProps) => (
  <TextMenu
    {...props}
    look={{ buttonBackground: props.buttonBackground ?? colors.white }}
    selectedRowItem={({ name }) => name}
    isTicked={({ index }) => same(index, props.selectedItem)}
  />
);

type TemplateProps<Row> = Omit<TextMenuProps<Row>, 'selectedButtonItem' | 'selectedRowItem'> &
  TickProps & { selectedItemName: string };

export const DropDownMenu7 = <Row extends { _id: string; name: string }>(props: TemplateProps<Row>) => (
  <TextMenu
    {...props}
    look={{ buttonBackground: props.buttonBackground ?? colors.white }}
    // The caller knows what is in force; a pick alone changes nothing here.
    selectedButtonItem={() => props.selectedItemName}
    selectedRowItem={({ name }) => name}
    isTicked={({ _id }) => same(_id, props.selectedItem)}
  />
);

export function OnlyDropDownMenu<Row>(props: Omit<TextMenuProps<Row>, 'search' | 'noBorders'>) {
  const buttonText = (picked?: Row) => (picked === undefined ? props.placeHolder : props.selectedButtonItem(picked));
  return (
    <Select
      data={props.data}
      onSelect={props.onSelect}
      text={props.selectedRowItem}
      place={{ beside: true, buttonStyle: styles.pill, listStyle: styles.pillList, rowStyle: styles.bareRow }}
      label={buttonText}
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
};

type FilterRow = { name: string; type?: string };

const filterLooks: Record<string, { icon: IconName; color: string }> = {
  clear: { icon: 'filter-remove', color: colors.error },
  date: { icon: 'calendar-clock', color: colors.text },
};
const sortLook = { icon: 'order-bool-descending-variant', color: colors.text } as const;

/** Rows that sort a list, filter it by date or clear its filter. */
export const CustomDropDown = <Row extends FilterRow>(props: CustomProps<Row>) => (
  <Select
    data={props.data}
    onSelect={props.onSelect}
    text={({ name }) => name}
    button={props.customButton}
    place={{ edge: 'right', width: 200, buttonStyle: styles.smallButton, rowStyle: styles.bareRow }}
    drawRow={({ name, type: kind = '' }) => {
      const { icon, color } = filterLooks[kind] ?? sortLook;
      return (
        <View style={styles.plainRow}>
          <Icon name={icon} size={20} color={color} />
          <Text numberOfLines={1} style={[styles.rowText, { color }]}>
            {name}
          </Text>
        </View>
      );
    }}
  />
);

export const VersionDropDown = <Row extends { versionName: string }>(props: CustomProps<Row>) => (
  <Select
    data={props.data}
    onSelect={props.onSelect}
    text={({ versionName }) => versionName}
    button={props.customButton}
    place={{ width: 160, buttonStyle: styles.smallButton }}
  />
);

/** The whole row and the list's look are the caller's. */
export const FullCustomDropDown = <Row extends object>(
  props: CustomProps<Row> & { customChild: (row: Row) => ReactNode; dropdownStyle?: StyleProp<ViewStyle> },
) => (
  <Select
    data={props.data}
    onSelect={props.onSelect}
    text={() => ''}
    button={props.customButton}
    place={{ buttonStyle: styles.fullButton, listStyle: props.dropdownStyle, rowStyle: styles.bareRow }}
    drawRow={props.customChild}
  />
);

type ChatDropDownProps<Message> = {
  data: readonly { id: number | string; name: string }[];
  customButton: () => ReactNode;
  message: Message;
  setReplyToMessage?: (message: Message) => void;
  setIsMessageCopied?: (copied: boolean) => void;
  chatPrivately?: (message: Message) => void;
  setIsDeleteMsgModalVisible?: (visible: boolean) => void;
  /** For messages of others, which stand at the left. */
  left?: boolean;
};

/** What a person can do with one chat message. */
export function ChatDropDown<Message extends { text?: string }>({ message, left, ...props }: ChatDropDownProps<Message>) {
  const copy = () => {
    void copyText(message.text ?? '');
    props.setIsMessageCopied?.(true);
    // Not tied to this row: the notice is the screen's, and must go also when the message scrolls away.
    after(1000, () => props.setIsMessageCopied?.(false));
  };
  const actions: Record<number, () => void> = {
    1: () => props.setReplyToMessage?.(message),
    2: copy,
    3: () => props.chatPrivately?.(message),
    4: () => props.setIsDeleteMsgModalVisible?.(true),
  };
  return (
    <Select
      data={props.data}
      onSelect={({ id }) => actions[Number(id)]?.()}
      text={({ name }) => name}
      button={props.customButton}
      label={() => 'Message options'}
      place={{ edge: 'right', width: 150, buttonStyle: styles.endButton, listStyle: left && styles.towardsLeft }}
    />
  );
}

type ChatThreeDotProps<Row> = {
  data: readonly Row[];
  customButton: () => ReactNode;
  handleOption: (row: Row) => void;
  /** The project's channels. */
  roomDetails?: readonly unknown[];
  isUserExistInremovedMembersState?: boolean;
};

const needsChannel = ['Channel info', 'Add Member'];

export function ChatThreeDot<Row extends { option: string }>(props: ChatThreeDotProps<Row>) {
  const outside = props.roomDetails?.length === 0 || props.isUserExistInremovedMembersState === true;
  return (
    <Select
      data={props.data}
      onSelect={props.handleOption}
      text={({ option }) => option}
      button={props.customButton}
      label={() => 'Channel options'}
      isDisabled={({ option }) => outside && needsChannel.includes(option)}
      place={{ edge: 'right', width: 150, buttonStyle: styles.endButton }}
    />
  );
}

type ThreeDotProps<Row> = { options: readonly Row[]; onSelect: (row: Row, at: number) => void };
type Named = { name: string };

const ROW = 49;
const ROOM = 10;

const threeDots = <Row extends Named>({ options, onSelect }: ThreeDotProps<Row>) => ({
  data: options,
  onSelect,
  text: ({ name }: Row) => name,
  button: () => <Entypo name="dots-three-vertical" size={18} color={colors.primaryLight} />,
  label: () => 'More options',
  showsIndicator: false,
});

export const ThreeDotMenu = <Row extends Named>(props: ThreeDotProps<Row>) => (
  <Select {...threeDots(props)} place={{ edge: 'right', width: 110, buttonStyle: styles.dots }} />
);

export const CustomThreeDotMenu = <Row extends Named>(props: ThreeDotProps<Row>) => (
  <Select
    {...threeDots(props)}
    place={{
      edge: 'right',
      width: 160,
      buttonStyle: styles.dots,
      listStyle: { height: props.options.length * ROW + 2 * ROOM, paddingVertical: ROOM },
      rowStyle: styles.fixedRow,
    }}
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
  towardsLeft: { left: 160, right: undefined },
  dots: { width: touch, height: touch, ...centred },
});
