import { act, fireEvent, renderHook, screen, waitFor } from '@testing-library/react-native';
import { ask, signIn } from '@/backend/testing';
import { getNotifications, markRead } from '@/domain/notifications/requests';
import { navigationRef } from '@/navigation/navigationRef';
import { storage } from '@/platform/storage';
import type { NotificationRecord } from '@/services/notifications';
import { getStore } from '@/store';
import { setNotiCount } from '@/store/loader/actions';
import { failNext, goTo, holdNext, openStaffRoute, people, press, settle, signInAs } from '@/testing/app';
import { isRead } from './chips';
import { useUnreadCountPoll } from './useUnreadCountPoll';

const openFeed = (email: string) => openStaffRoute('Notification', { featuresList: [] }, email);
const unreadCount = () => getStore().getState().LoaderReducer.notiCount;

/** Returns the first page of notifications, as the services have it now. */
const records = () =>
  act(async (): Promise<NotificationRecord[]> => {
    const { data } = await getNotifications(1);
    if (!data) throw new Error('No notifications');
    return data;
  });

test('chips pick from what is loaded, the search asks the service', async () => {
  const { _id } = await openFeed(people.manager);
  const [latest, ...others] = await records();
  const read = others.find((record) => isRead(record, _id))!;
  expect(await screen.findAllByText(latest.notification)).not.toHaveLength(0);

  await fireEvent.press(screen.getByRole('tab', { name: 'Unread' }));
  expect(screen.queryAllByText(read.notification)).toHaveLength(0);
  await fireEvent.press(screen.getByRole('button', { name: 'Search' }));
  expect(screen.getByText('NO NOTIFICATIONS')).toBeOnTheScreen();
  const field = screen.getByLabelText('Search notifications');
  const SEARCH = '/api/notifications/search-notifications';
  failNext(SEARCH, 500);
  await fireEvent.changeText(field, read.notification);
  await fireEvent.press(await screen.findByRole('button', { name: 'Try again' }));
  expect(await screen.findAllByText(read.notification)).not.toHaveLength(0);
  failNext(SEARCH, 500);
  await fireEvent.changeText(field, 'nothing like it');
  expect(await screen.findAllByText(read.notification)).not.toHaveLength(0);
  await fireEvent.changeText(field, 'nothing like this');
  expect(await screen.findByText('NO NOTIFICATIONS')).toBeOnTheScreen();
});

test('"Unread" loads on until it has as many as the bell counts', async () => {
  const { _id, token } = await signIn(people.admin);
  const path = `/api/notifications/get-notifications?userId=${_id}&limit=200&skip=1`;
  const all: NotificationRecord[] = (await ask(path, { token })).body;
  const isUnread = (one: NotificationRecord) => !isRead(one, _id);
  const [later, oldest] = [all.slice(40, 80).find(isUnread)!, all.findLast(isUnread)!];
  expect(all.indexOf(oldest)).toBeGreaterThan(80);
  const ids = all.flatMap((one) => (one === later || one === oldest ? [] : one._id));
  await ask(`/api/notifications/add-readedBy?userId=${_id}`, { token, body: { ids, userId: _id } });

  await openFeed(people.admin);
  await waitFor(() => expect(unreadCount()).toBe(2));
  expect(await screen.findAllByText(all[0].notification)).not.toHaveLength(0);
  failNext('/api/notifications/get-notifications?limit=40&skip=2', 500);
  await fireEvent.press(screen.getByRole('tab', { name: 'Unread' }));
  await press('Try again');
  let list = await screen.findByText(later.notification);
  while (list.type !== 'RCTScrollView') list = list.parent!;
  // One row doesn't fill the screen, so the user can't scroll to its end.
  await fireEvent(list, 'contentSizeChange', 360, 130);
  expect(await screen.findAllByText(oldest.notification)).toHaveLength(1);
  expect(screen.queryByLabelText('Loading more')).toBeNull();
});

