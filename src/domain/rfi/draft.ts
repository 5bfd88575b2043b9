import type { NewRfi } from './types';

export type Person = { id: string; name: string };

/** A request for information while the user writes it. */
export type RfiDraft = {
  key: number;
  assignee?: Person;
  notifyTo: Person[];
  dueDate?: Date;
  subject: string;
  details: string;
  natureOfInfo?: number;
  isCostImpact: boolean;
  isTimeImpact: boolean;
  links: string[];
};

export const emptyRfi = (key: number): RfiDraft => ({
  key,
  notifyTo: [],
  subject: '',
  details: '',
  isCostImpact: false,
  isTimeImpact: false,
  links: [],
});

/** Whether the user has entered anything. */
export const isBegun = ({ assignee, notifyTo, dueDate, subject, details, natureOfInfo, links }: RfiDraft) =>
  [assignee, dueDate, subject, details, natureOfInfo].some(Boolean) || notifyTo.length + links.length > 0;

/** The labels as the form shows them, including the space at the end of the third. */
export const natures: Record<number, string> = {
  1: 'Missing Information',
  2: 'Additional Information',
  3: 'Incoordination Drawings ',
  4: 'Clarification',
};

/** Returns the request to send; undefined while a required field is empty. */
export function toSend(draft: RfiDraft, projectId: string, userId: string): NewRfi | undefined {
  const { assignee, notifyTo, dueDate, subject, details, natureOfInfo, isCostImpact, isTimeImpact, links } = draft;
  if (!assignee || !dueDate || !natureOfInfo || subject === '' || details === '') return undefined;
  return {
    assignee: assignee.id,
    details,
    dueDate: dueDate.toISOString(),
    rfiAttachments: links.map((link) => ({ link })),
    isCostImpact,
    isTimeImpact,
    natureOfInfo,
    notifyTo: notifyTo.map(({ id }) => id).filter(Boolean),
    projectId,
    subject,
    userId,
  };
}
