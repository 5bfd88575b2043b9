import { useNavigation, useRoute } from '@react-navigation/native';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors, space, touch, type } from '@/theme';

/** Stands where a screen is not built yet. */
export function PlainPage() {
  const navigation = useNavigation();
  const { name } = useRoute();
  return (
    <View style={styles.page}>
      <Text style={type.heading}>{name}</Text>
      {navigation.canGoBack() && (
        <Pressable accessibilityRole="button" style={styles.back} onPress={() => navigation.goBack()}>
          <Text style={styles.backText}>Go back</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.s, backgroundColor: colors.white },
  back: { minHeight: touch, justifyContent: 'center', paddingHorizontal: space.l },
  backText: { ...type.label, color: colors.primary },
});
