import { configure } from '@testing-library/react-native';
import { setPace } from '@/services/timing';

jest.mock('react-native-safe-area-context', () => jest.requireActual('react-native-safe-area-context/jest/mock').default);
jest.mock('react-native-pager-view', () => jest.requireActual('./PagerView'));
// The preset's mock returns no ids.
jest.mock('expo-crypto', () => ({
  ...jest.requireActual('expo-crypto'),
  randomUUID: () => jest.requireActual('node:crypto').randomUUID(),
}));

const network = (globalThis as unknown as { nodeNetwork: Record<string, unknown> }).nodeNetwork;
for (const [name, value] of Object.entries(network)) {
  Object.defineProperty(globalThis, name, { value, configurable: true, writable: true });
}

// The preset's mock records each call, and React makes thousands a second.
performance.now = Date.now;

// The app's delays take a fiftieth of their time, and keep their order.
setPace(0.02);

// The tests wait for what they look for, which takes longer on a busy machine.
configure({ asyncUtilTimeout: 30000 });
