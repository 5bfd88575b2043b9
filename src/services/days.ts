// Calculations with days, by the local clock. No library, because the backend uses this module too.

export const DAY = 24 * 60 * 60 * 1000;

/** Returns the midnight of a date's day, in milliseconds. Without a date it returns NaN, so that every comparison is false. */
export const dayOf = (date: Date | string | number | undefined) => new Date(date || Number.NaN).setHours(0, 0, 0, 0);

export const today = () => new Date(dayOf(new Date()));

/** Returns the number of whole days from a date to `now`; NaN without a date. */
export const daysSince = (date: Date | string | undefined, now: Date) =>
  // Round the result, because a day on which the clocks change has 23 or 25 hours.
  Math.round((dayOf(now) - dayOf(date)) / DAY);
