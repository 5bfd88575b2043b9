import '@/platform/hiddenScreens';
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useEffect, useState } from 'react';
import { useSheet } from '@/components/overlay/Sheet';
import { systemDialog } from '@/components/overlay/systemDialog';
import { getProfile, saveStarted } from '@/domain/company/requests';
import { useCompanyDetails } from '@/domain/company/useCompanyDetails';
import { useFeaturesList } from '@/domain/company/useFeaturesList';
import { Chat, TaskTab } from '@/navigation/homeTabs';
import { navigationRef, useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffHomeRoutes } from '@/navigation/routes';
import { closeApp, listenToBackKey } from '@/platform/backKey';
import { useArrival } from '@/navigation/useArrival';
import { pushCount } from '@/services/pushMessages';
import { logFailure } from '@/services/requests';
import { updateSignedInUser } from '@/services/signedInUser';
import { getUnreadMsgCountFunction } from '@/services/storeLoaders';
import { getState, useAppSelector } from '@/store';
import { colors } from '@/theme';
import { StaffHeader } from './components/StaffHeader';
import { TabBar } from './components/TabBar';
import { CreateProjectOptionsBottomsheet } from './Create/CreateProjectOptionsBottomsheet';
import { Dashboard } from './Home/Dashboard';
import { ProfileModal } from './ProfileMenu/ProfileModal';
import { Tools } from './Tools/Tools';
import { WalkThroughModal } from './WalkThrough/WalkThroughModal';

const Tabs = createBottomTabNavigator<StaffHomeRoutes>();

const NeverShown = () => null;

const askToExit = () =>
  systemDialog({
    title: 'Exit App!',
    text: 'Are you sure you want to Exit?',
    buttons: [
      { label: 'Cancel', kind: 'cancel' },
      { label: 'YES', onPress: closeApp },
    ],
  });

async function updatingFirstTimeLoginStatus(userId: string) {
  const { error } = await saveStarted(userId);
  if (error) logFailure('First login', error);
  else updateSignedInUser(userId, { getStarted: true });
}

/** The staff home, with its tabs. Every staff member starts here. */
export function Admin_Dashboard() {
  const navigation = useStaffNavigation();
  const unreadChats = useAppSelector((state) => state.chatReducer.unReadMessageCount);
  const [user] = useState(() => getState().userInfoReducer.userInfo.data);
  const [walksThrough, setWalksThrough] = useState(user?.getStarted === false);
  const [menuOpen, setMenuOpen] = useState(false);
  const [toggle, setToggle] = useState(false);
  const { companyLogo } = useCompanyDetails(toggle);
  const features = useFeaturesList();
  const { featuresList } = features;
  const createOptionsRef = useSheet();

  useEffect(() => {
    if (user?.getStarted === false) void updatingFirstTimeLoginStatus(user._id);
  }, [user]);

  // Somebody may have changed the rights of the user's role meanwhile.
  useArrival(navigation, () => {
    void features.reload();
    void getProfile();
    void getUnreadMsgCountFunction(user?._id);
  });

  useEffect(() => pushCount.subscribe(() => void getUnreadMsgCountFunction(user?._id)), [user]);

  useEffect(
    () =>
      listenToBackKey(() => {
        // `goBack` goes back in the innermost stack first: a screen can have a stack of its own.
        if (navigationRef.canGoBack()) navigationRef.goBack();
        else askToExit();
        return true;
      }),
    [],
  );

  const withHeader = {
    headerShown: true,
    header: ({ route }: { route: { name: string } }) => (
      <StaffHeader title={route.name} companyLogo={companyLogo} featuresList={featuresList} onProfile={() => setMenuOpen(true)} />
    ),
  };

  return (
    <>
      <Tabs.Navigator
        backBehavior="none"
        // Without the features the home lacks its "Leads" tab: after a failure, each change of tab loads them again.
        screenListeners={{ focus: () => features.failed && void features.reload() }}
        screenOptions={{ headerShown: false, sceneStyle: { backgroundColor: colors.white } }}
        tabBar={(props) => <TabBar {...props} unreadChats={unreadChats} onCreate={createOptionsRef.open} />}
      >
        <Tabs.Screen name="Home">{() => <Dashboard featuresList={featuresList} />}</Tabs.Screen>
        <Tabs.Screen name="Tools" options={withHeader}>
          {() => <Tools features={features} setToggle={setToggle} />}
        </Tabs.Screen>
        <Tabs.Screen name="Create" component={NeverShown} />
        <Tabs.Screen name="Chat" component={Chat} />
        <Tabs.Screen name="Task" options={withHeader}>
          {() => <TaskTab navigation={navigation} setToggle={setToggle} />}
        </Tabs.Screen>
      </Tabs.Navigator>
      <ProfileModal
        companyLogo={companyLogo}
        isProfileModalVisible={menuOpen}
        setIsProfileModalVisible={setMenuOpen}
      />
      <CreateProjectOptionsBottomsheet createOptionsRef={createOptionsRef} />
      {walksThrough && <WalkThroughModal onClose={() => setWalksThrough(false)} />}
    </>
  );
}
