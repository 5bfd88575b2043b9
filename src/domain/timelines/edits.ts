import { shallowEqual } from 'react-redux';
import { getStore, useAppSelector } from '@/store';
import { clearEditTimelineObj, updateEditTimelineObj } from '@/store/timeline/actions';
import type { TimelineEdits, TimelineEditValue } from '@/store/timeline/types';
import { fieldOf, type Level, type TreeItem } from '../tasks/tree';

/**
 * The codes in the keys of edits: TN name, AT assignee, SD start, ED end. `TimelineField` adds N for a note and F for
 * files.
 */
export const recordFields = { TN: 'name', AT: 'assignedTo', SD: 'start', ED: 'end' } as const;
export type TimelineField = keyof typeof recordFields | 'N' | 'F';

const SEPARATOR = '#';

/** Returns the key under which the store keeps a pending edit of a timeline's task or subtask. */
export const timelineEditKey = (timelineId: string, { level, ids }: Pick<TreeItem, 'level' | 'ids'>, field: TimelineField) =>
  [level, timelineId, ...ids, field].join(SEPARATOR);

/** Splits the key of an edit. `kind` is "T" for an edit of the timeline itself, which has no `ids`. */
export function readTimelineEditKey(key: string) {
  const [kind, timelineId, ...rest] = key.split(SEPARATOR);
  return { kind: kind as Level | 'T', timelineId, ids: rest.slice(0, -1), field: rest.at(-1) as TimelineField };
}

export const draftEdit = (key: string, value: TimelineEditValue) => getStore().dispatch(updateEditTimelineObj({ key, value }));

/** Replaces all pending edits with these. */
export function replaceEdits(edits: TimelineEdits) {
  getStore().dispatch(clearEditTimelineObj());
  for (const [key, value] of Object.entries(edits)) draftEdit(key, value);
}

export const useDrafted = (key: string) => useAppSelector(({ timelineReducer }) => timelineReducer.editTimelineObj[key]);

type ShownFields = Record<keyof typeof recordFields, string | Date>;

/**
 * Returns an item's fields with the user's pending edits applied. Reads all four with one selector, as a timeline can have
 * hundreds of items.
 */
export const useShown = (timelineId: string, item: TreeItem) =>
  useAppSelector(({ timelineReducer: { editTimelineObj: edits } }) => {
    const shown = (field: keyof ShownFields) => edits[timelineEditKey(timelineId, item, field)] ?? fieldOf(item, recordFields[field]);
    return { TN: shown('TN'), AT: shown('AT'), SD: shown('SD'), ED: shown('ED') } as ShownFields;
  }, shallowEqual);

const reversedLast = (keys: string[], isLast: (key: string) => boolean) => [
  ...keys.filter((key) => !isLast(key)),
  ...keys.filter(isLast).reverse(),
];

/**
 * Returns the keys of the edits in the order in which to send them. Renamings come last, as the log uses the old names, and
 * the timeline's own name at the very end.
 */
export function publishingOrder(edits: TimelineEdits): string[] {
  const namesLast = reversedLast(Object.keys(edits), (key) => readTimelineEditKey(key).field === 'TN');
  return reversedLast(namesLast, (key) => readTimelineEditKey(key).kind === 'T');
}
