import { type RouteProp, useFocusEffect, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { Button } from '@/components/buttons/Button';
import { notStored } from '@/components/feedback/snackbar';
import { usePager } from '@/components/lists/PagedList';
import { Screen } from '@/components/Screen';
import { TopTabs } from '@/components/TopTabs';
import { getNotifications, markAllRead } from '@/domain/notifications/requests';
import type { StaffRoutes } from '@/navigation/routes';
import { useAction } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { getStore } from '@/store';
import { CommentsTab } from '../Comments/CommentsTab';
import { useComments } from '../Comments/useComments';
import { NotificationsTab } from './NotificationsTab';
import { updateUnreadCount } from './useUnreadCountPoll';

const NOTIFICATIONS = 0;

/** Shows the user's notifications, and the comments in their projects. */
export function NotificationScreen() {
  const { featuresList } = useRoute<RouteProp<StaffRoutes, 'Notification'>>().params;
  const [tab, setTab] = useState(NOTIFICATIONS);
  // The services' count at the time when the list was loaded. Until it is known, any page may have an unread notification.
  const [unread, setUnread] = useState(Infinity);
  const countUnread = async () => {
    const failure = await updateUnreadCount();
    if (failure) logFailure('Error while counting unread notifications : ', failure);
    setUnread(getStore().getState().LoaderReducer.notiCount);
  };
  const notifications = usePager('notifications', (page) => {
    if (page === 1) void countUnread();
    return getNotifications(page);
  });
  const comments = useComments();

  const { reload: reloadComments } = comments;
  // Runs when the user selects a tab, and when they return from what a notification opened: meanwhile others may have come.
  useFocusEffect(() => void (tab === NOTIFICATIONS ? notifications.again() : reloadComments()));

  const [readAll, running] = useAction(async () => {
    const { error } = await markAllRead();
    if (error) return notStored('Error while marking notifications as read : ', error);
    void notifications.first();
  });

  return (
    <Screen
      title="Updates"
      right={
        tab === NOTIFICATIONS && (
          <Button kind="text" icon="check-all" label="Mark as read" busy={running} onPress={() => void readAll()} />
        )
      }
    >
      <TopTabs
        lazy
        onChange={setTab}
        tabs={[
          { name: 'Notifications', draw: () => <NotificationsTab pager={notifications} unread={unread} featuresList={featuresList} /> },
          { name: 'Comments', draw: () => <CommentsTab comments={comments} /> },
        ]}
      />
    </Screen>
  );
}
