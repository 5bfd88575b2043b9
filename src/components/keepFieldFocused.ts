/** Spread over the view around the buttons of a field: in a browser a press on them would take the cursor out of it. */
export const keepFieldFocused: object = { onMouseDown: (event: { preventDefault: () => void }) => event.preventDefault() };
