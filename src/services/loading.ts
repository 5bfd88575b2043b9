import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { listenToConnection } from '@/platform/connectivity';
import { logFailure, readAnswer, refusalOf, type RequestResult } from './requests';

/**
 * A user's action that takes a while: presses during its run are ignored, and the flag says that it runs.
 */
export function useAction<Given extends unknown[]>(
  run: (...given: Given) => Promise<unknown>,
): [act: (...given: Given) => Promise<void>, running: boolean] {
  const [running, setRunning] = useState(false);
  const busy = useRef(false);
  const act = async (...given: Given) => {
    if (busy.current) return;
    busy.current = true;
    setRunning(true);
    await run(...given).finally(() => {
      busy.current = false;
      setRunning(false);
    });
  };
  return [act, running];
}

/**
 * Tells late answers apart: `const current = ask()` before a request, `if (!current()) return` after it.
 * An answer is late when a newer question was asked or the screen has gone.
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

/** What `find` gives for a key, such as the name for an id. Nothing until then, nor without a key; a late answer is dropped. */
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

/** What has failed is loaded again as soon as a lost connection is back. */
export function useReconnect(failed: boolean, reload: () => void) {
  const run = useEffectEvent(reload);
  useEffect(() => {
    if (!failed) return undefined;
    let lost = false;
    return listenToConnection(({ isConnected }) => {
      if (isConnected && lost) run();
      lost = !isConnected;
    });
  }, [failed]);
}

/** For an answer that has to be a list. */
export const listOf = <Row>(body: Row[] | null | undefined): Row[] | undefined => (Array.isArray(body) ? body : undefined);

/** For an answer that has to have a list as its `data`. */
export const listInData = <Row>(body: { data?: Row[] | null } | null | undefined): Row[] | undefined => listOf(body?.data);

/** A list turned round: the services list what is oldest first. */
export const latestFirst = <Row>(body: Row[] | null | undefined): Row[] | undefined => listOf(body)?.toReversed();

/** For an answer that has to be a record with this field. */
export const recordWith =
  <Body extends object>(field: keyof Body) =>
  (body: Body): Body | undefined =>
    body[field] === undefined ? undefined : body;

export type Loaded<T> = {
  data: T | undefined;
  /** The latest load failed; `data` still holds what an earlier one brought. */
  failed: boolean;
  /** Why the signed-in user may not load it. */
  refusal?: string;
  loading: boolean;
  reload: () => Promise<void>;
  setData: (change: T | ((before: T | undefined) => T | undefined)) => void;
};

/**
 * What a screen shows of one question. `question` names it (a project id, a search text): when it changes,
 * the old answer goes and a late one is dropped. What `read` can't read has failed. Nothing is asked before `reload` is called, unless `atOnce`.
 */
export function useLoaded<Body, T>(
  question: string,
  request: () => Promise<RequestResult<Body | null>>,
  read: (body: Body) => T | undefined,
  { atOnce = true }: { atOnce?: boolean } = {},
): Loaded<T> {
  const [answer, setAnswer] = useState<{ question: string; data?: T; failed: boolean; refusal?: string; loading: boolean }>();
  const ask = useLatest();
  const here = answer?.question === question ? answer : undefined;

  const reload = async () => {
    const current = ask();
    setAnswer((before) => ({
      question,
      data: before?.question === question ? before.data : undefined,
      failed: false,
      loading: true,
    }));
    const { data, error } = readAnswer(await request().catch((error: Error) => ({ error })), read);
    if (error) logFailure('Error while loading : ', error);
    if (!current()) return;
    setAnswer((before) => ({
      question,
      data: error ? before?.data : data,
      failed: error !== undefined,
      refusal: error && refusalOf(error),
      loading: false,
    }));
  };

  const loadAtOnce = useEffectEvent(() => {
    if (atOnce) void reload();
  });
  useEffect(() => loadAtOnce(), [question]);
  useReconnect(here?.failed ?? false, () => void reload());

  return {
    data: here?.data,
    failed: here?.failed ?? false,
    refusal: here?.refusal,
    loading: here?.loading ?? atOnce,
    reload,
    setData: (change) =>
      setAnswer((before) => ({
        question,
        failed: false,
        loading: false,
        data: typeof change === 'function' ? (change as (before: T | undefined) => T | undefined)(before?.data) : change,
      })),
  };
}

/** For lists that stand in the app itself. */
export const staticList = <T>(data: T): Loaded<T> => ({
  data,
  failed: false,
  loading: false,
  reload: async () => {},
  setData: () => {},
});
