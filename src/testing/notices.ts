import type { NotificationTemplate } from '@/services/notifications';
import { getStore } from '@/store';
import { storeUserInfo } from '@/store/userInfo/actions';

type Posted = { type: number; [field: string]: unknown };
type Person = { fullName: string; reportTo?: string; isDeactivated?: boolean; isDeleted?: boolean; companyName?: string };

export const people: Record<string, Person> = {
  asha: { fullName: 'Asha', reportTo: 'vikram' },
  vikram: { fullName: 'Vikram' },
  meera: { fullName: 'Meera' },
  rohan: { fullName: 'Rohan <Iyer>' },
};
const contact = (_id: string) => ({ _id, email: `${_id}@firm.example`, ...people[_id] });

const answers: Record<string, (query: URLSearchParams, body: { userIds?: string[]; emails?: string[] }) => unknown> = {
  '/user/getUserById': (query) => ({ data: query.get('userId')! in people ? contact(query.get('userId')!) : null }),
  '/user/profile': () => ({
    data: {
      CompanySettingDetails: { companyName: 'Alder & Finch' },
      admins: ['vikram', 'asha'].map(contact),
      superAdmins: ['asha'].map(contact),
      teamMembers: ['asha', 'vikram', 'meera'],
    },
  }),
  '/user/getAllUsers': () => ({ data: ['vikram', 'asha', 'meera', 'rohan'].map(contact) }),
  '/user/get-user-details': (_, { userIds = [] }) => ({ data: userIds.map(contact) }),
  '/user/get-user-details-by-emailId': (_, { emails = [] }) => ({
    // A firm's own services return no ids here.
    data: Object.keys(people).map(contact).filter(({ email }) => emails.includes(email)).map(({ fullName, email }) => ({ fullName, email })),
  }),
  '/api/projects/get-specific-project': () => ({ projectAdmin: 'meera', clientId: 'rohan' }),
  '/rooms/getRoomData': () => ({ projectId: 'villa', projectName: 'Villa', memberDetails: ['asha', 'meera'].map(contact), removedMembers: [] }),
};

/**
 * Signs Asha in with these notification templates. Returns a list to which each sent notice is added. `fails` says how many
 * requests to a path fail.
 */
export function recordNotices(templates: Partial<NotificationTemplate>[], fails: Record<string, number> = {}): Posted[] {
  const posted: Posted[] = [];
  getStore().dispatch(
    storeUserInfo({ data: { _id: 'asha', accessToken: 'token', fullName: 'Asha', email: 'asha@firm.example' } }),
  );
  jest.spyOn(console, 'log').mockImplementation(() => {});
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    const { pathname, searchParams } = new URL(String(address));
    const body = JSON.parse(String(options?.body ?? '{}'));
    if (pathname === '/api/notifications/send-service') posted.push({ type: Number(searchParams.get('type')), ...body });
    if (fails[pathname] > 0) {
      fails[pathname] -= 1;
      throw new TypeError('Network request failed');
    }
    if (pathname === '/api/notifications/get-specific-feature-notification') {
      return Response.json(templates.map((template) => ({ page: '/page', ...template, featureName: body.featureName })));
    }
    return Response.json(answers[pathname]?.(searchParams, body) ?? {});
  });
  return posted;
}

/** Returns the three kinds of templates for an action, with this text and for all groups of receivers. */
export const templatesFor = (CTA: string, text: string): Partial<NotificationTemplate>[] =>
  [1, 2, 3].map((type) => ({
    type,
    CTA,
    subject: text,
    emailString: text,
    notificationString: text,
    reciever: true,
    sender: true,
    admin: true,
    superAdmin: true,
    projectAdmin: true,
    client: true,
    otherReceivers: true,
  }));

/**
 * Returns a function that reads a sent text. The text's template consists of these placeholders, such as
 * "@Sender|@projectName". The function returns the value of each placeholder that the app has replaced.
 */
export const filledWords = (words: string[]) => (text: unknown) =>
  Object.fromEntries(String(text).split('|').map((part, at) => [words[at], part]).filter(([word, part]) => part !== `@${word}`));
