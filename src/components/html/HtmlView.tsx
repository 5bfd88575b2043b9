import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { openAddress } from '@/platform/openAddress';
import { type Mark, type Run, blocksOf } from '@/services/htmlBlocks';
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
    marks.map((mark) => looks[mark]),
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
  bold: { fontFamily: fonts.bold },
  link: { textDecorationLine: 'underline' },
  rule: { height: 1, backgroundColor: colors.line },
});

const looks: Partial<Record<Mark, TextStyle>> = { bold: styles.bold, italic: { fontStyle: 'italic' } };

// Underline and strikethrough share one style property, so a text with both needs a value of its own.
const lines: Record<string, TextStyle | undefined> = {
  'true false': { textDecorationLine: 'underline' },
  'false true': { textDecorationLine: 'line-through' },
  'true true': { textDecorationLine: 'underline line-through' },
};
