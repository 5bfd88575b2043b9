type Route = { key: string; name: string; params?: object; state?: ScreenState };

/** The state of a navigator, with those of the navigators inside. */
export type ScreenState = { type?: string; index?: number; routes: readonly Route[] };

// Screens that belong to no project: the updates can come from several, and the profile is the client's own.
const screensOfNoProject = ['Updates', 'Profile'];

/** Lists the open screens, the topmost last. Of tabs, only the selected one is open. */
const openScreens = ({ type, index = 0, routes }: ScreenState): Route[] =>
  (type === 'tab' ? [routes[index]] : routes).flatMap((route) => [route, ...(route.state ? openScreens(route.state) : [])]);

/** Returns the project that a screen's parameters name, or the project of a record among them. */
function projectIn({ params = {} }: Route): string | undefined {
  // These parameters are meant for a nested screen, which the user may have left since.
  if ('screen' in params) return undefined;
  const named = [params, ...Object.values(params)].find((one: { projectId?: unknown } | undefined) => typeof one?.projectId === 'string');
  return named?.projectId;
}

/**
 * Returns the id of the project that a client's screen shows. Screens without a project of their own, such as a file's details,
 * belong to that of the screen below. `current` is the project of the tabs. Returns undefined for a screen of no project.
 */
export function projectOfScreen(state: ScreenState, key: string, current: string): string | undefined {
  const screens = openScreens(state);
  const upTo = screens.slice(0, screens.findIndex((route) => route.key === key) + 1);
  const about = upTo.findLast((route) => projectIn(route) !== undefined || screensOfNoProject.includes(route.name));
  if (upTo.length === 0) return undefined;
  return about ? projectIn(about) : current;
}
