import { addEventListener, configure } from '@react-native-community/netinfo';

export type ConnectionReport = { isConnected: boolean | null };

// Only the system's own report counts; no address is called to try the connection.
configure({ reachabilityShouldRun: () => false });

/** Tells of the connection at once and whenever it changes. */
export const listenToConnection = (onReport: (report: ConnectionReport) => void): (() => void) =>
  addEventListener(({ isConnected }) => onReport({ isConnected }));
