/*
 * Confirms a call-back request with a full panel that slides up inside an overlay. The caller
 * decides through `visible` when it shows, and the button leaves by navigating back rather than by
 * changing that flag.
 */
import { useWindowDimensions, Animated, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { CheckPicture } from '@/components/CheckPicture';
import { useEntrance } from '@/components/overlay/entrance';
import { Overlay } from '@/components/overlay/Overlay';
import { colors, fonts, space, type } from '@/theme';
import { useLoginNavigation } from '../navigation';

/**
 * `Panel` is a component of its own, so its hooks, among them `useEntrance`, run in a child of
 * `Overlay` and not in the component that renders the overlay.
 */
export const CallBackPromised = ({ visible }: { visible: boolean }) => (
  <Overlay visible={visible}>
    <Panel />
  </Overlay>
);

function Panel() {
  const navigation = useLoginNavigation();
  const { height } = useWindowDimensions();
  // Maps the entrance from 0 to 1 onto a shift from one window height to none. In a window 800
  // high the panel starts 800 below its place, is 400 below it at 0.5 and rests at 0.
  const translateY = useEntrance().interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <Animated.View style={[styles.panel, { transform: [{ translateY }] }]}>
      <CheckPicture size={130} />
      <Text accessibilityRole="header" style={styles.title}>
        Request Successful
      </Text>
      <View>
        <Text style={styles.line}>We have taken your request and our</Text>
        <Text style={styles.line}>team will contact you soon.</Text>
      </View>
      <Button kind="text" label="Return Home" style={styles.button} onPress={navigation.goBack} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  panel: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, padding: space.xl, backgroundColor: colors.onSelected },
  title: { ...type.title, fontFamily: fonts.bold, paddingTop: space.s, color: colors.white },
  line: { ...type.body, textAlign: 'center', color: colors.white },
  button: { marginTop: space.l, paddingHorizontal: space.xxl, backgroundColor: colors.white },
});
