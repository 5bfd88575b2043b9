import type { z } from 'zod';
import type { routes } from '../../backend/routes.ts';
import type { Refusal } from '../../backend/service.ts';
import { constants } from './constants';
import { getReq, postReq } from './requests';
import { saveHeader } from './saveId';
import { url } from './url';

// Only types come from the services: which operations there are, what each takes and what it answers.

type Operation<Method> = Extract<(typeof routes)[number], { method: Method }>;
/** By path. One whose path is any text to the compiler is left out: it would let every path pass. */
type Table<Method> = { [One in Operation<Method> as {} extends Record<One['path'], 1> ? never : One['path']]: One };
type Gets = Table<'GET'>;
type Posts = Table<'POST'>;
type Answer<One extends Operation<unknown>> = Exclude<ReturnType<One['run']>, Refusal>;

/** An address can carry numbers for texts. */
type Written<Text> = Text extends `${infer Digits extends number}` ? Digits | Text : Text;
type Wanted<Query> = { [Name in keyof Query]: Written<Query[Name]> } & Parameters<typeof url>[2];
/** Can be left out where nothing in it is needed. */
type Query<One extends Operation<unknown>> = object extends z.input<One['query']>
  ? [query?: Wanted<z.input<One['query']>>]
  : [query: Wanted<z.input<One['query']>>];

type AreaOf<Path> = Path extends `/api/${infer Rest}` ? AreaOf<`/${Rest}`> : Path extends `/${infer Name}/${string}` ? Name : never;
type Area = AreaOf<Operation<unknown>['path']>;

/** Which service has what; the accounts service has all that lies in no area. */
const bases: Record<Area | 'send' | 'verify', keyof typeof constants> = {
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
const addressOf = (path: string, query: Parameters<typeof url>[2]) =>
  url(constants[bases[path.replace('/api', '').split('/')[1] as Area] ?? 'B2B_BASE'], path, query);

export const get = <Path extends keyof Gets>(path: Path, ...[query]: Query<Gets[Path]>) =>
  getReq<Answer<Gets[Path]>>(addressOf(path, query));

/** What comes again under the same `saveId` counts once. */
export function post<Path extends keyof Posts>(
  path: Path,
  body: z.input<Posts[Path]['body']>,
  ...more: [...Query<Posts[Path]>, saveId?: string]
) {
  const [query, saveId] = more as unknown as [Parameters<typeof url>[2], string?];
  return postReq<Answer<Posts[Path]>>(addressOf(path, query), body, undefined, saveId ? saveHeader(saveId) : {});
}
