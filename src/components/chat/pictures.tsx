import { StyleSheet, View } from 'react-native';
import { Circle, Path, Rect } from 'react-native-svg';
import { accent } from '@/components/accent';
import { EmptyPicture, IllustrationCanvas } from '@/components/EmptyPicture';
import { colors } from '@/theme';

const Bubbles = () => (
  <>
    <Rect x={40} y={36} width={104} height={58} rx={16} fill={accent().light} />
    <Path d="M56 92v18l20-18z" fill={accent().light} />
    <Rect x={104} y={80} width={96} height={54} rx={16} fill={accent().pale} />
    <Path d="M184 132v18l-20-18z" fill={accent().pale} />
    {[72, 92, 112].map((x) => (
      <Circle key={x} cx={x} cy={65} r={6} fill={colors.white} />
    ))}
  </>
);

/** The illustration for a room without messages. */
export const NoDiscussion = () => (
  <EmptyPicture text="No Discussion has been Done">
    <Bubbles />
  </EmptyPicture>
);

/** The illustration for an empty list of rooms. Screen readers read `label` instead. */
export const NoChats = ({ label }: { label: string }) => (
  <View accessible accessibilityRole="image" accessibilityLabel={label} style={styles.picture}>
    <IllustrationCanvas>
      <Bubbles />
    </IllustrationCanvas>
  </View>
);

const styles = StyleSheet.create({ picture: { width: '60%', aspectRatio: 4 / 3, margin: 'auto' } });
