import { Platform } from 'react-native';
import { listenToCrashes } from './crashes';
import { settings } from './settings';

export type EventDetails = Record<string, string>;

const { address, androidKey, iosKey, crashReporting, locationReporting } = settings.analytics;

let userId: string | undefined;

/** Sends an event to the analytics service. Does nothing if the settings name none. */
function send(event: string, details: EventDetails, seconds?: number) {
  if (__DEV__) console.debug('analytics:', event);
  if (!address) return;
  const body = {
    key: Platform.OS === 'ios' ? iosKey : androidKey,
    platform: Platform.OS,
    // Whether the analytics service may find out the country from which the request comes.
    locationReporting,
    userId,
    event,
    details,
    seconds,
    at: new Date().toISOString(),
  };
  const headers = { 'Content-Type': 'application/json' };
  fetch(address, { method: 'POST', headers, body: JSON.stringify(body), keepalive: true }).catch(() => {
    // Ignore failures: nothing in the app depends on the event.
  });
}

export const analytics = {
  /** Call it once, when the app's process starts. */
  start() {
    if (crashReporting) listenToCrashes((error) => send('Crash', { message: error.message }));
  },
  setUserId(id: string) {
    userId = id;
  },
  logEvent(event: string, details: EventDetails = {}) {
    send(event, details);
  },
  /** Starts an event. The returned function ends it and sends it with its duration. */
  startEvent(event: string, details: EventDetails = {}): () => void {
    const start = Date.now();
    return () => send(event, details, Math.round((Date.now() - start) / 1000));
  },
};
