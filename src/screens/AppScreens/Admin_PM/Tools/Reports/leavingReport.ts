/** What stands updated drops out of a report that is left. */
export const leavingReport = {
  title: 'Leave this report?',
  text: 'The tasks you updated keep their progress, but no report will tell of them.',
};
