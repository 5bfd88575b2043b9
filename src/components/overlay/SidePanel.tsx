import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { createSlide } from '@/components/slide';
import { colors, shadow } from '@/theme';
import { Backdrop } from './Backdrop';
import { Overlay } from './Overlay';
import { type SheetControl, TIME, usePhase } from './Sheet';

type Props = {
  /** Comes from `useSheet`. */
  control: SheetControl;
  /** The panel's content, as high as the screen. */
  children: ReactNode;
};

/** A menu that slides in from the left. The user closes it by the back key, a tap beside it or a push to the left. */
export function SidePanel({ control, children }: Props) {
  const phase = usePhase({ control });
  const close = () => control.close();
  return (
    <Overlay visible={phase !== 'closed'} onDismiss={close}>
      <Panel closing={phase === 'closing'} onClose={close}>
        {children}
      </Panel>
    </Overlay>
  );
}

type PanelProps = { closing: boolean; onClose: () => void; children: ReactNode };

function Panel({ closing, onClose, children }: PanelProps) {
  const { top, bottom, left } = useSafeAreaInsets();
  const { width: screen } = useWindowDimensions();
  // A strip of the screen stays visible, so that the user can tap beside the panel.
  const [width] = useState(() => Math.min(WIDEST, screen - STRIP) + left);
  const [slide] = useState(() => createSlide({ width, isMovedLeft: true, time: TIME, onChange: onClose }));
  useEffect(() => slide.to(closing), [slide, closing]);

  const opacity = slide.x.interpolate({ inputRange: [-width, 0], outputRange: [0, 1] });
  const place = { top: -top, bottom: -bottom, left: -left, paddingTop: top, paddingBottom: bottom, paddingLeft: left };
  return (
    <>
      <Backdrop label="Close menu" opacity={opacity} onPress={onClose} />
      <Animated.View {...slide.panHandlers} style={[styles.panel, place, slide.style, { width }]}>
        {children}
      </Animated.View>
    </>
  );
}

const WIDEST = 320;
const STRIP = 56;

const styles = StyleSheet.create({
  panel: { position: 'absolute', backgroundColor: colors.white, boxShadow: shadow },
});
