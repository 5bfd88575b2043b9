import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { LoadedList } from '@/components/lists/LoadedList';
import { NoMom } from '@/components/minutes/NoMom';
import { Screen } from '@/components/Screen';
import { getMoms } from '@/domain/minutes/requests';
import type { MomRecord } from '@/domain/minutes/types';
import { useClientNavigation } from '@/navigation/navigationRef';
import type { ClientRoutes } from '@/navigation/routes';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { latestFirst, useLoaded } from '@/services/loading';
import { space } from '@/theme';
import { MomCard } from './MomCard';

/** Lists the meeting minutes that the firm shares with the client. */
export function Mom() {
  const { projectId } = useRoute<RouteProp<ClientRoutes, 'Mom'>>().params;
  const navigation = useClientNavigation();
  const list = useLoaded(projectId, () => getMoms(projectId, 0), latestFirst<MomRecord>, { atOnce: false });
  // The client may have read some minutes or commented on them meanwhile.
  useReloadOnFocus(list);
  return (
    <Screen title="Minuts of Meeting">
      <LoadedList
        refreshes
        list={list}
        empty={<NoMom label="No minutes" />}
        style={styles.list}
        drawRow={(mom) => <MomCard data={mom} onPress={() => navigation.navigate('MomSpecific', { data: mom })} />}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ list: { gap: space.m, padding: space.m } });
