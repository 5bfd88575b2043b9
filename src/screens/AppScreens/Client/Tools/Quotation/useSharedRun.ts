import { useRef } from 'react';

/** Whoever calls while it runs shares the next run: many who call at once make two of it. */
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
