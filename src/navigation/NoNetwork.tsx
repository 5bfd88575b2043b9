import { StyleSheet, Text, View } from 'react-native';
import { Overlay } from '@/components/overlay/Overlay';
import { colors, space, type } from '@/theme';
import { NoInternet } from './NoInternet';

/** Covers the app while there is no connection. Despite its name, `networkAvailable` is true then. */
export function NoNetwork({ networkAvailable }: { networkAvailable: boolean }) {
  return (
    <Overlay blocking visible={networkAvailable}>
      <View role="alert" style={styles.page}>
        <NoInternet />
        <Text accessibilityRole="header" style={styles.heading}>
          No Internet Connection
        </Text>
        <Text style={styles.text}>Please check you Internet connection</Text>
        <Text style={styles.text}>and try again</Text>
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: space.xl, backgroundColor: colors.white },
  heading: { ...type.title, paddingTop: space.xl, paddingBottom: space.s },
  text: { ...type.body, color: colors.textSoft, textAlign: 'center' },
});
