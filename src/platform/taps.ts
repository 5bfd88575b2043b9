type Tap = { x: number; y: number; time: number };
type Target = { readonly isConnected: boolean; readonly textContent: string | null };

const SOON = 300;
const NEAR = 24;

/** Returns whether two taps are a double tap. */
export const isDoubleTap = (first: Tap, second: Tap) =>
  second.time - first.time < SOON && Math.hypot(second.x - first.x, second.y - first.y) < NEAR;

/** Returns what a tap has hit, with its text at that time: a button "Next" may turn into "Done". */
export const hitOf = (target: Target) => ({ target, text: target.textContent });

export const isChanged = ({ target, text }: ReturnType<typeof hitOf>) => !target.isConnected || target.textContent !== text;
