import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { listenToConnection } from '@/platform/connectivity';
import { createObservable } from './observable';
import { logFailure, readAnswer, type RequestResult, whyUnavailable } from './requests';

/** Counts how often a user has repeated an action soon after it ended, as after a failure. */
export const repeats = createObservable(0);

/** Counts the saves whose answer was lost: the user was asked to look whether the services have stored them. */
export const lostAnswers = createObservable(0);
const SOON = 5000;

/** Runs a user's action that takes a while, and ignores further presses meanwhile. `running` is true until it has ended. */
export function useAction<Given extends unknown[]>(
  run: (...given: Given) => Promise<unknown>,
): [act: (...given: Given) => Promise<void>, running: boolean] {
  const [running, setRunning] = useState(false);
  const busy = useRef(false);
  const endedAt = useRef(0);
  const act = async (...given: Given) => {
    if (busy.current) return;
    busy.current = true;
    if (Date.now() - endedAt.current < SOON) repeats.set(repeats.get() + 1);
    setRunning(true);
    await run(...given).finally(() => {
      busy.current = false;
      endedAt.current = Date.now();
      setRunning(false);
    });
  };
  return [act, running];
}

/**
 * Detects late answers: call `const current = ask()` before a request and `if (!current()) return` after it. An answer is
 * late if a newer request has started or the component was removed.
 */
export function useLatest(): () => () => boolean {
  const question = useRef(0);
  useEffect(() => () => void (question.current = -1), []);
  return () => {
    if (question.current < 0) return () => false;
    const mine = ++question.current;
    return () => question.current === mine;
  };
}

/**
 * Returns what `find` finds for a key, such as the name for an id. Returns undefined until the answer is there, and without
 * a key. Drops late answers for another key.
 */
export function useLookup<T>(key: string | undefined, find: (key: string) => Promise<T>): T | undefined {
  const [found, setFound] = useState<{ key: string; value: T }>();
  const search = useEffectEvent(find);
  useEffect(() => {
    if (key === undefined) return;
    let asked = true;
    void search(key).then((value) => asked && setFound({ key, value }));
    return () => void (asked = false);
  }, [key]);
  return found?.key === key ? found?.value : undefined;
}

/** Calls `run` each time that a lost connection is back, until the returned function is called. */
export function onReconnect(run: () => void): () => void {
  let isLost = false;
  return listenToConnection(({ isConnected }) => {
    if (isConnected && isLost) run();
    isLost = !isConnected;
  });
}

/** While `failed` is true, calls `reload` as soon as a lost connection is back. */
export function useReconnect(failed: boolean, reload: () => void) {
  const run = useEffectEvent(reload);
  useEffect(() => (failed ? onReconnect(() => run()) : undefined), [failed]);
}

/** Returns an answer if it is a list, otherwise undefined. */
export const listOf = <Row>(body: Row[] | null | undefined): Row[] | undefined => (Array.isArray(body) ? body : undefined);

/** Returns the list in an answer's `data`, or undefined if there is none. */
export const listInData = <Row>(body: { data?: Row[] | null } | null | undefined): Row[] | undefined => listOf(body?.data);

/** Returns a list in reverse order, because the services send the oldest entry first. */
export const latestFirst = <Row>(body: Row[] | null | undefined): Row[] | undefined => listOf(body)?.toReversed();

/** Returns a function that accepts an answer only if it has one of these fields. */
export const recordWith =
  <Body extends object>(...fields: (keyof Body)[]) =>
  (body: Body): Body | undefined =>
    fields.some((field) => body[field] !== undefined) ? body : undefined;

export type Loaded<T> = {
  data: T | undefined;
  /** The latest load failed. `data` is then still from an earlier load, if there was one. */
  failed: boolean;
  /** Why trying again can't help: the user has no right, made too many attempts, or the data is deleted. */
  refusal?: string;
  loading: boolean;
  reload: () => Promise<void>;
  setData: (change: T | ((before: T | undefined) => T | undefined)) => void;
};

/**
 * Loads data for a screen. `question` identifies it, for example by a project id or a search text: when it changes, the
 * hook drops the old data and any late answer. The load fails if `read` returns undefined. With `atOnce: false` nothing
 * loads until the caller calls `reload`.
 */
export function useLoaded<Body, T>(
  question: string,
  request: () => Promise<RequestResult<Body | null>>,
  read: (body: Body) => T | undefined,
  { atOnce: loadOnMount = true }: { atOnce?: boolean } = {},
): Loaded<T> {
  const [answer, setAnswer] = useState<{ question: string; data?: T; failed: boolean; refusal?: string; loading: boolean }>();
  const ask = useLatest();
  const ofQuestion = (known: typeof answer) => (known?.question === question ? known : undefined);
  const here = ofQuestion(answer);

  const reload = async () => {
    const current = ask();
    setAnswer((before) => ({
      question,
      data: ofQuestion(before)?.data,
      failed: false,
      loading: true,
    }));
    const { data, error } = readAnswer(await request().catch((error: Error) => ({ error })), read);
    if (error) logFailure('Error while loading : ', error);
    if (!current()) return;
    const result = { question, failed: error !== undefined, refusal: error && whyUnavailable(error), loading: false };
    setAnswer((before) => (ofQuestion(before) ? { ...result, data: error ? before?.data : data } : before));
  };

  const loadAtOnce = useEffectEvent(() => {
    if (loadOnMount) void reload();
  });
  useEffect(() => loadAtOnce(), [question]);
  useReconnect(here?.failed ?? false, () => void reload());

  return {
    data: here?.data,
    failed: here?.failed ?? false,
    refusal: here?.refusal,
    loading: here?.loading ?? loadOnMount,
    reload,
    setData(change) {
      setAnswer((before) => ({
        question,
        failed: false,
        loading: false,
        data: typeof change === 'function' ? (change as (before: T | undefined) => T | undefined)(ofQuestion(before)?.data) : change,
      }));
      // The running load may bring back the data from before the change, so replace it by a new one.
      if (here?.loading) void reload();
    },
  };
}

/** Repeats a failed request when its answer is needed: the connection may be back. */
export const tryAgain = ({ failed, reload }: Pick<Loaded<unknown>, 'failed' | 'reload'>) => {
  if (failed) void reload();
};

/** Wraps data of the app itself, for components that expect loaded data. */
export const staticList = <T>(data: T): Loaded<T> => ({
  data,
  failed: false,
  loading: false,
  reload: async () => {},
  setData: () => {},
});
