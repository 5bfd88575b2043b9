/** Spread this over a text field whose text should be selected on focus, so that typing replaces it. */
export const selectOnFocus: object = { selectTextOnFocus: true };
