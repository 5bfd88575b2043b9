import { StyleSheet, Text } from 'react-native';

type Props = { children: string; /** Makes the text the title of its screen. */ title?: boolean };

/** Text that only screen readers read, for what other users see by a colour or a position. */
export const UnseenText = ({ children, title = false }: Props) => (
  <Text accessibilityRole={title ? 'header' : undefined} style={styles.unseen}>
    {children}
  </Text>
);

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', userSelect: 'none' },
});
