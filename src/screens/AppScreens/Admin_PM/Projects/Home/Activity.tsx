import { useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { Chips } from '@/components/Chips';
import { Icon } from '@/components/Icon';
import { NotLoaded } from '@/components/lists/ListStates';
import { NotificationScreenCard } from '@/components/notifications/NotificationScreenCard';
import { getProjectNotifications } from '@/domain/projects/requests';
import type { ProjectTabProps } from '@/domain/projects/types';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { latestFirst, useLoaded } from '@/services/loading';
import type { NotificationRecord } from '@/services/notifications/types';
import { useSignedInUserId } from '@/services/signedInUser';
import { colors, radius, space, type } from '@/theme';

const chips = [{ name: 'My Activity' }, { name: 'All' }];

/** Shows what has happened in the project. The first chip lists only what the user has done. */
export function Activity({ projectId }: ProjectTabProps) {
  const userId = useSignedInUserId();
  const [selected, setSelected] = useState(0);
  const activity = useLoaded(
    projectId,
    () => getProjectNotifications(userId, projectId),
    latestFirst<NotificationRecord>,
    { atOnce: false },
  );
  useReloadOnFocus(activity);

  if (activity.loading || !activity.data) return <NotLoaded of={activity} />;
  const isOwn = (record: NotificationRecord) => record.userId === userId;
  return (
    <>
      <View style={styles.chips}>
        <Chips inset={space.m} chipsArr={chips} selectedIndex={selected} setSelectedIndex={setSelected} />
      </View>
      <FlatList
        data={selected === 0 ? activity.data.filter(isOwn) : activity.data}
        keyExtractor={({ _id }) => _id}
        renderItem={({ item }) => (
          <NotificationScreenCard
            data={item}
            readed={item.readedBy?.includes(userId) ?? false}
            refreshData={() => void activity.reload()}
            cameFrom="activity"
          />
        )}
        ListEmptyComponent={<NoActivity />}
        contentContainerStyle={styles.list}
      />
    </>
  );
}

const NoActivity = () => (
  <View style={styles.empty}>
    <View style={styles.glyph}>
      <Icon name="pulse" size={32} color={colors.outline} />
    </View>
    <Text style={type.body}>No Activity to show</Text>
  </View>
);

const styles = StyleSheet.create({
  chips: { paddingVertical: space.xs },
  list: { flexGrow: 1 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.m },
  glyph: {
    width: '20%',
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.quiet,
  },
});
