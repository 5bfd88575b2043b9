import { type ComponentRef, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { BorderLabel, outlinedStyles } from '@/components/fields/BorderLabel';
import { IconButton } from '@/components/buttons/IconButton';
import type { IconName } from '@/components/Icon';
import { keepFieldFocused } from '@/components/keepFieldFocused';
import { Dialog } from '@/components/overlay/Dialog';
import { RichText, type RichTextControl, type RichTextTool } from '@/platform/RichText';
import { useLater } from '@/services/timing';
import { colors, radius, space, touch } from '@/theme';

const swatches = ['#D50000', '#00C853', '#2962FF', '#FFD600', '#FF4081', '#AA00FF', '#00B8D4', '#FF6D00', 'white', 'black'];

type Tool = { icon: IconName; label: string };
const marks: (Tool & { tool: RichTextTool })[] = [
  { icon: 'format-bold', label: 'Bold', tool: 'bold' },
  { icon: 'format-italic', label: 'Italic', tool: 'italic' },
  { icon: 'format-underline', label: 'Underline', tool: 'underline' },
];
const inks: (Tool & { ink: 'backgroundColor' | 'foregroundColor' })[] = [
  { icon: 'marker', label: 'Highlight colour', ink: 'backgroundColor' },
  { icon: 'format-color-text', label: 'Text colour', ink: 'foregroundColor' },
];
const lists: typeof marks = [
  { icon: 'format-list-bulleted', label: 'Bulleted list', tool: 'unorderedList' },
  { icon: 'format-list-numbered', label: 'Numbered list', tool: 'orderedList' },
];

export type PointsControl = { setText: (html: string) => void };

export type PointsProps = {
  ref: Ref<PointsControl>;
  points: string;
  onChange: (html: string) => void;
  /** Called with the editor's view when the editor is focused, and with `null` on blur. */
  onTyping: (place: ComponentRef<typeof View> | null) => void;
};

/** A rich text editor for the points of a meeting. */
export function PointsEditor({ ref, points, onChange, onTyping }: PointsProps) {
  const later = useLater();
  const box = useRef<ComponentRef<typeof View>>(null);
  const editor = useRef<RichTextControl>(null);
  const [on, setOn] = useState<RichTextTool[]>([]);
  const [ink, setInk] = useState<'backgroundColor' | 'foregroundColor'>();
  useImperativeHandle(ref, () => ({ setText: (html) => editor.current?.setText(html) }));

  const toggle = ({ icon, label, tool }: (typeof marks)[number]) => (
    <IconButton
      key={tool}
      icon={icon}
      label={on.includes(tool) ? `${label}, on` : label}
      color={on.includes(tool) ? colors.primary : colors.textSoft}
      style={[styles.tool, on.includes(tool) && styles.on]}
      onPress={() => editor.current?.toggle(tool)}
    />
  );
  return (
    <View ref={box} role="group" aria-label="Points" style={styles.box}>
      {points.length > 1 && <BorderLabel text="Points" style={outlinedStyles.label} />}
      <RichText
        ref={editor}
        firstText={points}
        placeholder="Points"
        onChange={onChange}
        onTools={setOn}
        onFocus={() => onTyping(box.current)}
        onBlur={() => onTyping(null)}
      />
      <View {...keepFieldFocused} style={styles.tools}>
        {marks.map(toggle)}
        {inks.map(({ icon, label, ink: chosen }) => (
          <IconButton key={label} icon={icon} label={label} color={colors.textSoft} style={styles.tool} onPress={() => later(300, () => setInk(chosen))} />
        ))}
        {lists.map(toggle)}
        <IconButton
          icon="keyboard-close"
          label="Hide keyboard"
          color={colors.textSoft}
          style={styles.tool}
          onPress={() => {
            editor.current?.blur();
            Keyboard.dismiss();
          }}
        />
      </View>
      <Dialog keepsKeyboard visible={ink !== undefined} title="Pick Color :" onDismiss={() => setInk(undefined)}>
        <View {...keepFieldFocused} style={styles.swatches}>
          {swatches.map((color) => (
            <Pressable
              key={color}
              accessibilityRole="button"
              accessibilityLabel={color}
              style={[styles.swatch, { backgroundColor: color }]}
              onPress={() => {
                if (ink) editor.current?.setColors({ [ink]: color });
                setInk(undefined);
              }}
            />
          ))}
        </View>
      </Dialog>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { marginTop: 6, borderWidth: 1, borderColor: colors.field, borderRadius: radius.field },
  tools: { flexDirection: 'row', borderTopWidth: 1, borderColor: colors.line },
  // Lets all eight buttons fit on a small phone.
  tool: { flex: 1, width: 'auto', minWidth: 0 },
  on: { backgroundColor: colors.selected, borderRadius: radius.field },
  swatches: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: space.m },
  swatch: { width: touch, height: touch, borderRadius: radius.pill, borderWidth: 1, borderColor: colors.outline },
});
