import { type ReactNode, useState } from 'react';
import { Image, type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/components/Icon';
import { colors } from '@/theme';

type Props = {
  uri?: string | null;
  /** What it shows, for those who don't see it. */
  label?: string;
  fit?: 'cover' | 'contain';
  /** Instead of the quiet picture sign. */
  placeholder?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** A remote picture; while it loads or when it can't, a quiet placeholder keeps its place. */
export function Picture({ uri, label, fit = 'cover', placeholder, style }: Props) {
  const [settled, setSettled] = useState<{ uri: string; loaded: boolean }>();
  const loaded = settled !== undefined && settled.uri === uri && settled.loaded;
  return (
    <View style={[styles.frame, style]}>
      {!loaded && (placeholder ?? <Icon name="image-outline" color={colors.outline} />)}
      {uri ? (
        <Image
          source={{ uri }}
          accessibilityLabel={label}
          resizeMode={fit}
          style={StyleSheet.absoluteFill as StyleProp<ImageStyle>}
          onLoad={() => setSettled({ uri, loaded: true })}
          onError={() => setSettled({ uri, loaded: false })}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center', backgroundColor: colors.line },
});
