import { addEventListener, configure } from '@react-native-community/netinfo';

export type ConnectionReport = { isConnected: boolean | null };

// Rely on the system's report alone: otherwise the library would send requests to test the connection.
configure({ reachabilityShouldRun: () => false });

/** Calls `onReport` at once, and whenever the connection changes. */
export const listenToConnection = (onReport: (report: ConnectionReport) => void): (() => void) =>
  addEventListener(({ isConnected }) => onReport({ isConnected }));
