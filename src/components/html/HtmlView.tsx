import { Platform, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { openAddress } from '@/platform/openAddress';
import { type Run, blocksOf } from '@/services/htmlBlocks';
import { logFailure } from '@/services/requests';
import { colors, fonts, space, type } from '@/theme';

type Props = {
  html: string | null | undefined;
  /** Text style. Headings use it too, in bold. */
  style?: StyleProp<TextStyle>;
  linkColor?: string;
  /** Leaves no space between paragraphs, for short previews. */
  tight?: boolean;
};

/** Shows a record's HTML as native text. */
export const HtmlView = ({ html, style, linkColor, tight = false }: Props) => (
  <View style={!tight && styles.blocks}>
    {blocksOf(html ?? '').map(({ kind, runs, marker, depth }, at) =>
      kind === 'rule' ? (
        <View key={at} style={styles.rule} />
      ) : (
        <View key={at} style={[styles.row, { paddingLeft: Math.max(0, depth - 1) * space.l }]}>
          {depth > 0 && <Text style={[type.body, style, styles.marker]}>{marker}</Text>}
          <Text style={[type.body, style, styles.text, kind === 'heading' && styles.bold]}>
            {runs.map((run, place) => (
              <Piece key={place} {...run} linkColor={linkColor} />
            ))}
          </Text>
        </View>
      ),
    )}
  </View>
);

function Piece({ text, marks, link, color, backgroundColor, linkColor = colors.blue }: Run & Pick<Props, 'linkColor'>) {
  const style = [
    marks.includes('bold') && styles.bold,
    marks.includes('italic') && styles.italic,
    lines[`${marks.includes('underline')} ${marks.includes('strike')}`],
    color && { color },
    backgroundColor && { backgroundColor },
  ];
  if (!link) return <Text style={style}>{text}</Text>;
  const open = () => void openAddress(link).catch((error: unknown) => logFailure('Error while opening a link : ', error));
  return (
    <Text accessibilityRole="link" style={[style, styles.link, !color && { color: linkColor }]} onPress={open}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  blocks: { gap: space.xs },
  row: { flexDirection: 'row' },
  marker: { minWidth: space.l + space.xs },
  text: { flex: 1, minWidth: 0 },
  // iPhones can't slant the app's fonts. There italic words get the system's font, which takes its weight from `fontWeight`.
  bold: { fontFamily: fonts.bold, ...Platform.select({ ios: { fontWeight: 'bold' } }) },
  italic: { fontStyle: 'italic', ...Platform.select({ ios: { fontFamily: 'system-ui' } }) },
  link: { textDecorationLine: 'underline' },
  rule: { height: 1, backgroundColor: colors.line },
});

// Underline and strikethrough share one style property, so a text with both needs a value of its own.
const lines: Record<string, TextStyle | undefined> = {
  'true false': { textDecorationLine: 'underline' },
  'false true': { textDecorationLine: 'line-through' },
  'true true': { textDecorationLine: 'underline line-through' },
};
