import dayjs from 'dayjs';
import { labelOf } from '@/domain/leads/statuses';
import type { LeadRecord } from '@/domain/leads/types';

export const ALL = 'Select All';

/** Both ends count; one alone leaves nothing out. */
export type Span = { start?: Date; end?: Date };
/** From the lower to the upper bound. */
export type PriceRange = readonly [from: number, to: number];

type ListGroup = { kind: 'list'; read: (lead: LeadRecord) => string | undefined; /** Without them, what the leads have. */ options?: string[] };
type SpanGroup = { kind: 'days' | 'time'; read: (lead: LeadRecord) => string | undefined };
type PriceGroup = { kind: 'price'; step: number; read: (lead: LeadRecord) => number };
type Group = { name: string } & (ListGroup | SpanGroup | PriceGroup);

const months = ['Jan', 'Feb', 'March', 'April', 'May', 'June', 'July', 'Aug', 'Sept', 'Oct', 'Nov', 'Dec'];

/** An empty amount is 0; what is absent or no number fits no range. */
function amount(value: unknown): number {
  if (value === undefined) return NaN;
  return Number(String(value ?? '').replaceAll(',', ''));
}

/** What leads can be narrowed by, in the order of the tabs. */
export const groups = {
  date: { name: 'Date', kind: 'days', read: ({ createdAt }) => createdAt },
  status: { name: 'Status', kind: 'list', read: ({ leadStatus }) => leadStatus && String(leadStatus) },
  area: { name: 'Area', kind: 'list', read: ({ city }) => city },
  expClosure: {
    name: 'Exp. Closure',
    kind: 'list',
    options: months,
    // Leads have the first three letters.
    read: ({ clouserMonth }) => months.find((month) => month.slice(0, 3) === clouserMonth?.slice(0, 3)),
  },
  budget: { name: 'Budget', kind: 'price', step: 5, read: ({ budget }) => amount(budget) },
  assignedTo: { name: 'Assigned to', kind: 'list', read: ({ assignedTo }) => assignedTo?.fullName },
  source: { name: 'Source', kind: 'list', read: ({ leadSource }) => leadSource },
  scope: { name: 'Scope', kind: 'list', read: ({ requirements }) => requirements },
  lastCall: { name: 'Last Call', kind: 'days', read: ({ leadUpdates }) => leadUpdates?.at(-1)?.updateDate },
  followUp: { name: 'Follow Up', kind: 'days', read: ({ leadStatus, createdAt }) => (leadStatus === 2 ? createdAt : undefined) },
  quotationSent: {
    name: 'Quotation Sent',
    kind: 'list',
    options: ['Yes', 'No'],
    read: ({ isQuotationSent }) => (isQuotationSent === undefined ? undefined : isQuotationSent ? 'Yes' : 'No'),
  },
  // An offer of nothing is none.
  quotationValue: { name: 'Quotation Value', kind: 'price', step: 1, read: ({ quotations }) => amount(quotations?.at(-1)?.total) || NaN },
  time: { name: 'Time', kind: 'time', read: ({ createdAt }) => createdAt },
} satisfies Record<string, Group>;

export type GroupKey = keyof typeof groups;
export const keys = Object.keys(groups) as GroupKey[];
export const groupOf = (key: GroupKey): Group => groups[key];

/** What is chosen in each group; nothing where none is. */
export type Choices = { [Key in GroupKey]?: string[] | Span | PriceRange };

const units = { days: (date: dayjs.Dayjs) => date.startOf('day').valueOf(), time: (date: dayjs.Dayjs) => date.hour() * 60 + date.minute() };

function testOf(key: GroupKey, choice: Choices[GroupKey]): ((lead: LeadRecord) => boolean) | undefined {
  const group = groupOf(key);
  if (!choice) return undefined;
  if (group.kind === 'list') {
    const values = choice as string[];
    return values.includes(ALL) ? undefined : (lead) => values.includes(group.read(lead) ?? '');
  }
  if (group.kind === 'price') {
    const [from, to] = choice as PriceRange;
    return to > 0 ? (lead) => group.read(lead) >= from && group.read(lead) <= to : undefined;
  }
  const { start, end } = choice as Span;
  const count = units[group.kind];
  if (!start || !end) return undefined;
  const [first, last] = [count(dayjs(start)), count(dayjs(end))];
  return (lead) => {
    const at = group.read(lead);
    return Boolean(at) && count(dayjs(at)) >= first && count(dayjs(at)) <= last;
  };
}

/** Whether a group leaves something out. */
export const narrows = (key: GroupKey, choices: Choices) => testOf(key, choices[key]) !== undefined;

/** The leads that pass every group. */
export function applyFilter(leads: LeadRecord[], choices: Choices): LeadRecord[] {
  const tests = keys.flatMap((key) => testOf(key, choices[key]) ?? []);
  return leads.filter((lead) => tests.every((passes) => passes(lead)));
}

export type Option = { value: string; label: string };

export function optionsOf(key: GroupKey, leads: LeadRecord[] = []): Option[] {
  const group = groupOf(key);
  if (group.kind !== 'list') return [];
  const found = group.options ?? [...new Set(leads.flatMap((lead) => group.read(lead) || []))];
  const all = { value: ALL, label: ALL };
  if (key !== 'status') return [all, ...found.map((value) => ({ value, label: value }))];
  const codes = found.map(Number).sort((a, b) => a - b);
  const labelled = codes.flatMap((code) => {
    const label = labelOf('filter', code);
    return label ? { value: String(code), label } : [];
  });
  return [all, ...labelled];
}

/** What is ticked stays so, until everything is chosen or the sheet closes. */
export function withOption(chosen: string[], value: string): string[] {
  if (chosen.includes(value)) return chosen;
  return value === ALL ? [ALL] : [...chosen.filter((one) => one !== ALL), value];
}
