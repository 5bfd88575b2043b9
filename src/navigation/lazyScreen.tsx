import { type ComponentType, Suspense, lazy, useState } from 'react';
import { LoadingSpinner } from '@/components/lists/ListStates';
import { ErrorBoundary } from './ErrorBoundary';

const waiting = new Map<unknown, () => Promise<unknown>>();

/** Creates a screen whose code browsers load only when it opens. Screens of a navigator read their route by `useRoute`. */
export function lazyScreen<Props extends object = object>(load: () => Promise<ComponentType<Props>>): ComponentType<Props> {
  type Screen = ComponentType<Props>;
  let loaded: Screen | undefined;
  const fetchCode = async () => (loaded ??= await load());

  function Content(props: Props) {
    // If the code is loaded already, render it at once, without an empty frame. `lazy` also caches a failed load, so each
    // retry needs a new `lazy`.
    const [Component] = useState<Screen>(() => loaded ?? lazy(async () => ({ default: await fetchCode() })));
    return (
      <Suspense fallback={<LoadingSpinner />}>
        <Component {...props} />
      </Suspense>
    );
  }

  const LazyScreen = (props: Props) => (
    <ErrorBoundary>
      <Content {...props} />
    </ErrorBoundary>
  );
  waiting.set(LazyScreen, fetchCode);
  return LazyScreen;
}

/** Loads the code of a screen before the user opens it. */
export async function preloadScreen(screen: unknown) {
  const fetchCode = waiting.get(screen);
  waiting.delete(screen);
  // Ignore a failure: the screen loads its code again when it opens.
  await fetchCode?.().catch(() => undefined);
}

export async function preloadScreens(screens: unknown[]) {
  for (const screen of screens) await preloadScreen(screen);
}

/** Loads all code that is not loaded yet, except that of the screens in `but`. */
export async function preloadOthers(but: unknown[]) {
  // The code of a screen can create further lazy screens. They join the end of `waiting`, and this loop reaches them too.
  for (const screen of waiting.keys()) if (!but.includes(screen)) await preloadScreen(screen);
}
