import { configure } from '@testing-library/react-native';
import { setPace } from '@/services/timing';

jest.mock('react-native-safe-area-context', () => jest.requireActual('react-native-safe-area-context/jest/mock').default);
jest.mock('react-native-pager-view', () => jest.requireActual('./PagerView'));
// The preset's stand-in gives no ids.
jest.mock('expo-crypto', () => ({
  ...jest.requireActual('expo-crypto'),
  randomUUID: () => jest.requireActual('node:crypto').randomUUID(),
}));

const network = (globalThis as unknown as { nodeNetwork: Record<string, unknown> }).nodeNetwork;
for (const [name, value] of Object.entries(network)) {
  Object.defineProperty(globalThis, name, { value, configurable: true, writable: true });
}

// The preset counts each look at the clock, and React takes thousands a second.
performance.now = Date.now;

// The app's delays keep their order but take a fiftieth of the time.
setPace(0.02);

// Everything waits for what it looks for; on a busy machine that takes longer.
configure({ asyncUtilTimeout: 15000 });
