import { useRef } from 'react';

/**
 * Returns a function that starts `run`. All calls during a run share one more run after it, so that many calls at once
 * cause only two.
 */
export function useSharedRun(run: () => Promise<unknown>): () => void {
  const state = useRef<'idle' | 'running' | 'asked'>('idle');
  const start = async () => {
    while (state.current === 'asked') {
      state.current = 'running';
      await run();
    }
    state.current = 'idle';
  };
  return () => {
    const isRunning = state.current !== 'idle';
    state.current = 'asked';
    if (!isRunning) void start();
  };
}
