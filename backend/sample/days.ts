/** Returns a time of day as an ISO text, `offset` days from today. */
export function day(offset: number, hour = 10, minute = 0): string {
  const date = new Date();
  date.setDate(date.getDate() + offset);
  date.setHours(hour, minute, 0, 0);
  return date.toISOString();
}

/** Returns the moment, or one minute ago if it lies later: what has happened must lie in the past. */
export const atMostNow = (moment: string): string => {
  const latest = new Date(Date.now() - 60_000).toISOString();
  return moment < latest ? moment : latest;
};
