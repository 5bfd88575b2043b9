import { type ComponentType, Suspense, lazy, useState } from 'react';

type Screen = ComponentType<object>;

const waiting = new Map<Screen, () => Promise<void>>();

/** A screen whose code a browser loads apart from the first page. Screens read their route by `useRoute`. */
export function lazyScreen(load: () => Promise<Screen>): Screen {
  let loaded: Screen | undefined;
  const Later = lazy(async () => ({ default: await load() }));

  function LazyScreen(props: object) {
    // One that is loaded already shows at once, without an empty frame before.
    const [Component] = useState<Screen>(() => loaded ?? Later);
    return (
      <Suspense fallback={null}>
        <Component {...props} />
      </Suspense>
    );
  }

  waiting.set(LazyScreen, async () => {
    loaded = await load();
  });
  return LazyScreen;
}

/** Fetches the code of a screen that will be shown soon. */
export async function preloadScreen(screen: Screen) {
  const load = waiting.get(screen);
  waiting.delete(screen);
  // What can't be fetched now is asked for again when the screen opens.
  await load?.().catch(() => undefined);
}

/** Fetches the code of all screens while nobody waits for it, so that the first tap doesn't. */
export async function preloadScreens() {
  // A screen's code can name further ones, which join the end.
  for (const screen of waiting.keys()) await preloadScreen(screen);
}
