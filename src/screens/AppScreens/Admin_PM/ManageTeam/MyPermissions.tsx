import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { alertLater } from '@/components/feedback/snackbar';
import { NotLoaded } from '@/components/lists/ListStates';
import { Screen } from '@/components/Screen';
import { getProfile } from '@/domain/company/requests';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { useLoaded } from '@/services/loading';
import { space } from '@/theme';
import { RightsSections } from './components/RightsSections';

/** Shows the signed-in user's rights. */
export function MyPermissions() {
  const permissions = useLoaded('permissions', getProfile, ({ data }) => data.rolesAssigned ?? {}, { atOnce: false });
  useReloadOnFocus(permissions);
  const { data: map, failed } = permissions;
  const [opened, setOpened] = useState<{ of?: object; feature: string }>({ feature: '' });
  useEffect(() => {
    if (failed) alertLater(100, 'Please try again later ', 'error');
  }, [failed]);
  return (
    <Screen title="My Permission">
      {map ? (
        <ScrollView contentContainerStyle={styles.sections}>
          <RightsSections
            ticks
            map={map}
            // After each reload the first section is open again.
            open={opened.of === map ? opened.feature : Object.keys(map)[0]}
            setOpen={(feature) => setOpened({ of: map, feature })}
          />
        </ScrollView>
      ) : (
        <NotLoaded of={permissions} />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({ sections: { gap: space.m, padding: space.m } });
