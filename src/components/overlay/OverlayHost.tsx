import { type ReactNode, useEffect, useSyncExternalStore } from 'react';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SnackbarHost } from '@/components/feedback/snackbar';
import { navigationRef } from '@/navigation/navigationRef';
import { dismissOverlaysFirst } from '@/platform/backKey';
import { guardDoubleTaps } from '@/platform/doubleTap';
import { Plane } from './Plane';
import { overlayStack } from './stack';
import { SystemDialogHost } from './systemDialog';

const doubleTapGuard = guardDoubleTaps(
  () => `${overlayStack.top()?.id} ${navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : ''}`,
);

/**
 * Wraps the navigator and renders all open overlays and the snackbars above it. It shrinks while the keyboard is open, so
 * that screens and sheets needn't handle the keyboard.
 */
export function OverlayHost({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  return (
    <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={insets.top} style={styles.fill}>
      <View {...doubleTapGuard} style={styles.fill} testID="app">
        {/* Screen readers ignore the siblings of an open overlay. This view keeps the snackbars from being siblings. */}
        <View style={styles.fill}>
          <Planes>{children}</Planes>
        </View>
        <SystemDialogHost />
        <SnackbarHost />
      </View>
    </KeyboardAvoidingView>
  );
}

// A component of its own, so that opening an overlay doesn't render the screens again.
function Planes({ children }: { children: ReactNode }) {
  const layers = useSyncExternalStore(overlayStack.subscribe, overlayStack.layers, overlayStack.layers);
  const top = layers.findLast(({ isHidden }) => !isHidden);
  const covered = top !== undefined;

  useEffect(() => {
    if (covered) dismissOverlaysFirst(overlayStack.dismissTop);
  }, [covered]);

  return (
    <>
      <Plane covered={covered} style={styles.fill}>
        {children}
      </Plane>
      {layers.map((layer) => (
        <Plane
          key={layer.id}
          overlay
          covered={layer !== top}
          onLeave={() => layer.onDismiss()}
          style={[StyleSheet.absoluteFill, layer.isHidden && styles.hidden]}
        >
          {layer.content}
        </Plane>
      ))}
    </>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, hidden: { display: 'none' } });
