const ADDRESSED = /\b(assigned|asks|sent|with) you\b|\ba task of yours\b|\bwhich you lead\b/g;

/** Returns a notification for readers who didn't receive it: with the receiver's name in place of "you". */
export function forOtherReaders(notification: string, receiver: string): string {
  // Don't change what people have written themselves: comments, and names between “ and ”, such as a task's.
  if (/^[^“:]* (on “|commented: )/.test(notification)) return notification;
  const parts = notification.split(/(“[^”]*”)/);
  const named = (phrase: string, verb?: string) =>
    verb ? `${verb} ${receiver}` : phrase.startsWith('which') ? `which ${receiver} leads` : `a task of ${receiver}`;
  return parts.map((part) => (part.startsWith('“') ? part : part.replace(ADDRESSED, named))).join('');
}
