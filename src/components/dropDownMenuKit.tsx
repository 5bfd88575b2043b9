import Entypo from '@expo/vector-icons/Entypo';
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { copyText } from '@/platform/clipboard';
import { after } from '@/services/timing';
import { colors, fonts, radius, space, touch, type } from '@/theme';
import { Icon, type IconName } from './Icon';
import { FloatingList } from './overlay/FloatingList';

type Picked<Row> = { row: Row; at: number } | undefined;

type SelectProps<Row> = {
  data: readonly Row[];
  onSelect: (row: Row, at: number) => void;
  text: (row: Row) => string;
  /** Draws the button from the row that was picked last. */
  button: (picked: Row | undefined) => ReactNode;
  drawRow?: (row: Row, selected: boolean) => ReactNode;
  place?: Pick<Parameters<typeof FloatingList>[0], 'edge' | 'width' | 'listStyle' | 'rowStyle' | 'buttonStyle'>;
  search?: boolean;
  backdrop?: string;
  buttonLabel?: string;
  isDisabled?: (row: Row) => boolean;
  showsIndicator?: boolean;
};

/** Under every menu of this kit: the list, and the memory of the row that was picked in it. */
function Select<Row>({ data, onSelect, text, button, drawRow, place, ...rest }: SelectProps<Row>) {
  const [picked, setPicked] = useState<Picked<Row>>();
  return (
    <FloatingList
      {...rest}
      {...place}
      rows={data}
      text={text}
      button={() => button(picked?.row)}
      // Rows that were loaded again are other records; the same text in the same place is the same row.
      isSelected={(row, at) => row === picked?.row || (at === picked?.at && text(row) === text(picked.row))}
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
  /** The row picked last stands out. */
  highlights?: boolean;
};

type TickProps = { selectedItem?: string | number; buttonBackground?: string };

function TextMenu<Row>({ look, ...props }: TextMenuProps<Row> & { look: Look; drawRow?: (row: Row) => ReactNode }) {
  const { placeHolder, selectedButtonItem, selectedRowItem, noBorders } = props;
  const { highlights = true } = look;
  return (
    <Select
      data={props.data}
      onSelect={props.onSelect}
      search={props.search}
      backdrop={look.backdrop}
      text={selectedRowItem}
      place={{
        buttonStyle: [styles.button, { backgroundColor: look.buttonBackground }, noBorders && styles.noBorders],
        listStyle: [styles.greyList, look.list],
        rowStyle: styles.bareRow,
      }}
      button={(picked) => <ButtonText text={picked === undefined ? placeHolder || 'select' : selectedButtonItem(picked)} />}
      drawRow={(row, selected) =>
        props.drawRow?.(row) ?? (
          <View style={[styles.row, look.row, highlights && selected && styles.pickedRow]}>
            <Text numberOfLines={1} style={[styles.rowText, look.rowText, highlights && selected && styles.pickedText]}>
              {selectedRowItem(row)}
            </Text>
          </View>
        )
      }
    />
  );
}

const ButtonText = ({ text }: { text: string }) => (
  <>
    <Text numberOfLines={1} style={styles.buttonText}>
      {text}
    </Text>
    <Entypo name="chevron-down" size={18} color={colors.textSoft} />
  </>
);

/** Draws a row with a check at its end when its field holds the caller's value; 3 and "3" are the same. */
function tickedRow<Row>(text: (row: Row) => string, field: (row: Row) => unknown, selectedItem: TickProps['selectedItem']) {
  return function TickedRow(row: Row) {
    const ticked = selectedItem !== undefined && selectedItem !== null && String(field(row)) === String(selectedItem);
    return (
      <View style={[styles.row, styles.tickRow]}>
        <Text numberOfLines={1} style={[styles.rowText, ticked && styles.tickedText]}>
          {text(row)}
        </Text>
        {ticked && <Entypo name="check" size={18} color={colors.primary} accessibilityLabel="Selected" />}
      </View>
    );
  };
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
  <TextMenu {...props} look={{ list: styles.whiteList, row: styles.whiteRow, highlights: false }} />
);

export const DropDownMenu5 = <Row extends { month: string }>(props: TextMenuProps<Row> & TickProps) => (
  <TextMenu
    {...props}
    placeHolder={props.selectedItem ? String(props.selectedItem) : props.placeHolder}
    look={{ buttonBackground: props.buttonBackground ?? colors.white }}
    drawRow={tickedRow(({ month }) => month, ({ month }) => month, props.selectedItem)}
  />
);

export const DropDownMenu6 = <Row extends { name: string; index: string | number }>(props: TextMenuProps<Row> & TickProps) => (
  <TextMenu
    {...props}
    look={{ buttonBackground: props.buttonBackground ?? colors.white }}
    drawRow={tickedRow(({ name }) => name, ({ index }) => index, props.selectedItem)}
  />
);

type TemplateProps<Row> = Omit<TextMenuProps<Row>, 'selectedButtonItem'> & TickProps & { selectedItemName: string };

export const DropDownMenu7 = <Row extends { _id: string; name: string }>(props: TemplateProps<Row>) => (
  <TextMenu
    {...props}
    // The caller knows what is in force; a pick alone changes nothing here.
    selectedButtonItem={() => props.selectedItemName}
    look={{ buttonBackground: props.buttonBackground ?? colors.white }}
    drawRow={tickedRow(({ name }) => name, ({ _id }) => _id, props.selectedItem)}
  />
);

export const OnlyDropDownMenu = <Row,>(props: Omit<TextMenuProps<Row>, 'search' | 'noBorders'>) => (
  <Select
    data={props.data}
    onSelect={props.onSelect}
    text={props.selectedRowItem}
    place={{ buttonStyle: styles.pill, listStyle: styles.pillList, rowStyle: styles.bareRow }}
    button={(picked) => (
      <>
        <Entypo name="plus" size={18} color={colors.white} />
        <Text style={styles.pillText}>{picked === undefined ? props.placeHolder : props.selectedButtonItem(picked)}</Text>
      </>
    )}
    drawRow={(row) => (
      <View style={[styles.pill, styles.pillRow]}>
        <Text style={styles.pillText}>{props.selectedRowItem(row)}</Text>
      </View>
    )}
  />
);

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
        <View style={[styles.plainRow, styles.iconRow]}>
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
      buttonLabel="Message options"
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
      buttonLabel="Channel options"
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
  buttonLabel: 'More options',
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

const row: ViewStyle = { minHeight: touch, justifyContent: 'center', paddingHorizontal: space.m };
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
  tallRow: { minHeight: 56, alignItems: 'center' },
  tickRow: { minHeight: 50, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.s },
  iconRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-start', gap: space.s },
  fixedRow: { height: ROW },
  rowText: { ...type.body, flexShrink: 1 },
  smallText: { fontSize: 12 },
  pickedRow: { backgroundColor: colors.primaryLight },
  pickedText: { color: colors.white },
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
  pillList: { backgroundColor: 'transparent' },
  pillRow: { marginVertical: space.xs },
  pillText: { ...type.label, color: colors.white },
  smallButton: { minWidth: touch, minHeight: touch, ...centred },
  fullButton: { width: '100%', minHeight: touch, justifyContent: 'center' },
  endButton: { minWidth: touch, minHeight: touch, alignSelf: 'flex-end', ...centred },
  towardsLeft: { left: 160, right: undefined },
  dots: { width: touch, height: touch, ...centred },
});
