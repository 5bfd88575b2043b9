import { DAY } from './days';
import { onReconnect } from './loading';
import { signedInUserId } from './signedInUser';
import { after } from './timing';

/** Resolves after a time, or as soon as a lost connection is back. */
const nextChance = (ms: number) =>
  new Promise<void>((resolve) => {
    const stops = [after(ms, go), onReconnect(go)];
    function go() {
      stops.forEach((stop) => stop());
      resolve();
    }
  });

/**
 * Calls `send` until it returns true, each time after twice the pause. Gives up when the sender has signed out, or when the
 * next pause would be longer than a day.
 */
export async function sendAgain(send: () => Promise<boolean>, sender: string | undefined) {
  for (let pause = 10_000; pause < DAY; pause *= 2) {
    await nextChance(pause);
    if (signedInUserId() !== sender || (await send())) return;
  }
}
