import { createElement, useImperativeHandle, useState } from 'react';
import { TextInput } from 'react-native';
import type { RichTextProps } from './RichText';

export type { RichTextControl, RichTextTool } from './RichText';

/** A plain text field, into which tests type the HTML itself. */
export function RichText({ ref, firstText, placeholder, onChange, onFocus, onBlur }: RichTextProps) {
  const [text, setText] = useState(firstText);
  const change = (html: string) => {
    setText(html);
    onChange(html);
  };
  const set = (mark: string) => change(`<span style="${mark}">${text}</span>`);
  useImperativeHandle(ref, () => ({
    toggle: (tool) => change(`<${tool}>${text}</${tool}>`),
    setColors: ({ foregroundColor, backgroundColor }) =>
      set(foregroundColor ? `color: ${foregroundColor}` : `background-color: ${backgroundColor}`),
    setText: change,
    blur: onBlur,
  }));
  return createElement(TextInput, { placeholder, value: text, onChangeText: change, onFocus, onBlur });
}
