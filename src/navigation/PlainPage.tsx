import { useNavigation, useRoute } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { colors, space, type } from '@/theme';

/** Stands where a screen is not built yet. */
export function PlainPage({ children }: { children?: ReactNode }) {
  const navigation = useNavigation();
  const { name } = useRoute();
  return (
    <View style={styles.page}>
      <Text style={type.heading}>{name}</Text>
      {navigation.canGoBack() && <Button kind="text" label="Go back" onPress={() => navigation.goBack()} />}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.s, backgroundColor: colors.white },
});
