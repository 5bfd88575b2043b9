/** Of the editor's table: name, assignee, start, end. */
export const columns = ['35.5%', '23%', '22%', '19.5%'] as const;
