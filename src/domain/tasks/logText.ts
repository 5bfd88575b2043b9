import { encodeFileLinkArr } from '@/services/logs';
import type { FileEntry, TaskLog } from './types';

/** A log text read back: a line, what kind of thing follows it, and that thing. */
export function readLogText(text: string) {
  const [line, kind, ...content] = text.split('~');
  return { line, kind, payload: content.length > 0 ? content.join('~') : text, receiver: content[0] };
}

/** The id of whom a task was given to, in the entry that says so. */
export function receiverOf({ type, logText: text }: Pick<TaskLog, 'type' | 'logText'>) {
  const { kind, receiver } = readLogText(text);
  return type === 1 && kind === 'receiver' ? receiver : undefined;
}

/** An entry's text in words alone: who shows it shows its files beside it. */
export function wordsOf({ type, logText: text }: Pick<TaskLog, 'type' | 'logText'>, receiverName: string) {
  const { line, kind, payload } = readLogText(text);
  // Only what the app describes has parts; people may write a "~" too.
  if (type !== 1) return text;
  if (kind === 'receiver') return `${line} ${receiverName}`;
  return kind === 'note' ? `${line}: ${payload}` : line;
}

// Readers part a text at "~", so a name must not hold one.
const quoted = (name: string) => `"${name.replaceAll('~', '-')}"`;

const VERBS = ['', 'started', 'completed', 'rejected'];

/** What is written into a task's log after a change. */
export const logText = {
  created: (name: string) => `created ${quoted(name)}`,
  note: (name: string, note: string) => `added note on ${quoted(name)}~note~${note}`,
  status: (name: string, status: number) => `${VERBS[status] ?? ''} ${quoted(name)}`,
  progress: (name: string, progress: string) => `changed progress of ${quoted(name)} to ${progress}`,
  renamed: (name: string, next: string) => `renamed task ${quoted(name)} to ${quoted(next)}`,
  assigned: (name: string, userId: string) => `assigned ${quoted(name)} to~receiver~${userId}`,
  planned: (name: string, edge: 'start' | 'end', day: Date) =>
    `set the ${edge} date of ${quoted(name)} to ${quoted(day.toLocaleDateString())}`,
  files: (name: string, files: FileEntry[]) => `attached files on ${quoted(name)}~files~${encodeFileLinkArr(files)}`,
};

/** A device's time of day with 24 hours, written with 12: 14:05 becomes 2:05PM. Other texts stay. */
export function twelveHours(time: string) {
  const [, hour, rest] = time.match(/^([01]\d|2[0-3])((?::[0-5]\d){1,2})$/) ?? [];
  return hour === undefined ? time : `${Number(hour) % 12 || 12}${rest}${Number(hour) < 12 ? 'AM' : 'PM'}`;
}
