import { type ReactNode, useEffect, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { SnackbarHost } from '@/components/snackbar';
import { listenToBackKey } from '@/platform/backKey';
import { overlayStack } from './stack';
import { SystemDialogHost } from './systemDialog';

/** Stands once around the navigator; draws every open overlay, then the snackbars. */
export function OverlayHost({ children }: { children: ReactNode }) {
  const layers = useSyncExternalStore(overlayStack.subscribe, overlayStack.layers, overlayStack.layers);
  const covered = layers.length > 0;

  // Listening starts with the first overlay: the latest listener is asked first, before the navigator.
  useEffect(() => (covered ? listenToBackKey(overlayStack.dismissTop) : undefined), [covered]);

  return (
    <View style={styles.fill} testID="app">
      <View style={styles.fill} aria-hidden={covered} importantForAccessibility={covered ? 'no-hide-descendants' : 'auto'}>
        {children}
      </View>
      {layers.map((layer, at) => (
        <View key={layer.id} style={StyleSheet.absoluteFill} aria-hidden={at < layers.length - 1}>
          {layer.content}
        </View>
      ))}
      <SystemDialogHost />
      <SnackbarHost />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
