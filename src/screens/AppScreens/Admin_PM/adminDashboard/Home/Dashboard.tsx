import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { TopTabs } from '@/components/TopTabs';
import { useCompanyDetails } from '@/domain/company/useCompanyDetails';
import { type LoadedPart, loadProjectsToSearch } from '@/domain/projects/search';
import type { ProjectRecord } from '@/domain/projects/types';
import { LeadsHome, Projects } from '@/navigation/homeTabs';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useOpenProject } from '@/navigation/useOpenProject';
import { useLatest } from '@/services/loading';
import { saveFCMToken } from '@/services/pushMessages';
import { signedInUserId } from '@/services/signedInUser';
import { after } from '@/services/timing';
import { colors, fonts, type } from '@/theme';
import { Activity } from '../Activity/Activity';
import { StaffHeader } from '../components/StaffHeader';
import { useUnreadCountPoll } from '../Notifications/useUnreadCountPoll';
import { ProfileModal } from '../ProfileMenu/ProfileModal';
import { FoundProjects } from './FoundProjects';
import { HeaderSearch } from './HeaderSearch';

const PROJECTS = 1;
const LEADS = 2;

/**
 * When the user closes the search, `projects` stay, and `text` stays until new projects load. The search's own close button
 * clears `text` at once.
 */
type Search = { open: boolean; text: string; projects: ProjectRecord[]; extent: LoadedPart };

/** The staff home's first tab. */
export function Dashboard({ featuresList }: { featuresList: string[] }) {
  const navigation = useStaffNavigation();
  const openProject = useOpenProject();
  const [toggle, setToggle] = useState(false);
  const compDetails = useCompanyDetails(toggle);
  const { companyLogo } = compDetails;
  const [menuOpen, setMenuOpen] = useState(false);
  const [tab, setTab] = useState(0);
  const [search, setSearch] = useState<Search>({ open: false, text: '', projects: [], extent: 'some' });
  const { open } = search;
  const [searchInputValue, setSearchInputValue] = useState('');
  const ask = useLatest();

  useUnreadCountPoll();
  useEffect(() => after(1000, () => void saveFCMToken(signedInUserId() ?? '')), []);

  const showSearch = (shows: boolean) => setSearch((before) => ({ ...before, open: shows }));
  const onSearch = (typed: string) => {
    if (tab === LEADS) setSearchInputValue(typed);
    setSearch((before) => ({ ...before, text: typed }));
  };
  // A list that arrives while the user is searching must not clear what they typed.
  const setAllProjectsToSearch = (projects: ProjectRecord[], extent: LoadedPart) =>
    setSearch((before) => {
      const text = before.open ? before.text : '';
      // A part of the list must not replace the whole one, nor a failed request the projects that were there.
      if (before.extent === 'all' && extent !== 'all') return { ...before, text };
      const fewer = extent === 'failed' && projects.length < before.projects.length;
      return { ...before, text, extent, projects: fewer ? before.projects : projects };
    });
  const searchAgain = () => {
    setSearch((before) => ({ ...before, extent: 'some' }));
    void loadProjectsToSearch(signedInUserId() ?? '', ask(), setAllProjectsToSearch);
  };

  const pick = ({ _id, name, clientId }: ProjectRecord) => {
    showSearch(false);
    openProject({ projectId: _id, projectName: name, featuresList, clientInfo: clientId });
  };

  const tabs = [
    { name: 'Activity', draw: () => <Activity navigation={navigation} setToggle={setToggle} /> },
    {
      name: 'Projects',
      draw: () => <Projects featuresList={featuresList} setAllProjectsToSearch={setAllProjectsToSearch} />,
    },
  ];
  if (featuresList.includes('crm')) {
    const given = { compDetails, searchInputValue, featuresList };
    tabs.push({ name: 'Leads', draw: () => <LeadsHome cameFrom="home" {...given} /> });
  }

  const close = () => {
    showSearch(false);
    onSearch('');
  };

  return (
    <>
      <StaffHeader
        title="Home"
        companyLogo={companyLogo}
        featuresList={featuresList}
        onProfile={() => setMenuOpen(true)}
        search={open ? <HeaderSearch onSearch={onSearch} onClose={close} /> : undefined}
      >
        {!open && tab >= PROJECTS && <IconButton icon="magnify" label="Search" onPress={() => showSearch(true)} />}
      </StaffHeader>
      <View style={styles.page}>
        <TopTabs
          lazy
          scrollable
          tabs={tabs}
          look={look}
          onChange={(at) => {
            setTab(at);
            showSearch(false);
          }}
        />
        {open && tab === PROJECTS && <FoundProjects {...search} onPick={pick} onRetry={searchAgain} />}
      </View>
      <ProfileModal
        companyLogo={companyLogo}
        isProfileModalVisible={menuOpen}
        setIsProfileModalVisible={setMenuOpen}
      />
    </>
  );
}

const look = {
  selected: colors.primaryLight,
  others: colors.textSoft,
  text: { ...type.label, fontFamily: fonts.bold },
};

const styles = StyleSheet.create({ page: { flex: 1 } });
