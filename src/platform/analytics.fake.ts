import type { EventDetails } from './analytics';

type Event = { event: string; details: EventDetails; ended?: boolean };

/** What the app has sent to the analytics service. */
export const sent: { events: Event[]; userId?: string } = { events: [] };

export const analytics = {
  start() {},
  setUserId(id: string) {
    sent.userId = id;
  },
  logEvent(event: string, details: EventDetails = {}) {
    sent.events.push({ event, details });
  },
  startEvent(event: string, details: EventDetails = {}) {
    const entry: Event = { event, details, ended: false };
    sent.events.push(entry);
    return () => {
      entry.ended = true;
    };
  },
};
