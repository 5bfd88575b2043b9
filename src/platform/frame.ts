import type { CSSProperties } from 'react';

/**
 * The style of the outermost element in a `'use dom'` file, so that it fills its container. On phones the container is a
 * web view, whose page has no height of its own.
 */
export const fillContainer: CSSProperties =
  '$$EXPO_DOM_HOST_OS' in globalThis ? { position: 'fixed', inset: 0 } : { position: 'relative', height: '100%' };
