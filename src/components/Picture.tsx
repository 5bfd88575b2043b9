import { type ReactNode, useState } from 'react';
import { Image, type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/components/Icon';
import { colors } from '@/theme';

type Props = {
  uri?: string | null;
  /** What the picture shows, for screen readers. */
  label?: string;
  fit?: 'cover' | 'contain';
  /** Shown instead of the default icon until the picture is loaded. */
  placeholder?: ReactNode;
  onFailed?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** Shows a picture from the web. The placeholder stays until the picture is loaded, or for good if loading fails. */
export function Picture({ uri, label, fit = 'cover', placeholder, onFailed, style }: Props) {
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
          onError={() => {
            setSettled({ uri, loaded: false });
            onFailed?.();
          }}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center', backgroundColor: colors.line },
});
