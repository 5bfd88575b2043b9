import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, Text, TextInput, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { BorderLabel } from '@/components/fields/BorderLabel';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { colors, radius, shadow, space, tag, type } from '@/theme';

// Components that the progress reports share.

type CardProps = {
  title: ReactNode;
  /** Shown right of the title. */
  aside: ReactNode;
  children?: ReactNode;
};

export const TaskCard = ({ title, aside, children }: CardProps) => (
  <View style={styles.card}>
    <View style={styles.row}>
      <Text style={styles.title}>{title}</Text>
      <View style={styles.aside}>{aside}</View>
    </View>
    {children}
  </View>
);

/** A framed text. The caption stands on the frame. */
export const Framed = ({ caption, children }: { caption?: string; children?: ReactNode }) => (
  <View style={[styles.frame, caption !== undefined && styles.captioned]}>
    {caption !== undefined && <BorderLabel text={caption} style={styles.caption} />}
    {typeof children === 'string' ? <Text style={type.body}>{children}</Text> : children}
  </View>
);

/** A text field for an answer, which isn't sent or kept. */
export function Answer({ placeholder, multiline = false }: { placeholder: string; multiline?: boolean }) {
  const [text, setText] = useState('');
  return (
    <TextInput
      accessibilityLabel={placeholder}
      placeholder={placeholder}
      placeholderTextColor={colors.textFaint}
      multiline={multiline}
      value={text}
      onChangeText={setText}
      style={[styles.answer, multiline && styles.lines]}
    />
  );
}

export const Fact = ({ caption, value }: { caption: string; value: string }) => (
  <Text style={type.body}>
    {caption}
    <Text style={type.label}>{value}</Text>
  </Text>
);

export const PictureRow = ({ link, children }: { link?: string; children?: ReactNode }) => (
  <View style={styles.row}>
    <Picture uri={link} style={styles.picture} />
    <View style={styles.beside}>{typeof children === 'string' ? <Text style={type.body}>{children}</Text> : children}</View>
  </View>
);

/** The buttons with which the user attaches files and photos. */
export const Attachments = ({ onAttach, onCamera }: { onAttach: () => void; onCamera: () => void }) => (
  <View style={styles.attachments}>
    <Text style={styles.title}>Attachments</Text>
    <IconButton icon="paperclip" label="Attach files" onPress={onAttach} />
    <IconButton icon="camera-outline" label="Take a photo" onPress={onCamera} />
  </View>
);

/** Small pictures of the attached files. */
export const Thumbnails = ({ links }: { links: string[] }) =>
  links.map((link, at) => <Picture key={`${at} ${link}`} uri={link} label={`Attachment ${at + 1}`} style={styles.thumbnail} />);

export const Resolved = () => <Text style={styles.resolved}>Resolved</Text>;

/** A heading that the user presses to show or hide what follows. */
export const Fold = ({ open, onPress, children }: { open: boolean; onPress: () => void; children: ReactNode }) => (
  <Pressable accessibilityRole="button" aria-expanded={open} style={styles.fold} onPress={onPress}>
    {children}
    <Icon name={open ? 'chevron-up-circle-outline' : 'chevron-down-circle-outline'} />
  </Pressable>
);

export const ColumnHeadings = () => (
  <View style={styles.headings}>
    <Text style={type.small}>TASK NAME</Text>
    <Text style={type.small}>STARTS - END</Text>
  </View>
);

export const ink = StyleSheet.create({
  /** The task's progress so far. */
  progress: { ...type.label, color: '#017F43' },
  /** The progress made on the day of the report. */
  change: { color: colors.primaryLight },
});

const styles = StyleSheet.create({
  headings: { flexDirection: 'row', justifyContent: 'space-between' },
  card: { gap: space.m, padding: space.m, borderRadius: radius.card, backgroundColor: colors.white, boxShadow: shadow },
  row: { flexDirection: 'row', gap: space.s },
  title: { ...type.label, flex: 1 },
  aside: { alignItems: 'flex-end' },
  frame: { padding: space.m, borderWidth: 1, borderColor: colors.line, borderRadius: radius.field },
  captioned: { marginTop: space.s },
  caption: { backgroundColor: colors.white },
  answer: { ...type.body, padding: 0 },
  lines: { minHeight: 60, padding: space.s, borderWidth: 1, borderColor: colors.line, borderRadius: radius.field, textAlignVertical: 'top' },
  picture: { width: 60, height: 60, borderRadius: radius.field },
  beside: { flex: 1, minHeight: 60, padding: space.s, borderWidth: 1, borderColor: colors.line, borderRadius: radius.field },
  attachments: { flexDirection: 'row', alignItems: 'center' },
  thumbnail: { width: 50, height: 50, borderRadius: radius.field },
  resolved: { ...tag, alignSelf: 'flex-end', paddingHorizontal: space.m, paddingVertical: space.xs, color: '#008000', backgroundColor: '#C7E7D8' },
  fold: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: 44 },
});
