/** Props of each tab on the main files screen. */
export type FileTabProps = {
  projectId: string;
  /** The text in the header's search field. Tabs may filter their list by it. */
  searchTerm: string;
};
