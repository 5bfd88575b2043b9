import { StyleSheet, View } from 'react-native';
import { Path, Rect } from 'react-native-svg';
import { IllustrationCanvas } from '@/components/EmptyPicture';
import { accent } from '@/components/accent';
import { colors } from '@/theme';

/** A drawing of an unfinished price list, shown when there is no quotation. */
export const NoQuotation = ({ label }: { label: string }) => (
  <View accessible accessibilityRole="image" accessibilityLabel={label} style={styles.place}>
    <IllustrationCanvas>
      <Rect x={66} y={16} width={108} height={148} rx={8} fill={accent().soft} />
      <Path d="M66 24a8 8 0 0 1 8-8h92a8 8 0 0 1 8 8v16H66z" fill={accent().light} />
      <Path
        d="M82 62h44M82 82h34M82 102h48M146 62h12M146 82h12M146 102h12"
        stroke={accent().light}
        strokeWidth={5}
        strokeLinecap="round"
        strokeDasharray="1 10"
      />
      <Path d="M82 122h76" stroke={colors.white} strokeWidth={4} strokeLinecap="round" />
      <Path d="M130 142h28" stroke={accent().light} strokeWidth={6} strokeLinecap="round" />
    </IllustrationCanvas>
  </View>
);

const styles = StyleSheet.create({ place: { width: '60%', aspectRatio: 4 / 3, alignSelf: 'center', marginTop: '25%' } });
