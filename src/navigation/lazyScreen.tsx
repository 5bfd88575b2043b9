import { type ComponentType, Suspense, lazy, useState } from 'react';
import { LoadingSpinner } from '@/components/lists/ListStates';
import { ErrorBoundary } from './ErrorBoundary';

const waiting = new Map<unknown, () => Promise<unknown>>();

/** A screen whose code a browser loads apart from the first page. Screens of the navigator read their route by `useRoute`. */
export function lazyScreen<Props extends object = object>(load: () => Promise<ComponentType<Props>>): ComponentType<Props> {
  type Screen = ComponentType<Props>;
  let loaded: Screen | undefined;
  const fetchCode = async () => (loaded ??= await load());

  function Content(props: Props) {
    // One that is loaded already shows at once, without an empty frame before. `lazy` keeps a failure for
    // good, so each try makes its own.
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

/** Fetches the code of a screen that will be shown soon. */
export async function preloadScreen(screen: unknown) {
  const fetchCode = waiting.get(screen);
  waiting.delete(screen);
  // What can't be fetched now is asked for again when the screen opens.
  await fetchCode?.().catch(() => undefined);
}

export async function preloadScreens(screens: unknown[]) {
  for (const screen of screens) await preloadScreen(screen);
}

/** Fetches the code of all screens that are known by then, but these. */
export async function preloadOthers(but: unknown[]) {
  // A screen's code can name further ones, which join the end.
  for (const screen of waiting.keys()) if (!but.includes(screen)) await preloadScreen(screen);
}
