import type { ConnectionReport } from './connectivity';

export type { ConnectionReport } from './connectivity';

let last: ConnectionReport = { isConnected: true };
const listeners = new Set<(report: ConnectionReport) => void>();

export function setConnection(isConnected: ConnectionReport['isConnected']) {
  last = { isConnected };
  listeners.forEach((listener) => listener(last));
}

export function listenToConnection(onReport: (report: ConnectionReport) => void) {
  listeners.add(onReport);
  onReport(last);
  return () => void listeners.delete(onReport);
}