test('a chip holds for what was on its way when it was pressed, and no longer', async () => {
  const release = holdNext('/api/notifications/get-notifications');
  const { _id } = await openFeed(people.manager);
  await fireEvent.press(await screen.findByRole('tab', { name: 'Unread' }));
  const [unread, ...others] = (await records()).filter((record) => !isRead(record, _id));
  // Two notifications can have the same text, if they are about two issues with the same name.
  const isAlone = ({ notification }: NotificationRecord) => others.filter((one) => one.notification === notification).length === 1;
  const read = others.find((record) => record.notification !== unread.notification && isAlone(record))!;
  await act(() => markRead(read._id));
  await act(async () => release());
  expect(await screen.findAllByText(unread.notification)).not.toHaveLength(0);
  expect(screen.queryAllByText(read.notification)).toHaveLength(0);

  await fireEvent.press(screen.getByRole('tab', { name: 'Comments' }));
  await fireEvent.press(screen.getByRole('tab', { name: 'Notifications' }));
  expect(await screen.findAllByText(read.notification)).not.toHaveLength(0);
});

test('a notification of a task is read and leads to its project among the tasks', async () => {
  const { _id } = await openFeed(people.engineer);
  const task = (await records()).find((record) => record.featureName === 'task' && !isRead(record, _id))!;
  await fireEvent.press((await screen.findAllByText(task.notification))[0]);
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('Project View'));
  expect(navigationRef.getState().routes[0].state?.routes).toHaveLength(1);
  await waitFor(async () => expect((await records()).find((record) => record._id === task._id)?.readedBy).toContain(_id));
});

test('a user who returns from what a notification opened sees those that came meanwhile', async () => {
  const { _id } = await openFeed(people.engineer);
  const [latest] = await records();
  expect(await screen.findAllByText(latest.notification)).not.toHaveLength(0);
  await goTo({ screen: 'Attendance_Records' });
  const notification = 'Meera Nair moved the visit to noon';
  const { token } = await signIn(people.manager);
  const body = { userId: _id, notification, featureName: 'Task Manager', featureLink: '/tasks', extraUserIds: [_id] };
  expect(await ask('/api/notifications/send-service?type=2', { token, body })).toMatchObject({ status: 200 });
  await act(() => navigationRef.goBack());
  expect(await screen.findByText(notification)).toBeOnTheScreen();
});

test('"Mark as read" marks all, and the bell follows', async () => {
  const { _id } = await openFeed(people.owner);
  const button = await screen.findByRole('button', { name: 'Mark as read' });
  failNext('/api/notifications/read-all-notifications', 500);
  await fireEvent.press(button);
  expect(await screen.findByText('Try again later !!!')).toBeOnTheScreen();
  await waitFor(() => expect(button).toBeEnabled());
  expect((await records()).every((record) => isRead(record, _id))).toBe(false);
  await act(() => void getStore().dispatch(setNotiCount(7)));
  await fireEvent.press(button);
  await waitFor(() => expect(unreadCount()).toBe(0));
  // A chip filters the list that is loaded when it is pressed, so press it again until the new list has arrived.
  await waitFor(async () => {
    await fireEvent.press(screen.getByRole('tab', { name: 'Unread' }));
    expect(screen.getByText('NO NOTIFICATIONS')).toBeOnTheScreen();
  });
});

test('the comments come with their authors', async () => {
  await openFeed(people.owner);
  await fireEvent.press(await screen.findByRole('tab', { name: 'Comments' }));
  expect(await screen.findAllByText(/^(Arjun Das|Asha Menon|Joseph Mathew|Kabir Sethi|Meera Nair)$/)).not.toHaveLength(0);
  expect(screen.queryByText('Mark as read')).toBeNull();
});

test('the unread count is asked for again and again, while somebody is signed in', async () => {
  await signInAs(people.designer);
  await storage.removeItem('@accessTokenDesigner');
  getStore().dispatch(setNotiCount(99));
  const look = jest.spyOn(storage, 'getItem');
  await renderHook(useUnreadCountPoll);
  await waitFor(() => expect(look).toHaveBeenCalledWith('@accessTokenDesigner'));
  await settle();
  expect(unreadCount()).toBe(99);
  await storage.setItem('@accessTokenDesigner', 'token');
  await waitFor(() => expect(unreadCount()).not.toBe(99));
});
