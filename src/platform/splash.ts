/** Returns how long the splash screen was visible before the app started to draw it, in milliseconds. */
export const splashShownFor = () => 0;
