import type { IssueListItem, TaskRecord } from '@/domain/tasks/types';
import { noImageLink } from '@/services/upload';
import type { IssueItemsUpdateRequest } from './types';

export const emptyPoint: IssueListItem = {
  link: '',
  description: '',
  isResolved: false,
  resolvedLink: '',
  resolvedDescription: '',
};

const withPicture = (point: IssueListItem) => ({ ...point, link: point.link || noImageLink });

export const pointsToStore = (points: IssueListItem[]) => points.filter(({ description }) => description !== '').map(withPicture);

/** Returns the points for the first report, which also includes photos without a description. */
export const pointsToReport = (points: IssueListItem[]) =>
  points.filter(({ description, link }) => description !== '' || link !== '').map(withPicture);

/** Returns the points of a stored list. Old points lack the fields that nobody has filled in. */
export const pointsOf = ({ images = [] }: Pick<TaskRecord, 'images'>): IssueListItem[] =>
  images.map((image) => ({ ...emptyPoint, ...image }));

/** Returns the update for a list's points. `status` follows the exact share of resolved points, `progress` rounds it. */
export function listUpdate(points: IssueListItem[]): IssueItemsUpdateRequest {
  const resolved = points.filter(({ isResolved }) => isResolved).length;
  const share = points.length === 0 ? 0 : (resolved / points.length) * 100;
  return {
    images: points.map(({ _id, isResolved, link, description, resolvedLink, resolvedDescription }) => ({
      _id,
      isResolved,
      link,
      description,
      resolvedLink: resolvedLink || noImageLink,
      resolvedDescription,
    })),
    progress: Math.round(share).toFixed(2),
    status: share === 0 ? 0 : resolved === points.length ? 2 : 1,
  };
}
