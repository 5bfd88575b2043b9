import { ActivityIndicator, StyleSheet } from 'react-native';
import { Backdrop } from '@/components/overlay/Backdrop';
import { Overlay } from '@/components/overlay/Overlay';
import { colors } from '@/theme';

type Props = { loading: boolean; setLoading?: (loading: boolean) => void };

const Spinner = ({ loading, behind, color }: { loading: boolean; behind: string; color: string }) => (
  <Overlay visible={loading}>
    <Backdrop color={behind} />
    <ActivityIndicator size={50} color={color} style={styles.spinner} accessibilityLabel="Loading" />
  </Overlay>
);

/** Dims the screen and blocks every touch while a request runs. */
export const Loader2 = ({ loading }: Props) => <Spinner loading={loading} behind="rgba(50,50,50,0.6)" color={colors.primary} />;

/** Like `Loader2`, but with a white background that hides the screen. */
export const Loader = ({ loading }: Props) => <Spinner loading={loading} behind={colors.white} color="purple" />;

const styles = StyleSheet.create({ spinner: { flex: 1 } });
