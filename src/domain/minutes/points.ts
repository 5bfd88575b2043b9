import { escapeHtml } from '@/services/html';
import type { MomRecord } from './types';

// What people don't type themselves: the end of an element, a line break or an escaped character.
const IS_HTML = /<\/\w+>|<br\b|&(nbsp|amp|lt|gt);/i;

/**
 * Returns the points of minutes as HTML. The template "Minutes" stores them as HTML, all others as plain text. Only in the older
 * template "Discussion" they can be either.
 */
export const pointsHtml = ({ template, points }: Pick<MomRecord, 'template' | 'points'>) =>
  template === 'Minutes' || (template === 'Discussion' && IS_HTML.test(points)) ? points : escapeHtml(points).replaceAll('\n', '<br>');
