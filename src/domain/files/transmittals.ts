/** The reasons for which files can be issued. */
export const reasons = ['Approved for Execution', 'Approved for Issue', 'Approval/ Comments'] as const;
export type Reason = (typeof reasons)[number];

/** Returns a number in the form "TR: 007". */
export const transmittalNumber = (number: number) => `TR: ${String(number).padStart(3, '0')}`;

export const numberOf = (written: string) => Number(written.replace('TR: ', ''));

export type TransmittalCount = { received: number; sent: number };

/** Returns the number for the next transmittal, or undefined if one of the counts is missing. */
export function nextNumber({ received, sent }: TransmittalCount): string | undefined {
  const all = Number(received) + Number(sent);
  return Number.isNaN(all) ? undefined : transmittalNumber(all + 1);
}
