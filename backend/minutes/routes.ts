import { z } from 'zod';
import type { LibraryMaterial, MomComment, MomPointTemplate, MomRecord } from '../../src/domain/minutes/types.ts';
import { isSameText } from '../../src/services/textFilter.ts';
import { type Caller, pickFields, projectFor, reachProject, recordsOf } from '../access.ts';
import { commentsWhere } from '../comments/comments.ts';
import type { Comment } from '../comments/records.ts';
import { newId, type Stored } from '../database.ts';
import { addNotification } from '../notifications/routes.ts';
import { whoCanAct } from '../people/actors.ts';
import { activeUsers, fullNameOf, type User } from '../people/users.ts';
import { email, html, id, ignored, link, list, moment, nonBlankText, shortText, text } from '../schemas.ts';
import { checkSelf, refuse, requireRecord, route, sharedRoute } from '../service.ts';
import type { Mom, MomVisit, PointTemplate } from './records.ts';

const address = <Name extends string>(name: Name) => `/api/mom2/${name}` as const;

type StoredMom = Mom & Stored;

/** Only the author may read a draft. Clients may read the minutes that were shared with them, staff all others. */
const mayRead = ({ user }: Caller, { isDraft, userId, shareWith }: Mom) =>
  isDraft ? userId === user._id : !user.isClient || shareWith.some((one) => isSameText(one, user.email));

function reachMom(caller: Caller, momId: string): StoredMom {
  const mom = requireRecord<Mom>(caller, 'moms', momId);
  reachProject(caller, mom.projectId);
  return mayRead(caller, mom) ? mom : refuse(404, 'No such minutes');
}

const commentsOn = (caller: Caller, mom: Stored) =>
  commentsWhere(caller, ({ momId, itemUid }) => momId === mom._id && itemUid === undefined);

const commentAnswers = ({ database }: Caller, comments: (Comment & Stored)[]): MomComment[] =>
  comments.map(({ _id, createdBy, text: said, projectId, createdAt }) => ({
    _id,
    userId: createdBy,
    name: fullNameOf(database, createdBy),
    text: said,
    projectId,
    dateTime: createdAt,
    createdAt,
  }));

const visitOf = ({ database, firm, user }: Caller, mom: Stored) =>
  database.list<MomVisit>('momVisits', firm).find(({ momId, userId }) => momId === mom._id && userId === user._id);

const clientFields = [
  '_id', 'projectId', 'title', 'date', 'time', 'location', 'template', 'shareWith', 'points', 'items', 'attachments', 'createdAt', 'isDraft',
] as const satisfies (keyof StoredMom)[];

function momAnswers(caller: Caller, moms: StoredMom[]): MomRecord[] {
  const { database, firm, user } = caller;
  const visits = database.list<MomVisit>('momVisits', firm).filter(({ userId }) => userId === user._id);
  const opened = new Set(visits.map(({ momId }) => momId));
  const counts = Map.groupBy(commentsWhere(caller, ({ itemUid }) => itemUid === undefined), ({ momId }) => momId);
  return moms.map(({ firm: _firm, ...mom }) => ({
    ...(user.isClient ? (pickFields(mom, clientFields) as typeof mom) : mom),
    // Minutes are never new to their author.
    new: !mom.isDraft && mom.userId !== user._id && !opened.has(mom._id),
    commentsCount: counts.get(mom._id)?.length ?? 0,
  }));
}

const pictureLink = link.default('');

const item = z.object({
  _id: id.optional(),
  boqItem: text.default(''),
  materialType: shortText.default(''),
  materialCode: shortText.default(''),
  company: shortText.default(''),
  remarks: text.default(''),
  image: pictureLink,
  refImage: pictureLink,
  sectionName: shortText.default(''),
});

const time = z.union([moment, z.literal('')]) as unknown as z.ZodType<string, string | Date>;

const sentMom = z.object({
  userId: id,
  date: shortText,
  template: shortText,
  title: shortText,
  location: shortText,
  points: html.default(''),
  shareWith: list(email),
  attachments: list(link).default([]),
  agenda: z.object({ name: shortText, value: html }).partial().default({}),
  isDraft: z.boolean(),
  projectId: id,
  time: z.object({ startTime: time, endTime: time }).optional(),
  items: list(item).default([]),
  sections: ignored,
  _id: ignored,
  // The `updatedAt` of the draft that the author opened, to detect a conflict with another device.
  updatedAt: shortText.optional(),
});

/** Returns the sent minutes as they are stored. Existing items keep their ids, and with these their comments. */
function momFrom(caller: Caller, { sections: _sections, _id: _sameId, updatedAt: _updatedAt, ...sent }: z.infer<typeof sentMom>, before?: Mom): Mom {
  checkSelf(caller, sent.userId);
  reachProject(caller, sent.projectId);
  const known = new Set(before?.items.map(({ _id }) => _id));
  return {
    ...sent,
    items: sent.items.map((one) => ({ ...one, _id: one._id !== undefined && known.delete(one._id) ? one._id : newId() })),
  };
}

const comment = z.object({ userId: id, text: nonBlankText, projectId: ignored, dateTime: ignored });

function addComment(caller: Caller, mom: StoredMom, { userId, text: said }: z.infer<typeof comment>, itemUid?: string) {
  checkSelf(caller, userId);
  const { _id: momId, projectId } = mom;
  caller.database.add<Comment>('comments', caller.firm, {
    projectId,
    featureName: 'MOM',
    text: said,
    createdBy: userId,
    momId,
    ...(itemUid && { itemUid }),
  });
  // When staff comment, their app sends the notifications itself.
  if (!caller.user.isClient) return;
  const isInvited = ({ email: one }: User) => mom.shareWith.some((address) => isSameText(address, one));
  const invited = activeUsers(caller.database, caller.firm).filter((user) => !user.isClient && isInvited(user));
  const [receiverId, ...extraUserIds] = whoCanAct(caller, [mom.userId, ...invited.map(({ _id }) => _id)]);
  addNotification(caller, {
    projectId,
    receiverId,
    extraUserIds,
    featureName: 'MOM',
    notification: `${caller.user.fullName} on “${mom.title}”: ${said}`,
  });
}

