import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View, type ViewInstance } from 'react-native';
import { EnrichedTextInput, type EnrichedTextInputInstance, type OnChangeStateEvent } from 'react-native-enriched-html';
import { colors, fonts } from '@/theme';
import { setFocusedEditor } from './keyboard';
import { nameEditor } from './nameEditor';

const tools = ['bold', 'italic', 'underline', 'unorderedList', 'orderedList'] as const;

/** A format that can be on or off at the cursor. */
export type RichTextTool = (typeof tools)[number];

export type RichTextControl = {
  toggle: (tool: RichTextTool) => void;
  /** Sets the colours of the selected text, or of what the user types next. */
  setColors: (colors: { foregroundColor?: string; backgroundColor?: string }) => void;
  /** Replaces the whole text by this HTML. */
  setText: (html: string) => void;
  /** Closes the keyboard. */
  blur: () => void;
};

export type RichTextProps = {
  ref: Ref<RichTextControl>;
  /** The initial HTML. Later changes of this prop are ignored. */
  firstText: string;
  /** Called with the new HTML, or with an empty text if the user has written nothing. */
  onChange: (html: string) => void;
  onTools: (on: RichTextTool[]) => void;
  onFocus: () => void;
  onBlur: () => void;
  placeholder: string;
};

const BLOCK = /<(p|h\d|[uo]l|li|div|br|blockquote|codeblock|table)\b/i;

// On phones the editor reads a text as HTML only if it is in an <html> element. On iPhones it drops the spaces outside of paragraphs
// and lists, so put a text without any into a paragraph.
const wrap = (html: string) => `<html>${BLOCK.test(html) ? html : `<p>${html}</p>`}</html>`;

function written(html: string) {
  const text = html.replace(/^<html>\s*|\s*<\/html>$/g, '');
  return /[^\s]/.test(text.replace(/<[^>]*>|&nbsp;/g, '')) ? text : '';
}

/** A text editor with bold words, colours and lists. */
export function RichText({ ref, firstText, onChange, onTools, onFocus, onBlur, placeholder }: RichTextProps) {
  // Take only a quarter of the window, so that the editor and its buttons fit above the keyboard.
  const height = Math.max(LOWEST, useWindowDimensions().height * 0.25);
  const around = useRef<ViewInstance>(null);
  const editor = useRef<EnrichedTextInputInstance>(null);
  // Keep the first value: another `defaultValue` would create a new editor and lose what the user typed.
  const [begin] = useState(() => (firstText ? wrap(firstText) : undefined));
  // In some browsers the editor crashed if it had `onChangeHtml` during its first render, so it gets that only afterwards.
  const [isBuilt, setBuilt] = useState(false);
  useEffect(() => setBuilt(true), []);
  // In browsers the editor is in the page only after the second render.
  useEffect(() => nameEditor(around.current, placeholder), [isBuilt, placeholder]);
  // Before the user has focused it, the editor only reports the initial text in its own HTML. That is no change.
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
    <View ref={around}>
      <EnrichedTextInput
        ref={editor}
        accessibilityLabel={placeholder}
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
          setFocusedEditor(() => editor.current?.blur());
          onFocus();
        }}
        onBlur={() => {
          setFocusedEditor();
          onBlur();
        }}
      />
    </View>
  );
}

const LOWEST = 140;
const listStyle = { ul: { bulletSize: 5, bulletColor: colors.text, marginLeft: 4, gapWidth: 10 }, ol: { marginLeft: 4, gapWidth: 6 } };

const styles = StyleSheet.create({
  text: { padding: 12, fontFamily: fonts.regular, fontSize: 14, lineHeight: 20, color: colors.text },
});
