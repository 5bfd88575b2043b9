import type * as LazyScreens from './lazyScreen';
import type * as Stacks from './stacks';

const mockFetched: string[] = [];

const mockScreens = (...names: string[]) => {
  const { lazyScreen } = jest.requireActual<typeof LazyScreens>('./lazyScreen');
  return names.map((name) =>
    lazyScreen(async () => {
      mockFetched.push(name);
      return () => null;
    }),
  );
};

jest.mock('@/screens/AuthScreens/LoginStack', () => ({ loginScreens: mockScreens('Password') }));
jest.mock('./ClientStack', () => {
  mockFetched.push('client portal');
  return { clientScreens: mockScreens('Drawings') };
});
jest.mock('./HomeOwnerStack', () => void mockFetched.push('home-owner portal'));
jest.mock('./Admin_PMStack', () => {
  mockFetched.push('staff app');
  const [Profile, Projects] = mockScreens('Profile', 'Projects', 'Editor');
  return { screensToPreload: { clients: [Profile], staff: [Projects] } };
});

test.each([
  ['nobody', ['Password', 'staff app', 'client portal']],
  ['client', ['client portal', 'Drawings', 'staff app', 'Profile']],
  ['staff', ['staff app', 'Projects', 'Password', 'Profile', 'Editor']],
] as const)('%s gets ahead only what they can open', async (person, fetched) => {
  mockFetched.length = 0;
  jest.resetModules();
  await jest.requireActual<typeof Stacks>('./stacks').preloadFor(person);
  expect(mockFetched).toEqual(fetched);
});
