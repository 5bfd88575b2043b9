import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useState } from 'react';
import { PlainPage } from '@/navigation/PlainPage';
import type { StaffHomeRoutes } from '@/navigation/routes';
import { useAppSelector } from '@/store';
import { colors } from '@/theme';
import { StaffHeader } from './components/StaffHeader';
import { TabBar } from './components/TabBar';
import { Dashboard } from './Home/Dashboard';
import { useCompanyDetails } from './useCompanyDetails';
import { useFeaturesList } from './useFeaturesList';

const Tabs = createBottomTabNavigator<StaffHomeRoutes>();

const NeverShown = () => null;

/** The staff home: where every staff member lands. */
export function Admin_Dashboard() {
  const unreadChats = useAppSelector((state) => state.chatReducer.unReadMessageCount);
  const [toggle, setToggle] = useState(false);
  const featuresList = useFeaturesList();
  const { companyLogo } = useCompanyDetails(toggle);

  const withHeader = {
    headerShown: true,
    header: () => <StaffHeader companyLogo={companyLogo} featuresList={featuresList} onProfile={() => {}} />,
  };

  return (
    <Tabs.Navigator
      backBehavior="none"
      screenOptions={{ headerShown: false, sceneStyle: { backgroundColor: colors.white } }}
      tabBar={(props) => <TabBar {...props} unreadChats={unreadChats} onCreate={() => {}} />}
    >
      <Tabs.Screen name="Home">{() => <Dashboard featuresList={featuresList} />}</Tabs.Screen>
      <Tabs.Screen name="Tools" component={PlainPage} options={withHeader} />
      <Tabs.Screen name="Create" component={NeverShown} />
      <Tabs.Screen name="Chat" component={PlainPage} />
      <Tabs.Screen name="Task" component={PlainPage} options={withHeader} />
    </Tabs.Navigator>
  );
}
