import { projectOfScreen, type ScreenState } from './openProject';

const tabs = (index: number, params?: object): ScreenState => ({
  type: 'tab',
  index,
  routes: [{ key: 'home', name: 'Home' }, { key: 'chat', name: 'Chat', params }, { key: 'updates', name: 'Updates' }],
});

/**
 * The open screens of a client: the tabs, above them screens of the client portal, and above those screens of the staff
 * stack.
 */
const opened = (below: ScreenState, portal: object[] = [], staff: object[] = []): ScreenState => {
  const screens = (list: object[]) => list.map((params, at) => ({ key: `${list === staff ? 'staff' : 'portal'} ${at}`, name: '', ...params }));
  // The tabs keep the parameters of the notification that opened them last, which may belong to another project.
  const host = { key: 'tabs', name: 'Client_Home', params: { screen: 'Chat', params: { projectId: 'old' } }, state: below };
  const stack = { key: 'stack', name: 'Client_Stack', state: { routes: [host, ...screens(portal)] } };
  return { routes: [stack, { key: 'staff', name: 'Admin_PMStack', state: { routes: screens(staff) } }] };
};
const of = (projectId: string) => ({ params: { projectId } });
const quotation = { name: 'SingleQuotation', params: { quoData: { projectId: 'b', name: 'Wardrobes' } } };
const withTabs = { ...of('b'), state: { type: 'tab', index: 0, routes: [{ key: 'all', name: 'allQuotations' }] } };

test.each<[string, ScreenState, string, string | undefined]>([
  ['a tab', opened(tabs(0)), 'home', 'a'],
  ['a tab that an update has opened', opened(tabs(1, { projectId: 'b' })), 'chat', 'b'],
  ['the list of all updates', opened(tabs(2)), 'updates', undefined],
  ['a screen of another project', opened(tabs(2), [of('b')]), 'portal 0', 'b'],
  ['a screen with tabs', opened(tabs(2), [withTabs]), 'portal 0', 'b'],
  ['a record', opened(tabs(0), [quotation]), 'portal 0', 'b'],
  ['the screen below it', opened(tabs(0), [of('a'), quotation]), 'portal 0', 'a'],
  ['a file of a folder', opened(tabs(0), [of('b')], [of('b'), { params: { fileObj: {} } }]), 'staff 1', 'b'],
  ['the profile', opened(tabs(0), [], [{ name: 'Profile' }]), 'staff 0', undefined],
  ['a screen that is only just opening', opened(tabs(0)), 'new', undefined],
])('%s', (_, state, key, project) => expect(projectOfScreen(state, key, 'a')).toBe(project));
