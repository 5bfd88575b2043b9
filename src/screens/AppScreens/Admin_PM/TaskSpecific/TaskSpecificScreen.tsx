import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Loader2 } from '@/components/feedback/Loader';
import { screenOf } from '@/domain/tasks/kinds';
import type { StaffRoutes } from '@/navigation/routes';
import { colors } from '@/theme';
import { UnknownTask } from './components/UnknownTask';
import { taskScreens } from './taskScreens';

type Params = StaffRoutes['TaskSpecificTab'];

/** Opens a task in the screen for its kind. */
export function TaskSpecificScreen() {
  const { params } = useRoute<RouteProp<StaffRoutes, 'TaskSpecificTab'>>();
  // A notification can open another task in this screen. The new key mounts it afresh.
  return <Task key={params.id} {...params} />;
}

function Task({ id, data, cameFrom }: Params) {
  const [loading, setLoading] = useState(false);
  const [Screen] = useState(() => {
    const kind = screenOf(data);
    return kind && taskScreens[kind];
  });
  return (
    <View style={styles.page}>
      {Screen ? (
        <Screen id={id} initialData={data} cameFrom={cameFrom} setLoading={setLoading} />
      ) : (
        <UnknownTask task={data} />
      )}
      <Loader2 loading={loading} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
