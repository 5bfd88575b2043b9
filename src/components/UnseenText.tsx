import { StyleSheet, Text } from 'react-native';

type Props = { children: string; /** Makes the text the title of its screen. */ title?: boolean };

/** Tells screen readers what others see by a colour or a place. */
export const UnseenText = ({ children, title = false }: Props) => (
  <Text accessibilityRole={title ? 'header' : undefined} style={styles.unseen}>
    {children}
  </Text>
);

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', userSelect: 'none' },
});
