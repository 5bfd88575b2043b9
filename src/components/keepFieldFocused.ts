/** Spread this over the view around a field's buttons: in a browser, pressing one of them would otherwise blur the field. */
export const keepFieldFocused: object = { onMouseDown: (event: { preventDefault: () => void }) => event.preventDefault() };
