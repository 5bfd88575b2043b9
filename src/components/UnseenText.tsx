import { StyleSheet, Text } from 'react-native';

/** Tells screen readers what others see by a colour or a place. */
export const UnseenText = ({ children }: { children: string }) => <Text style={styles.unseen}>{children}</Text>;

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', userSelect: 'none' },
});
