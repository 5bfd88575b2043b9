import type { FileLog } from '@/domain/drawings/types';

const SEPARATOR = '~-+-~';

/** Returns the text of the log entry's first comment, and its sender's name. */
function replyOf({ feedback: [first] }: FileLog): [text: string, sender: string] {
  const [text = '', sender = ''] = first?.message.split(SEPARATOR) ?? [];
  return [text, sender];
}

const lines: Record<string, (log: FileLog) => string> = {
  'Reply on File': (log) => ` feedback received from   ${replyOf(log)[1]}`,
  'Space Name Updated': () => 'Space name updated',
  'Drawing Type Updated': () => 'Drawing type updated',
  'New Version Updated ': () => 'is the new version',
  'has been uploaded.': ({ updationText }) => updationText,
  'has been uploaded': ({ updationText }) => updationText,
  'file shared': ({ memberName = '' }) => `File has been Shared with  ${memberName}`,
  'has been approved by': ({ approvedBy = '' }) => ` has been approved by ${approvedBy}`,
  'File name is changed': ({ renamed = '' }) => `File name is changed ${renamed}`,
  'File sent for execution to': ({ forExecution = '' }) => `File sent for execution to ${forExecution}`,
  'File sent for Approval to': ({ forApproval = '' }) => `File sent for Approval to ${forApproval}`,
};

/**
 * Returns the text for an entry of a file's log, and the comment that it quotes. Returns `undefined` for an unknown kind of
 * entry.
 */
export function versionLine(log: FileLog): { line: string; reply?: string } | undefined {
  const { updationText } = log;
  if (!Object.hasOwn(lines, updationText)) return undefined;
  return { line: lines[updationText](log), reply: updationText === 'Reply on File' ? replyOf(log)[0] : undefined };
}
