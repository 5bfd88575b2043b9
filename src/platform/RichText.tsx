import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { EnrichedTextInput, type EnrichedTextInputInstance, type OnChangeStateEvent } from 'react-native-enriched-html';
import { colors, fonts } from '@/theme';

const tools = ['bold', 'italic', 'underline', 'unorderedList', 'orderedList'] as const;

/** What can be on or off where the cursor stands. */
export type RichTextTool = (typeof tools)[number];

export type RichTextControl = {
  toggle: (tool: RichTextTool) => void;
  /** Of what is selected, or typed next. */
  setColors: (colors: { foregroundColor?: string; backgroundColor?: string }) => void;
  /** Replaces everything by this HTML. */
  setText: (html: string) => void;
  /** Closes the keyboard. */
  blur: () => void;
};

export type RichTextProps = {
  ref: Ref<RichTextControl>;
  /** HTML to begin with. Later changes of it do nothing. */
  firstText: string;
  /** Gives HTML, or the empty text as long as nothing is written. */
  onChange: (html: string) => void;
  onTools: (on: RichTextTool[]) => void;
  onFocus: () => void;
  onBlur: () => void;
  placeholder: string;
};

// On phones only what stands in this is read as HTML.
const wrap = (html: string) => `<html>${html}</html>`;

function written(html: string) {
  const text = html.replace(/^<html>\s*|\s*<\/html>$/g, '');
  return /[^\s]/.test(text.replace(/<[^>]*>|&nbsp;/g, '')) ? text : '';
}

/** Text with bold words, colours and lists, to be written. */
export function RichText({ ref, firstText, onChange, onTools, onFocus, onBlur, placeholder }: RichTextProps) {
  // Above the keyboard there must be room for it and its buttons.
  const height = Math.max(LOWEST, useWindowDimensions().height * 0.25);
  const editor = useRef<EnrichedTextInputInstance>(null);
  // Another text would build another editor, without what was typed.
  const [begin] = useState(() => (firstText ? wrap(firstText) : undefined));
  // Some browsers' editors broke down when they had to report while they were being built.
  const [isBuilt, setBuilt] = useState(false);
  useEffect(() => setBuilt(true), []);
  // Before anybody was in it, it only reports the first text in its own writing.
  const isTouched = useRef(false);

  useImperativeHandle(ref, () => ({
    toggle(tool) {
      const on = editor.current;
      if (tool === 'bold') on?.toggleBold();
      if (tool === 'italic') on?.toggleItalic();
      if (tool === 'underline') on?.toggleUnderline();
      if (tool === 'unorderedList') on?.toggleUnorderedList();
      if (tool === 'orderedList') on?.toggleOrderedList();
    },
    setColors: (chosen) => editor.current?.setStyle(chosen),
    setText(html) {
      isTouched.current = true;
      editor.current?.setValue(wrap(html));
    },
    blur: () => editor.current?.blur(),
  }));

  return (
    <EnrichedTextInput
      ref={editor}
      defaultValue={begin}
      placeholder={placeholder}
      placeholderTextColor={colors.textFaint}
      cursorColor={colors.primary}
      style={{ ...styles.text, height }}
      htmlStyle={listStyle}
      onChangeHtml={isBuilt ? ({ nativeEvent }) => isTouched.current && onChange(written(nativeEvent.value)) : undefined}
      onChangeState={({ nativeEvent }: { nativeEvent: OnChangeStateEvent }) => onTools(tools.filter((tool) => nativeEvent[tool].isActive))}
      onFocus={() => {
        isTouched.current = true;
        onFocus();
      }}
      onBlur={onBlur}
    />
  );
}

const LOWEST = 140;
const listStyle = { ul: { bulletSize: 5, bulletColor: colors.text, marginLeft: 4, gapWidth: 10 }, ol: { marginLeft: 4, gapWidth: 6 } };

const styles = StyleSheet.create({
  text: { padding: 12, fontFamily: fonts.regular, fontSize: 14, lineHeight: 20, color: colors.text },
});
