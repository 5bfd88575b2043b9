import { PixelRatio } from 'react-native';

/** How much larger people have set their phone's writing. For smaller writing all keeps its size. */
export const textScale = () => Math.max(PixelRatio.getFontScale(), 1);

/** How many lines a text may take that usually has so many: letters twice as large need four times the room. */
export const scaledLines = (usual: number) => Math.ceil(usual * textScale() ** 2);

/** The same for a button, none of whose words breaks. */
export const scaledLabelLines = (label: string) => Math.min(scaledLines(1), label.trim().split(' ').length);

/** What stands side by side, until large writing leaves too little room. */
export const wrapIfLargeText = () => ({ flexWrap: textScale() > 1 ? 'wrap' : 'nowrap' }) as const;

/** Letters so large that columns go under each other. */
export const isLargeText = () => textScale() >= 1.5;

/** One of several columns in a row that `wrapIfLargeText()`, or half a line of it. */
export const flexColumn = (share: number) =>
  isLargeText() ? ({ flexGrow: share, flexShrink: 1, flexBasis: '45%' } as const) : { flex: share };

/** Takes the room that is left beside others, or a line of its own where there would be too little. */
export const fillRow = () => (isLargeText() ? ({ flexGrow: 1, flexBasis: '100%' } as const) : { flex: 1 });
