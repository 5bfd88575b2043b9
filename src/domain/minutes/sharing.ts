import { isValidEmail } from '@/services/inputChecks';
import type { ShareWithEntry } from './types';

export type MomClient = { clientId: string; clientName: string; clientEmail: string };

export const addressOf = (entry: ShareWithEntry) => (typeof entry === 'string' ? entry : entry.email);
export const nameOf = (entry: ShareWithEntry) => (typeof entry === 'string' ? entry : entry.name || entry.email);
export const isClientEntry = (entry: ShareWithEntry | undefined) => typeof entry === 'object' && Boolean(entry.isClient);
export const isListed = (shareWith: ShareWithEntry[], email: string) => shareWith.some((entry) => addressOf(entry) === email);

/** Returns why a typed address can't be added, or undefined if it can. */
export function addressRefusal(typed: string, shareWith: ShareWithEntry[], ownEmail?: string): string | undefined {
  if (!isValidEmail(typed)) return 'Please Enter Valid Email !!!';
  if (typed === ownEmail) return 'Can Not Enter Own Email !!!';
  return isListed(shareWith, typed) ? 'Already Selected Or Entered  !!!' : undefined;
}

/** Removes the project's client. Minutes that the user moves to another project must not stay shared with that client. */
export const withoutClient = (shareWith: ShareWithEntry[]) => shareWith.filter((entry) => !isClientEntry(entry));

/** Adds the project's client, or moves them if they are listed already. A client without a mail address can't be added. */
export function withClient(shareWith: ShareWithEntry[], { clientId, clientName, clientEmail }: MomClient, first = false) {
  if (!clientEmail) return shareWith;
  const others = withoutClient(shareWith).filter((entry) => addressOf(entry) !== clientEmail);
  const client = { email: clientEmail, name: clientName, isClient: true, id: clientId };
  return first || isClientEntry(shareWith[0]) ? [client, ...others] : [...others, client];
}
