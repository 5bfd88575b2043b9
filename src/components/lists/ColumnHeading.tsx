import type { ComponentProps } from 'react';
import { FittedText } from '@/components/FittedText';
import { type } from '@/theme';

type Props = Pick<ComponentProps<typeof FittedText>, 'children' | 'style' | 'width'>;

/**
 * The heading of a table's column. Enlarged text makes it at most half as large again: beside larger headings, those of narrow
 * columns would look tiny.
 */
export const ColumnHeading = ({ style, ...props }: Props) => (
  <FittedText {...props} maxFontSizeMultiplier={1.5} style={[type.small, style]} />
);
