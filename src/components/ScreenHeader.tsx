import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { colors, space, type } from '@/theme';

type Props = {
  title: string;
  /** What the arrow does instead of going back one screen. */
  onBack?: () => void;
  /** Buttons at the right end. */
  right?: ReactNode;
  /** The colour behind it. */
  ground?: string;
};

export function ScreenHeader({ title, onBack, right, ground = colors.white }: Props) {
  const navigation = useNavigation();
  return (
    <View style={[styles.header, { backgroundColor: ground }]}>
      <IconButton icon="arrow-left" label="Go back" color={colors.text} onPress={onBack ?? (() => navigation.goBack())} />
      <Text numberOfLines={1} accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {right}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    paddingHorizontal: space.xs,
  },
  title: { ...type.title, flex: 1, paddingHorizontal: space.xs },
});
