import { getState } from '@/store';
import { withDefaults } from './answerDefaults';

export type RequestFailure = Error & {
  response?: { status: number; data: unknown };
  /** No answer came, and sent again it would count twice. */
  mayBeStored?: boolean;
};
export type RequestResult<T> =
  | { data: T; status: number; headers: Record<string, string>; error?: undefined }
  | { error: RequestFailure; data?: undefined };

type Headers = Record<string, string>;

export const bearer = (): Headers => {
  const token = getState().userInfoReducer.userInfo.data?.accessToken;
  return token ? { Authorization: `Bearer ${token}` } : {};
};

let onUnknownToken = () => {};

/** Calls `run` when the services don't know the token of the signed-in user: their session was ended elsewhere. */
export function listenToEndedSession(run: () => void): () => void {
  onUnknownToken = run;
  return () => void (onUnknownToken = () => {});
}

// fetch has no shared idea of "the body, whatever it is": services answer JSON, some failures plain text.
const parse = (text: string): unknown => {
  if (text === '') return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
};

// In the place of the services a Wi-Fi's sign-in page can answer, whatever was asked.
const isPage = (text: string) => text.trimStart().startsWith('<');

let knowsIds = false;

/** Whether the services count once what is sent again after a lost answer. Others store it twice. */
export const storesRetriesOnce = () => knowsIds;

// Android waits without end for an answer that a lost connection can't bring, and a spinner covers the screen.
const PATIENCE = 60_000;

async function send<T>(method: string, address: string, headers: Headers, body?: unknown): Promise<RequestResult<T>> {
  try {
    const answer = await fetch(address, {
      method,
      headers: body === undefined ? headers : { 'Content-Type': 'application/json', ...headers },
      body: body === undefined ? undefined : JSON.stringify(body),
      signal: AbortSignal.timeout(PATIENCE),
    });
    knowsIds ||= answer.headers.has('X-Counts-Once');
    const text = await answer.text();
    const data = parse(text);
    if (answer.ok) {
      if (isPage(text)) throw new Error(`${method} ${pathOf(address)} answered a page`);
      return { data: withDefaults(pathOf(address), data) as T, status: answer.status, headers: Object.fromEntries(answer.headers.entries()) };
    }
    const error: RequestFailure = new Error(`${method} ${pathOf(address)} answered ${answer.status}`);
    error.response = { status: answer.status, data };
    if (answer.status === 401 && headers.Authorization && headers.Authorization === bearer().Authorization) onUnknownToken();
    return { error };
  } catch (thrown) {
    const error: RequestFailure = thrown instanceof Error ? thrown : new Error(String(thrown));
    error.mayBeStored = 'Idempotency-Key' in headers && !knowsIds;
    return { error };
  }
}

/** An address as it may be logged: without its query, which can name people. */
export const pathOf = (address: string) => address.replace(/^https?:\/\/[^/]+/, '').split('?')[0];

export const getReq = <T>(address: string, headers: Headers = {}) => send<T>('GET', address, { ...bearer(), ...headers });

const justAsked = new Map<string, Promise<unknown>>();

/** For what several parts of a screen want as it opens: who asks at the same moment gets the same answer. */
export function getShared<T>(address: string): Promise<RequestResult<T>> {
  // Another user's question is another one.
  const question = `${address} ${bearer().Authorization}`;
  const asked = justAsked.get(question) as Promise<RequestResult<T>> | undefined;
  if (asked) return asked;
  const answer = getReq<T>(address);
  justAsked.set(question, answer);
  setTimeout(() => justAsked.delete(question));
  return answer;
}

export const deleteReq = <T>(address: string) => send<T>('DELETE', address, bearer());

export const postReq = <T>(address: string, body?: unknown, _unused?: unknown, headers: Headers = {}) =>
  send<T>('POST', address, { ...bearer(), ...headers }, body);

export const putReq = <T>(address: string, body: unknown, authorization: string, headers: Headers = {}) =>
  send<T>('PUT', address, { Authorization: authorization, ...headers }, body);

/** What `read` makes of an answer; one that it can't read has failed. */
export function readAnswer<Body, T>(result: RequestResult<Body | null>, read: (body: Body) => T | undefined): RequestResult<T> {
  if (result.error) return result;
  try {
    const data = read(result.data as Body);
    if (data !== undefined) return { ...result, data };
  } catch {
    // What isn't there can't be looked into.
  }
  return { error: new Error('The answer has not the expected shape') };
}

/** Whether the services refused it since it rests on a state that has passed: sent again, it would be refused again. */
export const isConflict = ({ response }: RequestFailure) => response?.status === 409;

/** Whether somebody else was faster: what should be changed has moved on, or is gone. */
export const isChangedOrDeleted = (error: RequestFailure) => isConflict(error) || error.response?.status === 404;

/** The answer to who asks for one record; nothing once somebody has deleted it. */
export const nullIfDeleted = <T>(answer: RequestResult<T>): RequestResult<T | null> =>
  answer.error && isChangedOrDeleted(answer.error) ? { data: null, status: 404, headers: {} } : answer;

/** Whether a corrected save was refused since the first one had arrived, though its answer was lost, and is in use. */
export const isAlreadyStored = ({ response }: RequestFailure) => response?.status === 412;

/** What the service said to a refusal; an empty text when it said nothing. */
export function reasonOf({ response }: Partial<RequestFailure>): string {
  const said = (response?.data as { message?: unknown } | undefined)?.message;
  return typeof said === 'string' ? said : '';
}

/** Why the services refuse it to this person, who has lost the right, or tried too often: trying again at once can't help. */
export const refusalOf = (error: RequestFailure): string => ([403, 429].includes(error.response?.status ?? 0) ? reasonOf(error) : '');

/** Logs what went wrong: where, how and what the service said, nothing that was sent. */
export function logFailure(what: string, error: unknown) {
  const failure = (error ?? {}) as Partial<RequestFailure>;
  console.log(what, failure.message ?? '', reasonOf(failure));
}
