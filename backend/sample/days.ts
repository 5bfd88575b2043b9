/** That time of day, so many days from today, as an ISO text. */
export function day(offset: number, hour = 10, minute = 0): string {
  const date = new Date();
  date.setDate(date.getDate() + offset);
  date.setHours(hour, minute, 0, 0);
  return date.toISOString();
}

/** Never later than now: what has happened lies in the past. */
export const past = (moment: string): string => {
  const latest = new Date(Date.now() - 60_000).toISOString();
  return moment < latest ? moment : latest;
};
