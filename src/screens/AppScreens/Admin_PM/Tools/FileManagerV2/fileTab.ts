/** What the main page gives each of its tabs. */
export type FileTabProps = {
  projectId: string;
  /** Typed into the header's search; tabs may narrow their list by it. */
  searchTerm: string;
};
