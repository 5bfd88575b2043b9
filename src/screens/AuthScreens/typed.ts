import { type Dispatch, type SetStateAction, useEffect, useState } from 'react';

const kept = new Map<string, unknown>();

/** `useState` for what the user types during the first login. The value stays when the user goes back a step and returns. */
export function useTyped<T>(userId: string, field: string, start: T): [typed: T, setTyped: Dispatch<SetStateAction<T>>] {
  const key = `${userId} ${field}`;
  const [typed, setTyped] = useState(() => (kept.has(key) ? (kept.get(key) as T) : start));
  useEffect(() => void kept.set(key, typed), [key, typed]);
  return [typed, setTyped];
}
