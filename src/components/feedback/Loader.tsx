import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Overlay } from '@/components/overlay/Overlay';
import { colors } from '@/theme';

type Props = { loading: boolean; setLoading?: (loading: boolean) => void };

/** Covers the screen and takes every touch while a request runs. */
export function Loader2({ loading }: Props) {
  return (
    <Overlay visible={loading}>
      <View style={[styles.page, styles.tint]}>
        <ActivityIndicator size={50} color={colors.primary} accessibilityLabel="Loading" />
      </View>
    </Overlay>
  );
}

export function Loader({ loading }: Props) {
  return (
    <Overlay visible={loading}>
      <View style={[styles.page, styles.white]}>
        <ActivityIndicator size={50} color="purple" accessibilityLabel="Loading" />
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  tint: { backgroundColor: 'rgba(50,50,50,0.6)' },
  white: { backgroundColor: colors.white },
});
