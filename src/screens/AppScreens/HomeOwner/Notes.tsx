import { NotesHome, Todos } from './components/NoteLists';
import { PortalPage } from './components/PortalPage';

export const Notes = () => (
  <PortalPage
    title="Notes"
    footerTab="notes"
    tabs={[
      { title: 'Notes', body: <NotesHome /> },
      { title: 'To-do', body: <Todos /> },
    ]}
  />
);