/** Returns every material that the firm's minutes name, each once with its latest picture. */
function libraryOf({ database, firm }: Caller): LibraryMaterial[] {
  const chosen = database
    .list<Mom>('moms', firm)
    .filter(({ isDraft }) => !isDraft)
    .toReversed()
    .flatMap(({ items }) => items.filter(({ materialType }) => materialType !== ''));
  const known = new Map<string, LibraryMaterial>();
  for (const { materialType, materialCode, company, image } of chosen) {
    const key = JSON.stringify([materialType, materialCode, company]);
    if (!known.has(key)) known.set(key, { materialType, materialCode, company, companyBrand: company, image });
  }
  return [...known.values()];
}

/** Routes for minutes of meetings. They check no rights, because all staff write minutes. */
export const minutesRoutes = [
  sharedRoute('GET', address('get-mom'), {
    query: z.object({ projectId: id, isDraft: z.enum(['0', '1']) }),
    run(call): MomRecord[] {
      const moms = recordsOf<Mom>(call, 'moms', projectFor(call, call.query.projectId)) as StoredMom[];
      const wanted = call.query.isDraft === '1';
      return momAnswers(call, moms.filter((mom) => mom.isDraft === wanted && mayRead(call, mom)));
    },
  }),
  sharedRoute('GET', address('get-specific-mom'), {
    query: z.object({ id }),
    run(call): MomRecord & { comments: MomComment[] } {
      const mom = reachMom(call, call.query.id);
      return { ...momAnswers(call, [mom])[0], comments: commentAnswers(call, commentsOn(call, mom)) };
    },
  }),
  route('POST', address('create-mom'), {
    once: true,
    body: sentMom,
    run: (call) => ({ _id: call.database.add<Mom>('moms', call.firm, momFrom(call, call.body))._id }),
  }),
  route('POST', address('edit-mom'), {
    once: true,
    query: z.object({ id }),
    body: sentMom,
    run(call) {
      const before = reachMom(call, call.query.id);
      if (before.userId !== call.user._id) refuse(403, 'Only for their author');
      const { updatedAt = before.updatedAt } = call.body;
      if (updatedAt !== before.updatedAt) refuse(409, 'You have changed these minutes elsewhere. Save this version as a draft to keep both');
      call.database.change<Mom>('moms', before._id, momFrom(call, call.body, before));
    },
  }),

  route('GET', address('get-unread-mom-comments'), {
    query: z.object({ momId: id }),
    run(call) {
      const mom = reachMom(call, call.query.momId);
      const opened = visitOf(call, mom)?.updatedAt ?? '';
      const unreadOnes = commentsOn(call, mom).filter(({ createdBy, createdAt }) => createdBy !== call.user._id && createdAt > opened);
      return { unreadMomCommentsCount: unreadOnes.length };
    },
  }),
  sharedRoute('POST', address('read-mom-comments'), {
    query: z.object({ momId: id }),
    run(call) {
      const mom = reachMom(call, call.query.momId);
      const visit = visitOf(call, mom);
      if (visit) call.database.change<MomVisit>('momVisits', visit._id, {});
      else call.database.add<MomVisit>('momVisits', call.firm, { momId: mom._id, userId: call.user._id });
    },
  }),
  sharedRoute('POST', address('send-comment'), {
    once: true,
    query: z.object({ id }),
    body: comment,
    run: (call) => addComment(call, reachMom(call, call.query.id), call.body),
  }),
  route('GET', address('get-items-comments'), {
    query: z.object({ itemId: id }),
    run(call): MomComment[] {
      const { itemId } = call.query;
      const said = commentsWhere(call, ({ momId, itemUid }) => momId !== undefined && itemUid === itemId);
      if (said[0]?.momId) reachMom(call, said[0].momId);
      // Newest first, because the app draws this list from the bottom upwards.
      return commentAnswers(call, said).reverse();
    },
  }),
  route('POST', address('send-items-comments'), {
    once: true,
    query: z.object({ projectId: ignored }),
    body: comment.extend({ itemsId: id, momId: id }),
    run(call) {
      const { itemsId, momId, ...said } = call.body;
      const mom = reachMom(call, momId);
      if (!mom.items.some(({ _id }) => _id === itemsId)) refuse(404, 'No such item');
      addComment(call, mom, said, itemsId);
    },
  }),

  route('GET', address('get-mom-templates'), {
    run: ({ database, firm, user }): MomPointTemplate[] =>
      database
        .list<PointTemplate>('momTemplates', firm)
        .filter(({ userId }) => userId === user._id)
        .map(({ firm: _firm, ...template }) => template),
  }),
  route('POST', address('create-mom-template'), {
    once: true,
    body: z.object({ userId: id, templateName: shortText.min(1), desc: html, points: html }),
    run(call) {
      checkSelf(call, call.body.userId);
      call.database.add<PointTemplate>('momTemplates', call.firm, call.body);
    },
  }),
  route('GET', address('get-mom-dashboard'), {
    query: z.object({ type: z.literal('1') }),
    run: (call): { items: LibraryMaterial[] }[] => libraryOf(call).map((material) => ({ items: [material] })),
  }),
];
