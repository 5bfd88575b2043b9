import { listenToConnection } from '@/platform/connectivity';
import { getState } from '@/store';
import { dropNulls, withDefaults } from './answerDefaults';

export type RequestFailure = Error & {
  response?: { status: number; data: unknown };
  /** No answer came, and the services may store the data twice if the app sends it again. */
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

const sessionListeners = new Set<{ run: () => void }>();

/** Calls `run` when the services no longer know the user's token, because the session was ended elsewhere. */
export function listenToEndedSession(run: () => void): () => void {
  // Wrap `run`: while a client looks at their profile, two stacks listen with the same function, and the set would hold it
  // only once.
  const listener = { run };
  sessionListeners.add(listener);
  return () => void sessionListeners.delete(listener);
}

// The services answer with JSON, but some errors are plain text.
const parse = (text: string): unknown => {
  if (text === '') return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
};

// The sign-in page of a Wi-Fi can answer any request in place of the services.
const isPage = (text: string) => text.trimStart().startsWith('<');

/** The hosts of services that recognise repeated requests, as the headers of their answers say. */
const recognising = new Set<string>();
const hostOf = (address: string) => address.split('/')[2];

/**
 * Whether the services at this address recognise a request that the app repeats after a lost answer. A firm's own services
 * store it twice.
 */
export const storesRetriesOnce = (address: string) => recognising.has(hostOf(address));

let isOffline = false;
listenToConnection(({ isConnected }) => void (isOffline = isConnected === false));

// Timeout of a request. Without it Android would wait forever after a lost connection, with a spinner over the screen.
export const REQUEST_TIMEOUT = 60_000;

async function send<T>(method: string, address: string, headers: Headers, body?: unknown): Promise<RequestResult<T>> {
  const wasOffline = isOffline;
  const isStoredTwice = () => 'Idempotency-Key' in headers && !storesRetriesOnce(address);
  try {
    const answer = await fetch(address, {
      method,
      headers: body === undefined ? headers : { 'Content-Type': 'application/json', ...headers },
      body: body === undefined ? undefined : JSON.stringify(body),
      signal: AbortSignal.timeout(REQUEST_TIMEOUT),
    });
    if (answer.headers.has('X-Counts-Once')) recognising.add(hostOf(address));
    const text = await answer.text();
    const data = parse(text);
    // A firm's own services may refuse a request with status 200 and an `error`.
    const isRefusal = Boolean((data as { error?: unknown } | null | undefined)?.error);
    if (answer.ok && !isRefusal) {
      if (isPage(text)) throw new Error(`${method} ${pathOf(address)} answered a page`);
      // Search only answers that contain a null: answers of the services in `backend/` are large, and hardly ever contain one.
      if (text.includes('null')) dropNulls(data);
      const complete = withDefaults(pathOf(address), data);
      return { data: complete as T, status: answer.status, headers: Object.fromEntries(answer.headers.entries()) };
    }
    const error: RequestFailure = new Error(`${method} ${pathOf(address)} answered ${answer.status}`);
    error.response = { status: answer.status, data };
    // A gateway answers this when it has passed on the request and got no answer itself.
    error.mayBeStored = [502, 504].includes(answer.status) && isStoredTwice();
    const isOwnToken = headers.Authorization !== undefined && headers.Authorization === bearer().Authorization;
    if (answer.status === 401 && isOwnToken) sessionListeners.forEach((listener) => listener.run());
    return { error };
  } catch (thrown) {
    const error: RequestFailure = thrown instanceof Error ? thrown : new Error(String(thrown));
    error.mayBeStored = !wasOffline && isStoredTwice();
    return { error };
  }
}

/** Returns an address for the log, without its query, which can contain people's names. */
export const pathOf = (address: string) => address.replace(/^https?:\/\/[^/]+/, '').split('?')[0];

export const getReq = <T>(address: string, headers: Headers = {}) => send<T>('GET', address, { ...bearer(), ...headers });

const justAsked = new Map<string, Promise<unknown>>();

/** Like `getReq`, for data that several components need when a screen opens: equal requests at that moment share an answer. */
export function getShared<T>(address: string): Promise<RequestResult<T>> {
  // The token is part of the key, so that two users never share an answer.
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

/** Converts an answer with `read`. Returns an error if `read` returns undefined or throws. */
export function readAnswer<Body, T>(result: RequestResult<Body | null>, read: (body: Body) => T | undefined): RequestResult<T> {
  if (result.error) return result;
  try {
    const data = read(result.data as Body);
    if (data !== undefined) return { ...result, data };
  } catch {
    // `read` throws if the answer lacks an object that it looks into.
  }
  return { error: new Error('The answer has not the expected shape') };
}

/** Whether the same request may succeed later: no answer came, or the services are down for the moment. */
export const isTemporary = ({ response }: RequestFailure) => response === undefined || response.status > 500;

/** Whether the services refused a change because it is based on an outdated version. A retry without a merge can't help. */
export const isConflict = ({ response }: RequestFailure) => response?.status === 409;

/**
 * Whether somebody has deleted the record, or what it belongs to. The services then say so: a "not found" page comes from a
 * proxy, for example while the services are updated.
 */
export const isDeleted = (error: RequestFailure) => error.response?.status === 404 && reasonOf(error) !== '';

/** Whether somebody else has changed or deleted the record meanwhile. */
export const isChangedOrDeleted = (error: RequestFailure) => isConflict(error) || isDeleted(error);

/** Returns `null` as the data if somebody has deleted the requested record. */
export const nullIfDeleted = <T>(answer: RequestResult<T>): RequestResult<T | null> =>
  answer.error && isChangedOrDeleted(answer.error) ? { data: null, status: 404, headers: {} } : answer;

/**
 * Whether the services refused a corrected save. That happens if the first save had arrived, though its answer was lost,
 * and others already use the record.
 */
export const isAlreadyStored = ({ response }: RequestFailure) => response?.status === 412;

/** Returns the services' message about a failed request, or an empty string if there is none. */
export function reasonOf({ response }: Partial<RequestFailure>): string {
  const said = (response?.data as { message?: unknown } | undefined)?.message;
  return typeof said === 'string' ? said : '';
}

/**
 * Returns why the services refuse a request to this user, who has lost the right or tried too often. An immediate retry
 * can't help. Returns an empty string for any other error.
 */
export const refusalOf = (error: RequestFailure): string => ([403, 429].includes(error.response?.status ?? 0) ? reasonOf(error) : '');

/**
 * Returns why the user can't load this any more: they lack the right, or somebody has deleted it or removed them from the
 * project. "Try again" couldn't help. Returns an empty string for any other error.
 */
export const whyUnavailable = (error: RequestFailure): string =>
  refusalOf(error) || (isDeleted(error) ? 'This is no longer available' : '');

/** Logs what failed, the error and the services' message, but none of the data that was sent. */
export function logFailure(what: string, error: unknown) {
  const failure = (error ?? {}) as Partial<RequestFailure>;
  console.log(what, failure.message ?? '', reasonOf(failure));
}
