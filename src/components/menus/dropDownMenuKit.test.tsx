import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Text } from 'react-native';
import { OverlayHost } from '@/components/overlay/OverlayHost';
import { device } from '@/platform/clipboard.fake';
import { colors } from '@/theme';
import DropDownMenu, {
  ChatDropDown,
  ChatThreeDot,
  DropDownMenu4,
  DropDownMenu5,
  DropDownMenu6,
  DropDownMenu7,
  OnlyDropDownMenu,
} from './dropDownMenuKit';

const open = (menu: ReactElement) => render(<OverlayHost>{menu}</OverlayHost>);
const press = (name: string) => fireEvent.press(screen.getByRole(/^(button|radio)$/, { name }));

const rows = ['Jan', 'Feb', 'Mar'].map((name, index) => ({ name, month: name, index, _id: `id ${index}` }));
type Row = (typeof rows)[number];
const onSelect = jest.fn();
const props = {
  data: rows,
  onSelect,
  selectedButtonItem: ({ name }: Row) => `picked ${name}`,
  selectedRowItem: ({ name }: Row) => name,
};

const { text: plain } = colors;

test.each<[string, () => ReactElement, before: string, after: string, colour: { Feb: string; Mar: string }]>([
  ['fills the row picked last', () => <DropDownMenu {...props} />, 'select', 'picked Feb', { Feb: colors.white, Mar: plain }],
  ['marks nothing', () => <DropDownMenu4 {...props} placeHolder="Yes" />, 'Yes', 'picked Feb', { Feb: plain, Mar: plain }],
  [
    "ticks the caller's month, and shows it before a pick",
    () => <DropDownMenu5 {...props} selectedItem="Mar" placeHolder="month" />,
    'Mar',
    'picked Feb',
    { Feb: plain, Mar: colors.primary },
  ],
  [
    "ticks the caller's index, a number or its text",
    () => <DropDownMenu6 {...props} selectedItem="2" />,
    'select',
    'picked Feb',
    { Feb: plain, Mar: colors.primary },
  ],
  [
    "ticks the caller's id and keeps showing the caller's name",
    () => <DropDownMenu7 {...props} selectedItem="id 2" selectedItemName="March mail" placeHolder="Select" />,
    'Select',
    'March mail',
    { Feb: plain, Mar: colors.primary },
  ],
])('%s', async (_what, menu, before, after, colour) => {
  await open(menu());
  await press(before);
  await press('Feb');
  expect(onSelect).toHaveBeenLastCalledWith(rows[1], 1);
  await press(after);
  for (const name of ['Feb', 'Mar'] as const) expect(screen.getByText(name)).toHaveStyle({ color: colour[name] });
});

test('the menu of pills has no text of its own', async () => {
  await open(<OnlyDropDownMenu {...props} />);
  expect(screen.queryByText('select')).toBeNull();
});

test('a chat message is answered, copied, taken to a private chat or deleted', async () => {
  const message = { text: 'Tiles have come' };
  const calls: string[] = [];
  const note = (name: string) => (given: unknown) => void calls.push(`${name} ${given === message ? 'message' : given}`);
  await open(
    <ChatDropDown
      data={['Reply', 'Copy Text', 'Chat Privately', 'Delete', 'Else'].map((name, at) => ({ id: String(at + 1), name }))}
      customButton={() => <Text>v</Text>}
      message={message}
      setReplyToMessage={note('reply')}
      setIsMessageCopied={note('copied')}
      chatPrivately={note('private')}
      setIsDeleteMsgModalVisible={note('delete')}
    />,
  );
  for (const name of ['Reply', 'Chat Privately', 'Delete', 'Else', 'Copy Text']) {
    await press('Message options: Tiles have come');
    await press(name);
  }
  expect(device.clipboard).toBe('Tiles have come');
  await waitFor(() => expect(calls).toEqual(['reply message', 'private message', 'delete true', 'copied true', 'copied false']));
});

test.each([
  ['no channel yet', { roomDetails: [] }, ['Create Channel']],
  ['removed from the channel', { roomDetails: [{}], isUserExistInremovedMembersState: true }, ['Create Channel']],
  ['channels not known', {}, ['Add Member', 'Create Channel', 'Channel info']],
])('channel menu, %s', async (_what, state, able) => {
  const handleOption = jest.fn();
  const options = ['Add Member', 'Create Channel', 'Channel info'].map((option) => ({ option }));
  await open(<ChatThreeDot data={options} customButton={() => <Text>v</Text>} handleOption={handleOption} {...state} />);
  for (const { option } of options) {
    if (!screen.queryByText(option)) await press('Channel options');
    await press(option);
  }
  expect(handleOption.mock.calls.map(([row]) => row.option)).toEqual(able);
});
