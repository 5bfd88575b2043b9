import type { z } from 'zod';
import type { routes } from '../../backend/routes.ts';
import type { Refusal } from '../../backend/service.ts';
import { constants } from './constants';
import * as requests from './requests';
import { saveHeader } from './saveId';
import { url } from './url';

// The app imports only types from the services: which operations exist, what each takes and what it answers.

type Operation = (typeof routes)[number];
/** The operations by path. Omits any whose path the compiler only knows as `string`: it would allow every path. */
type Operations<Method> = {
  [One in Extract<Operation, { method: Method }> as string extends One['path'] ? never : One['path']]: One;
};
export type Gets = Operations<'GET'>;
export type Posts = Operations<'POST'>;
type Deletes = Operations<'DELETE'>;

/** The app gets a list, also if the services write its rows one by one. */
type Received<Result> = Result extends IteratorObject<infer Row> ? Row[] : Exclude<Result, Refusal>;
export type Answer<One extends Operation> = Received<ReturnType<One['run']>>;

/** A parameter that allows certain digits as text, such as "1", also accepts the number. */
type Written<Text> = Text extends `${infer Digits extends number}` ? Digits | Text : Text;
/** Most requests send the user's id, even if the services ignore it. */
type Query<One extends Operation> = { userId?: string } & {
  [Name in keyof z.input<One['query']> as string extends Name ? never : Name]: Written<z.input<One['query']>[Name]>;
};
/** Callers can omit the query if no parameter is required. */
type WithQuery<One extends Operation, More extends unknown[] = []> = object extends Query<One>
  ? [query?: Query<One>, ...More]
  : [query: Query<One>, ...More];

type AreaOf<Path> = Path extends `/api/${infer Rest}` ? AreaOf<`/${Rest}`> : Path extends `/${infer Area}/${string}` ? Area : never;
type Area = AreaOf<Operation['path']>;

/** The service that answers the paths of each area. The accounts service (`B2B_BASE`) answers all other paths. */
const bases: Record<Area | 'send' | 'verify', keyof typeof constants> = {
  User: 'CHAT_BASE',
  accounts: 'PMT_BASE',
  'daily-report': 'PMT_BASE',
  'e-service': 'EMAIL_BASE',
  enterprise: 'B2B_BASE',
  feedback: 'PO_BASE',
  file: 'PMT_BASE',
  'file-manager': 'PMT_BASE',
  inventory: 'PO_BASE',
  'main-quotation': 'QUOTATION_BASE',
  'material-request': 'PMT_BASE',
  message: 'CHAT_BASE',
  mom2: 'PMT_BASE',
  newdashboard: 'PMT_BASE',
  notifications: 'NOTIFY_BASE',
  projects: 'PMT_BASE',
  rfi: 'PMT_BASE',
  rooms: 'CHAT_BASE',
  send: 'EMAIL_BASE',
  timelines2: 'PMT_BASE',
  timesheet: 'PMT_BASE',
  user: 'B2B_BASE',
  vendor: 'PO_BASE',
  vendorAssign: 'PO_BASE',
  verify: 'EMAIL_BASE',
};

function addressAt(path: string, query: object = {}) {
  const [area] = path.replace(/^\/(api\/)?/, '').split('/');
  return url(constants[bases[area as Area] ?? 'B2B_BASE'], path, query as Parameters<typeof url>[2]);
}

/** Returns an operation's address, for requests that the functions below can't make, such as the download of a PDF. */
export const addressOf = <Path extends Operation['path']>(path: Path, ...[query]: WithQuery<Extract<Operation, { path: Path }>>) =>
  addressAt(path, query);

export const get = <Path extends keyof Gets>(path: Path, ...[query]: WithQuery<Gets[Path]>) =>
  requests.getReq<Answer<Gets[Path]>>(addressAt(path, query));

/** Like `get`, for data that several components need when a screen opens: equal requests at that moment share an answer. */
export const getShared = <Path extends keyof Gets>(path: Path, ...[query]: WithQuery<Gets[Path]>) =>
  requests.getShared<Answer<Gets[Path]>>(addressAt(path, query));

/**
 * The services store a request only once per `saveId`, so that the app can repeat it after a lost answer. `seen` is the
 * version that the user has edited: if the record has changed since, the services answer with a conflict (see
 * `changeLatest`).
 */
export const post = <Path extends keyof Posts>(
  path: Path,
  body: z.input<Posts[Path]['body']>,
  ...[query, saveId, seen]: WithQuery<Posts[Path], [saveId?: string, seen?: string]>
) =>
  requests.postReq<Answer<Posts[Path]>>(addressAt(path, query), body, undefined, {
    ...(saveId && saveHeader(saveId)),
    ...(seen && { 'X-Seen': seen }),
  });

export const remove = <Path extends keyof Deletes>(path: Path, ...[query]: WithQuery<Deletes[Path]>) =>
  requests.deleteReq<Answer<Deletes[Path]>>(addressAt(path, query));
