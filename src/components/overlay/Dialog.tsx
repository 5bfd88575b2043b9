import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { colors, radius, space, type } from '@/theme';
import { Overlay } from './Overlay';

type Props = {
  visible: boolean;
  /** The back key or a tap beside the card; without it only the card's own controls close it. */
  onDismiss?: () => void;
  title?: string;
  /** Of the card: width, padding. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A card in the middle of the screen. */
export function Dialog({ visible, onDismiss, title, style, children }: Props) {
  return (
    <Overlay visible={visible} onDismiss={onDismiss}>
      <View style={styles.page}>
        <Pressable testID="backdrop" style={styles.backdrop} onPress={onDismiss} />
        <View style={[styles.card, style]}>
          {title !== undefined && <Text style={styles.title}>{title}</Text>}
          {children}
        </View>
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: space.l },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: colors.backdrop },
  card: {
    width: '100%',
    maxWidth: 360,
    maxHeight: '100%',
    padding: space.xl,
    borderRadius: radius.sheet,
    backgroundColor: colors.white,
  },
  title: { ...type.title, paddingBottom: space.m },
});
