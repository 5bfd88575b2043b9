/** The page already shows the splash screen while the app's code is loading. */
export function splashShownFor() {
  const [firstPaint] = performance.getEntriesByType('paint');
  return firstPaint ? performance.now() - firstPaint.startTime : 0;
}
