import { encodeFileLinkArr } from '@/services/logs';
import type { FileEntry, TaskLog } from './types';

/** Splits a log text into a line, the kind of content after it, and that content. */
export function readLogText(text: string) {
  const [line, kind, ...content] = text.split('~');
  return { line, kind, payload: content.length > 0 ? content.join('~') : text, receiver: content[0] };
}

/** Returns the id of the new assignee, if the entry says that a task was assigned. */
export function newAssigneeIn({ type, logText: text }: Pick<TaskLog, 'type' | 'logText'>) {
  const { kind, receiver } = readLogText(text);
  return type === 1 && kind === 'receiver' ? receiver : undefined;
}

/** Returns an entry's text without its files, which the screens show beside it. */
export function textWithoutFiles({ type, logText: text }: Pick<TaskLog, 'type' | 'logText'>, receiverName: string) {
  const { line, kind, payload } = readLogText(text);
  // Only texts that the app wrote have parts. In a user's own text "~" is an ordinary character.
  if (type !== 1) return text;
  if (kind === 'receiver') return `${line} ${receiverName}`;
  return kind === 'note' ? `${line}: ${payload}` : line;
}

// `readLogText` splits a text at "~", so a name must not contain one.
const quoted = (name: string) => `"${name.replaceAll('~', '-')}"`;

const VERBS = ['', 'started', 'completed', 'rejected'];

/** The texts that the app writes into a task's log after a change. */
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

/** Turns a time with 24 hours into one with 12: 14:05 becomes 2:05PM. Returns other texts unchanged. */
export function twelveHours(time: string) {
  const [, hour, rest] = time.match(/^([01]\d|2[0-3])((?::[0-5]\d){1,2})$/) ?? [];
  return hour === undefined ? time : `${Number(hour) % 12 || 12}${rest}${Number(hour) < 12 ? 'AM' : 'PM'}`;
}
