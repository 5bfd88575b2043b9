import { StyleSheet, View } from 'react-native';
import { Path, Rect } from 'react-native-svg';
import { IllustrationCanvas } from '@/components/EmptyPicture';
import { accent } from '@/components/accent';
import { colors } from '@/theme';

/** A drawing of an empty notepad, shown when there are no minutes. */
export const NoMom = ({ label }: { label: string }) => (
  <View accessible accessibilityRole="image" accessibilityLabel={label} style={styles.none}>
    <IllustrationCanvas>
      <Rect x={62} y={24} width={116} height={140} rx={8} fill={accent().soft} />
      <Path d="M84 14v20M108 14v20M132 14v20M156 14v20" stroke={accent().light} strokeWidth={6} strokeLinecap="round" />
      <Path d="M80 62h64M80 84h80M80 106h48" stroke={colors.white} strokeWidth={6} strokeLinecap="round" />
      <Path d="m136 142 34-34 12 12-34 34-16 4z" fill={accent().light} />
    </IllustrationCanvas>
  </View>
);

const styles = StyleSheet.create({ none: { width: '60%', aspectRatio: 4 / 3, margin: 'auto' } });
