// Days by the local clock, without a library: the backend counts by them too.

export const DAY = 24 * 60 * 60 * 1000;

/** The midnight of a date's day, in milliseconds. Without a date it is NaN, which satisfies no comparison. */
export const dayOf = (date: Date | string | number | undefined) => new Date(date || Number.NaN).setHours(0, 0, 0, 0);

export const today = () => new Date(dayOf(new Date()));

/** Whole days from a date's day to today; NaN without a date. */
export const daysSince = (date: Date | string | undefined, now = new Date()) =>
  // Rounded, since a day on which the clocks change has 23 or 25 hours.
  Math.round((dayOf(now) - dayOf(date)) / DAY);
