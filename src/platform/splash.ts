/** How long the splash was to be seen before the app drew it. */
export const splashShownFor = () => 0;
