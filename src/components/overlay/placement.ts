export type Box = { x: number; y: number; width: number; height: number };
export type Size = { width: number; height: number };

type ListOptions = {
  /** The height at which the list shows all rows. */
  height: number;
  width?: number;
  /** Aligns the list with this edge of the page instead of the left end of the button. */
  edge?: 'left' | 'right';
  /** Opens the list beside the button instead of below it. */
  beside?: boolean;
};

export type Place = { top?: number; bottom?: number; left?: number; right?: number; width?: number; maxHeight: number };

const MARGIN = 8;
const GAP = 4;

/**
 * Returns where a list opens: below its button, or above it if there is more room. A list at an `edge` that fits neither
 * way may cover the button.
 */
export function placeList(button: Box, page: Size, { height, width, edge, beside = false }: ListOptions): Place {
  const under = page.height - MARGIN - (beside ? button.y : button.y + button.height + GAP);
  const over = (beside ? button.y + button.height : button.y - GAP) - MARGIN;
  const covers = edge !== undefined && !beside && Math.max(under, over) < height;
  const vertical = covers
    ? { bottom: MARGIN, maxHeight: page.height - 2 * MARGIN }
    : under >= height || under >= over
      ? { top: page.height - MARGIN - under, maxHeight: under }
      : { bottom: page.height - MARGIN - over, maxHeight: over };
  return { ...vertical, ...horizontal(button, page, { width, edge, beside }) };
}

function horizontal(button: Box, page: Size, { width, edge, beside }: Omit<ListOptions, 'height'>): Omit<Place, 'maxHeight'> {
  if (edge) return { [edge]: MARGIN, width };
  const right = button.x + button.width;
  if (beside) {
    return page.width - right >= button.x
      ? { left: right + MARGIN, width }
      : { right: page.width - button.x + MARGIN, width };
  }
  const wide = Math.min(width ?? button.width, page.width - 2 * MARGIN);
  return { left: Math.max(MARGIN, Math.min(button.x, page.width - MARGIN - wide)), width: wide };
}
