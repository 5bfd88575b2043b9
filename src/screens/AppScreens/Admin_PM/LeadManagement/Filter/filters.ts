import dayjs from 'dayjs';
import { labelOf } from '@/domain/leads/statuses';
import type { LeadRecord } from '@/domain/leads/types';

export const ALL = 'Select All';

/** Both ends are included. With only one of them the filter lets all leads pass. */
export type Span = { start?: Date; end?: Date };
export type PriceRange = readonly [from: number, to: number];

type ListGroup = { kind: 'list'; read: (lead: LeadRecord) => string | undefined; /** Fixed options. If missing, the values found in the leads. */ options?: string[] };
type SpanGroup = { kind: 'days' | 'time'; read: (lead: LeadRecord) => string | undefined };
type PriceGroup = { kind: 'price'; step: number; read: (lead: LeadRecord) => number };
type Group = { name: string } & (ListGroup | SpanGroup | PriceGroup);

const months = ['Jan', 'Feb', 'March', 'April', 'May', 'June', 'July', 'Aug', 'Sept', 'Oct', 'Nov', 'Dec'];

/** Parses an amount. An empty one is 0. A missing or invalid one is NaN, which no range includes. */
function amount(value: unknown): number {
  if (value === undefined) return NaN;
  return Number(String(value ?? '').replaceAll(',', ''));
}

/** The filter's groups, in the order of their tabs. */
export const groups = {
  date: { name: 'Date', kind: 'days', read: ({ createdAt }) => createdAt },
  status: { name: 'Status', kind: 'list', read: ({ leadStatus }) => leadStatus && String(leadStatus) },
  area: { name: 'Area', kind: 'list', read: ({ city }) => city },
  expClosure: {
    name: 'Exp. Closure',
    kind: 'list',
    options: months,
    // Leads store the first three letters of the month.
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
  // A quotation with a total of 0 counts as none.
  quotationValue: { name: 'Quotation Value', kind: 'price', step: 1, read: ({ quotations }) => amount(quotations?.at(-1)?.total) || NaN },
  time: { name: 'Time', kind: 'time', read: ({ createdAt }) => createdAt },
} satisfies Record<string, Group>;

export type GroupKey = keyof typeof groups;
export const keys = Object.keys(groups) as GroupKey[];
export const groupOf = (key: GroupKey): Group => groups[key];

/** The user's choices by group. Groups without a choice are missing. */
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

export const isFiltering = (key: GroupKey, choices: Choices) => testOf(key, choices[key]) !== undefined;

/** Returns the leads that match the choices in all groups. */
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

/** Ticks an option. A second tap doesn't untick it: only "Select All" or a new opening of the sheet does. */
export function withOption(chosen: string[], value: string): string[] {
  if (chosen.includes(value)) return chosen;
  return value === ALL ? [ALL] : [...chosen.filter((one) => one !== ALL), value];
}

/** The highest price that the user can choose as a bound. */
export const HIGHEST = 999_999;

/** Moves the lower bound (0) or the upper one (1) of a price range, at most to the other bound. */
export const moveBound = ([from, to]: PriceRange, bound: 0 | 1, price: number): PriceRange =>
  bound === 1 ? [from, Math.min(HIGHEST, Math.max(from, price))] : [Math.max(0, Math.min(to, price)), to];

/**
 * Moves the bound that a finger drags. `before` is the range from before the drag: if both bounds were at one place, the one
 * moves that can go in the finger's direction.
 */
export const dragBound = (before: PriceRange, bound: 0 | 1, price: number): PriceRange =>
  moveBound(before, before[0] < before[1] ? bound : price > before[1] ? 1 : 0, price);
