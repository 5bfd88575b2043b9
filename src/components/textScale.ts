import { Dimensions, PixelRatio } from 'react-native';
import { type } from '@/theme';
import { joinCurrencySign, longestWordWidth } from './fitting';

/** Returns how much the user has enlarged the text on their phone. Smaller text counts as 1. */
export const textScale = () => Math.max(PixelRatio.getFontScale(), 1);

/** Returns how many lines a text may take that usually takes `usual`: letters twice as large need four times the room. */
export const scaledLines = (usual: number) => Math.ceil(usual * textScale() ** 2);

/** Like `scaledLines`, for the label of a button. It takes at most one line per word, since no word breaks. */
export const scaledLabelLines = (label: string) => Math.min(scaledLines(1), label.trim().split(' ').length);

/** The style of a row whose children wrap when the user has enlarged the text. */
export const wrapIfLargeText = () => ({ flexWrap: textScale() > 1 ? 'wrap' : 'nowrap', alignContent: 'center' }) as const;

/** Whether the text is so large that columns stand below each other. */
export const isLargeText = () => textScale() >= 1.5;

/** Whether the user has enlarged the text so much that its longest word or amount doesn't fit into half of a card. */
export const needsWholeLine = (text: string) =>
  isLargeText() && longestWordWidth(joinCurrencySign(text)) * type.label.fontSize * textScale() > 0.38 * Dimensions.get('window').width;

/** The style of a column in a row with `wrapIfLargeText()`. In large text, two columns share a line if `text` leaves room. */
export const flexColumn = (share: number, text = '') =>
  isLargeText()
    ? ({ flexGrow: share, flexShrink: 1, flexBasis: needsWholeLine(text) ? '100%' : '45%' } as const)
    : { flex: share };

/** The style of a child that takes the rest of a row; in large text it takes a whole line. */
export const fillRow = () => (isLargeText() ? ({ flexGrow: 1, flexBasis: '100%' } as const) : { flex: 1 });
