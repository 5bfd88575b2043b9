import { type ComponentType, type LazyExoticComponent, Suspense, lazy } from 'react';

type Screen = LazyExoticComponent<ComponentType<object>>;

const waiting: (() => Promise<unknown>)[] = [];

/** A screen whose code a browser loads apart from the first page. Screens read their route by `useRoute`. */
export function lazyScreen(load: () => Promise<ComponentType<object>>): ComponentType<object> {
  const loadModule = () => load().then((component) => ({ default: component }));
  const Component: Screen = lazy(loadModule);
  waiting.push(loadModule);
  return function LazyScreen(props: object) {
    return (
      <Suspense fallback={null}>
        <Component {...props} />
      </Suspense>
    );
  };
}

/** Fetches the code of all screens while nobody waits for it, so that the first tap doesn't. */
export async function preloadScreens() {
  for (const load of waiting.splice(0)) await load().catch(() => undefined);
}
