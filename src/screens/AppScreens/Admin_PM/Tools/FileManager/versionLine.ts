import type { FileLog } from '@/domain/drawings/types';

const SEPARATOR = '~-+-~';

/** The sender's name and what they said. */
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

/** What an entry of a file's log says, and the reply that it quotes. Nothing for one that nobody here knows. */
export function versionLine(log: FileLog): { line: string; reply?: string } | undefined {
  const { updationText } = log;
  if (!Object.hasOwn(lines, updationText)) return undefined;
  return { line: lines[updationText](log), reply: updationText === 'Reply on File' ? replyOf(log)[0] : undefined };
}
