import type { ConnectionReport } from './connectivity';

export function listenToConnection(onReport: (report: ConnectionReport) => void): () => void {
  const report = () => onReport({ isConnected: navigator.onLine });
  report();
  window.addEventListener('online', report);
  window.addEventListener('offline', report);
  return () => {
    window.removeEventListener('online', report);
    window.removeEventListener('offline', report);
  };
}
