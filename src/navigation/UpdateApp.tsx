import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Backdrop } from '@/components/overlay/Backdrop';
import { Overlay } from '@/components/overlay/Overlay';
import { GlobalStyles } from '@/globalStyles';
import { openStore } from '@/platform/storeVersion';
import { colors, radius, space, type } from '@/theme';

const update = () => openStore().catch((error: unknown) => console.log('Update Button failed !!! ', error));

/** Covers the app until the user starts a version that is new enough. */
export function UpdateApp({ isUpdate, version }: { isUpdate: boolean; version: string }) {
  return (
    <Overlay blocking visible={isUpdate}>
      <Backdrop color="rgba(0,0,0,0.9)" />
      <View pointerEvents="box-none" style={styles.page}>
        <View style={styles.card}>
          <View style={styles.texts}>
            <Text accessibilityRole="header" style={styles.title}>
              New Update Available
            </Text>
            <Text style={styles.text}>{`There is a new version(Ver ${version}) of this app`}</Text>
            <Text style={styles.text}>available</Text>
          </View>
          <View style={styles.foot}>
            <Button label="Update" style={GlobalStyles.iosElevation} onPress={() => void update()} />
          </View>
        </View>
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  card: { width: '90%', borderRadius: radius.sheet, backgroundColor: colors.white },
  texts: { padding: space.xl, gap: space.xs },
  title: { ...type.title, textAlign: 'center', paddingBottom: space.s },
  text: { ...type.body, color: colors.textSoft, textAlign: 'center' },
  foot: { padding: space.l, borderTopWidth: 1, borderColor: colors.line },
});
