import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { type Form, stillNeeded, useMissing } from '@/components/fields/form';
import { listenToConnection } from '@/platform/connectivity';
import { type } from '@/theme';

type Props = { form?: Form; uploading?: boolean };

/** Tells beside a disabled button what the form still needs. A press scrolls to the first missing field. */
export function WaitsFor({ form, uploading = false }: Props) {
  const missing = useMissing(form);
  if (missing.length > 0) {
    return (
      <Pressable accessibilityRole="button" onPress={form?.check}>
        <Text numberOfLines={2} style={styles.text}>{stillNeeded(missing)}</Text>
      </Pressable>
    );
  }
  return uploading && <Uploading />;
}

function Uploading() {
  const [offline, setOffline] = useState(false);
  useEffect(() => listenToConnection(({ isConnected }) => setOffline(isConnected === false)), []);
  return <Text style={styles.text}>{offline ? 'Waiting for a connection to upload …' : 'Waiting for the upload …'}</Text>;
}

const styles = StyleSheet.create({
  text: { ...type.small, textAlign: 'center' },
});
