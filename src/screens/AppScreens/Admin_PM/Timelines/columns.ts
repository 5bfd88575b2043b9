/** Widths of the columns in the timeline editor: name, assignee, start, end. */
export const columns = ['33%', '23%', '22%', '22%'] as const;
