/*
 * Prints the sections of a legal text as one scrolling block. Headings and paragraphs are nested
 * in a single `Text`, so they share its font and line breaks alone separate them.
 */
import { Fragment } from 'react';
import { Pressable, ScrollView, StyleSheet, Text } from 'react-native';
import { colors, fonts } from '@/theme';

/** Each item of a list is a paragraph of its own. */
export type Section = { heading: string; paragraphs: string[] };

/**
 * A heading “A” with paragraphs “x” and “y” becomes “A\nx\ny\n”. The next section starts with
 * another “\n”, which leaves one blank line between them. Headings serve as keys and must differ
 * within a text.
 */
export const LegalText = ({ sections }: { sections: Section[] }) => (
  <ScrollView style={styles.page} contentContainerStyle={styles.content}>
    <Pressable accessible={false}>
      <Text style={styles.text}>
        {sections.map(({ heading, paragraphs }, at) => (
          <Fragment key={heading}>
            {at > 0 && '\n'}
            <Text style={styles.heading}>{heading}</Text>
            {`\n${paragraphs.join('\n')}\n`}
          </Fragment>
        ))}
      </Text>
    </Pressable>
  </ScrollView>
);

/**
 * A heading overrides the font, size and line height; its colour comes from the surrounding text.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingBottom: 10 },
  text: { fontFamily: fonts.regular, fontSize: 12, lineHeight: 18, color: colors.black },
  heading: { fontFamily: fonts.bold, fontSize: 14, lineHeight: 24 },
});
