import type { selectOnFocus as native } from './selectOnFocus';

type OnField = { currentTarget: HTMLInputElement };

let justPressed: HTMLInputElement | undefined;

// Browsers select a field's text at the Tab key. This does so for a press and for `autoFocus`, too. `selectTextOnFocus` can't:
// it also selects when the user comes back from another tab, and only after a timer. The next digit would replace those typed
// so far.
export const selectOnFocus: typeof native = {
  ref(field: HTMLInputElement | null) {
    // Only a field with `autoFocus` already has the focus here.
    if (field && field === document.activeElement) field.select();
  },
  onMouseDown({ currentTarget: field }: OnField) {
    justPressed = field === document.activeElement ? undefined : field;
    // A field that has lost the focus to a button is still selected. `onClick` would take that for dragging.
    if (justPressed) document.getSelection()?.removeAllRanges();
  },
  onClick({ currentTarget: field }: OnField) {
    const hasDragged = field.selectionStart !== field.selectionEnd;
    if (field === justPressed && !hasDragged) field.select();
    justPressed = undefined;
  },
};
