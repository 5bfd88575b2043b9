import { PortalPage } from './components/PortalPage';
import { ChatsHome, Folders, Overview } from './components/HomeTabs';

export const HomePage = () => (
  <PortalPage
    title="Home"
    footerTab="home"
    tabs={[
      { title: 'Overview', body: <Overview /> },
      { title: 'Chats', body: <ChatsHome /> },
      { title: 'Folders', body: <Folders /> },
    ]}
  />
);
