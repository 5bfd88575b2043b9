/** Widths of the columns in the timeline editor: name, assignee, start, end. */
export const columns = ['35.5%', '23%', '22%', '19.5%'] as const;
