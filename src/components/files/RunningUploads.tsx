import { ActivityIndicator, StyleSheet, Text } from 'react-native';
import { accent } from '@/components/accent';
import { BottomBar } from '@/components/feedback/BottomBar';
import { colors, space, type } from '@/theme';
import { useUploads } from './uploads';

/** Shows which files are uploading, also after the user has moved on to another folder. */
export function RunningUploads() {
  const names = useUploads();
  if (names.length === 0) return null;
  return (
    <BottomBar style={styles.bar}>
      <ActivityIndicator size={20} color={accent().ink} />
      <Text numberOfLines={1} style={styles.text} accessibilityLiveRegion="polite">
        {names.length === 1 ? `Uploading ${names[0]} …` : `Uploading ${names.length} files …`}
      </Text>
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    borderTopWidth: 1,
    borderColor: colors.line,
  },
  text: { ...type.body, flex: 1 },
});
