import { escapeHtml } from '@/services/html';
import type { MomRecord } from './types';

/** Returns the points of minutes as HTML. Only the template "Minutes" stores them as HTML, all others as plain text. */
export const pointsHtml = ({ template, points }: Pick<MomRecord, 'template' | 'points'>) =>
  template === 'Minutes' ? points : escapeHtml(points);
