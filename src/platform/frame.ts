import type { CSSProperties } from 'react';

/**
 * The size of what a `'use dom'` file draws: as large as what holds it. On phones that is a web view with nothing else
 * in it, whose page has no height of its own.
 */
export const frame: CSSProperties =
  '$$EXPO_DOM_HOST_OS' in globalThis ? { position: 'fixed', inset: 0 } : { position: 'relative', height: '100%' };
