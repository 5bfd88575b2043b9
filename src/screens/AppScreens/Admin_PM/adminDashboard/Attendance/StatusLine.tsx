import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { colors, space, type } from '@/theme';

type Props = {
  text: string;
  /** Without an icon the line shows a spinner. */
  icon?: IconName;
  kind?: 'error' | 'success';
};

export function StatusLine({ text, icon, kind }: Props) {
  const color = kind ? colors[kind] : colors.textSoft;
  return (
    <View style={styles.notice} accessibilityLiveRegion="polite">
      {icon ? <Icon name={icon} size={20} color={color} /> : <ActivityIndicator size={20} color={colors.primary} />}
      <Text style={[styles.text, { color }]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: 24 },
  text: { ...type.body, flex: 1 },
});
