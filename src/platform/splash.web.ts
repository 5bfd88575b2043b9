/** The page draws the splash while the app is still on its way. */
export function splashShownFor() {
  const [firstPaint] = performance.getEntriesByType('paint');
  return firstPaint ? performance.now() - firstPaint.startTime : 0;
}
