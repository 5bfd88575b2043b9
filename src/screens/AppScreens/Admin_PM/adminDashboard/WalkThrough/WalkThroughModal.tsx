import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Backdrop } from '@/components/overlay/Backdrop';
import { Overlay } from '@/components/overlay/Overlay';
import { colors, fonts, radius, space, touch } from '@/theme';
import { HEADER_HEIGHT, Initials } from '../components/StaffHeader';
import { CreateSign, TAB_BAR_HEIGHT, TabCopy } from '../components/TabBar';
import { Arrow } from './Arrow';

type Step = { tab: string; /** The tab's index in the tab bar. */ at: number; text: string };

const steps: Step[] = [
  { tab: 'Create', at: 2, text: 'Tap on the button to add projects, files etc.' },
  { tab: 'Chat', at: 3, text: 'Tap “Chat” for instant, seamless conversations.' },
  { tab: 'Task', at: 4, text: 'Tap “Task” for quick task creation in a snap.' },
  { tab: 'Tools', at: 1, text: 'Tap “Tools” to have your files, quotations and reports at hand.' },
  { tab: 'Home', at: 0, text: 'Tap “home” view your dashboard for a quick overview and easy navigation ' },
];

/** Explains the parts of the staff home one after the other. Each press shows the next. */
export function WalkThroughModal({ onClose }: { onClose: () => void }) {
  const [at, setAt] = useState(0);
  const step = steps.at(at);
  return (
    <Overlay visible onDismiss={onClose}>
      <Backdrop color="rgba(0,0,0,0.5)" />
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={step ? 'Next' : 'Close'}
        style={StyleSheet.absoluteFill}
        onPress={() => (step ? setAt(at + 1) : onClose())}
      />
      <View style={styles.page}>
        {step ? <AtTab {...step} /> : <AtProfile />}
        {step ? (
          <Pressable accessibilityRole="button" style={styles.skip} onPress={onClose}>
            <Text style={styles.text}>Skip</Text>
          </Pressable>
        ) : (
          <Button label="Finish" style={styles.finish} onPress={onClose} />
        )}
      </View>
    </Overlay>
  );
}

function AtTab({ tab, at, text }: Step) {
  // Put the text on the side of the tab with more room.
  const onLeft = at >= 2;
  const middle = `${at * 20 + 10}%` as const;
  const side = onLeft ? { right: `${90 - at * 20}%` as const } : { left: middle };
  return (
    <>
      <View style={[styles.hint, side, onLeft ? styles.endsThere : styles.startsThere]}>
        <Text style={[styles.text, styles.bubble]}>{text}</Text>
        <Arrow size={56} flipX={!onLeft} />
      </View>
      <View style={[styles.tab, { left: `${at * 20}%` }]}>
        {tab === 'Create' ? (
          <CreateSign />
        ) : (
          <View style={styles.circle}>
            <TabCopy name={tab} selected={tab === 'Home'} />
          </View>
        )}
      </View>
    </>
  );
}

const AtProfile = () => (
  <>
    <View style={styles.ring}>
      <Initials />
    </View>
    <View style={styles.underProfile}>
      <Arrow size={32} flipX flipY />
      <Text style={[styles.text, styles.bubble]}>
        Manage your profile easily. update information preferences and setting seamlessly.
      </Text>
    </View>
  </>
);

const styles = StyleSheet.create({
  page: { flex: 1, pointerEvents: 'box-none' },
  text: { fontFamily: fonts.medium, fontSize: 18, lineHeight: 24, color: colors.white },
  // The text is white and needs a dark background: the screen behind is too bright.
  bubble: { padding: space.m, borderRadius: radius.card, backgroundColor: colors.onSelected },
  skip: {
    position: 'absolute',
    top: HEADER_HEIGHT,
    right: space.l,
    minHeight: touch,
    justifyContent: 'center',
    paddingHorizontal: space.l,
    borderRadius: radius.pill,
    backgroundColor: colors.onSelected,
  },
  finish: {
    position: 'absolute',
    right: space.l,
    bottom: TAB_BAR_HEIGHT + space.l,
    backgroundColor: colors.primaryLight,
  },
  hint: { position: 'absolute', bottom: TAB_BAR_HEIGHT + space.s, maxWidth: 220, gap: space.xs, pointerEvents: 'none' },
  endsThere: { alignItems: 'flex-end', paddingLeft: space.l },
  startsThere: { alignItems: 'flex-start' },
  tab: {
    position: 'absolute',
    bottom: 0,
    width: '20%',
    height: TAB_BAR_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  circle: {
    width: TAB_BAR_HEIGHT,
    height: TAB_BAR_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.white,
  },
  // The ring lies exactly over the initials in the header.
  ring: {
    position: 'absolute',
    top: (HEADER_HEIGHT - touch) / 2,
    right: space.s,
    width: touch,
    height: touch,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.white,
    pointerEvents: 'none',
  },
  underProfile: {
    position: 'absolute',
    top: HEADER_HEIGHT,
    right: space.xs,
    width: 240,
    paddingRight: space.m,
    alignItems: 'flex-end',
    gap: space.s,
    pointerEvents: 'none',
  },
});
