import type { nameEditor as native } from './nameEditor';

/** Makes the text editor within a view a named text field for screen readers. Its package takes neither role nor name. */
export const nameEditor: typeof native = (around, name) => {
  const editable = (around as unknown as HTMLElement | null)?.querySelector('[contenteditable]');
  editable?.setAttribute('role', 'textbox');
  editable?.setAttribute('aria-multiline', 'true');
  editable?.setAttribute('aria-label', name);
};
