/** In pixels. Every phone's keyboard is higher than this, and the bars of browsers are lower. */
export const MIN_KEYBOARD_HEIGHT = 150;
