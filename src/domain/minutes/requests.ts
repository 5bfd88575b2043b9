import { get, post } from '@/services/operations';
import { readAnswer } from '@/services/requests';
import { userIdParam } from '@/services/signedInUser';

export const getMoms = (projectId: string, isDraft: 0 | 1) => get('/api/mom2/get-mom', { projectId, isDraft });

/** Loads minutes with their comments. */
export const getMom = (id: string) => get('/api/mom2/get-specific-mom', { id, ...userIdParam() });

/** Loads the comments on minutes as a whole, latest first. */
export const getMomComments = async (id: string) =>
  readAnswer(await getMom(id), ({ comments }) => (comments ?? []).toReversed());

export type SentMom = Parameters<typeof post<'/api/mom2/create-mom'>>[1];

export const createMom = (mom: SentMom, saveId?: string) => post('/api/mom2/create-mom', mom, userIdParam(), saveId);

export const editMom = (id: string, mom: SentMom, saveId?: string) => post('/api/mom2/edit-mom', { ...mom, _id: id }, { id }, saveId);

export const getMomTemplates = () => get('/api/mom2/get-mom-templates', userIdParam());

export const createMomTemplate = (templateName: string, points: string, saveId?: string) =>
  post('/api/mom2/create-mom-template', { ...userIdParam(), templateName, desc: points, points }, {}, saveId);

export const getUnreadMomComments = (momId: string) => get('/api/mom2/get-unread-mom-comments', { momId });

/** Marks the comments on minutes as read by the signed-in user. */
export const readMomComments = (momId: string) => post('/api/mom2/read-mom-comments', undefined, { momId });

type About = { _id: string; projectId: string };

const said = ({ projectId }: About, text: string) => ({ ...userIdParam(), projectId, text, dateTime: new Date() });

export const sendMomComment = (mom: About, text: string, saveId: string) =>
  post('/api/mom2/send-comment', said(mom, text), { id: mom._id }, saveId);

export const getMomItemComments = (itemId: string) => get('/api/mom2/get-items-comments', { itemId });

export const sendMomItemComment = (mom: About, itemsId: string, text: string, saveId: string) =>
  post('/api/mom2/send-items-comments', { ...said(mom, text), itemsId, momId: mom._id }, { projectId: mom.projectId }, saveId);

/** Loads all materials from the firm's earlier selections. */
export const getMaterialLibrary = () => get('/api/mom2/get-mom-dashboard', { type: 1, ...userIdParam() });
