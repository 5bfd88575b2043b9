import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { StyleSheet, Text, View } from 'react-native';
import type { ReportRoutes } from '@/navigation/routes';
import { colors, type } from '@/theme';
import { AddRemarksCPR } from './AddRemarksCPR';
import { AddRemarksForTDPR } from './AddRemarksForTDPR';
import { AddRemarksWPR } from './AddRemarksWPR';
import { CPR } from './CPR';
import { DailyProjectReport } from './DailyProjectReport';
import { GenerateReportForTDPRScreen } from './GenerateReportForTDPRScreen';
import { ReportScreen } from './ReportScreen';
import { RootScreen } from './RootScreen';
import { SelectProjectsCPR } from './SelectProjectsCPR';
import { SelectProjectsForTDPR } from './SelectProjectsForTDPR';
import { SelectTaskTypes } from './SelectTaskTypes';
import { SelectUsersCPR } from './SelectUsersCPR';
import { SelectUsersForTDPR } from './SelectUsersForTDPR';

const Stack = createNativeStackNavigator<ReportRoutes>();

const TDPR = () => (
  <View style={styles.page}>
    <Text style={type.body}>TDPR</Text>
  </View>
);

/** The stack with the steps of all four kinds of progress report. */
export const Reports = () => (
  <Stack.Navigator initialRouteName="Reports Root" screenOptions={{ headerShown: false }}>
    <Stack.Screen name="Reports Root" component={RootScreen} />
    <Stack.Screen name="DailyProjectReport" component={DailyProjectReport} />
    <Stack.Screen name="ReportScreen" component={ReportScreen} />
    <Stack.Screen name="TDPR" component={TDPR} />
    <Stack.Screen name="AddRemarksWPR" component={AddRemarksWPR} />
    <Stack.Screen name="SelectProjectsCPR" component={SelectProjectsCPR} />
    <Stack.Screen name="SelectUsersCPR" component={SelectUsersCPR} />
    <Stack.Screen name="SelectTaskTypes" component={SelectTaskTypes} />
    <Stack.Screen name="AddRemarksCPR" component={AddRemarksCPR} />
    <Stack.Screen name="CPR" component={CPR} />
    <Stack.Screen name="SelectProjectsForTDPR" component={SelectProjectsForTDPR} />
    <Stack.Screen name="SelectUsersForTDPR" component={SelectUsersForTDPR} />
    <Stack.Screen name="AddRemarksForTDPR" component={AddRemarksForTDPR} />
    <Stack.Screen name="GenerateReportForTDPRScreen" component={GenerateReportForTDPRScreen} />
  </Stack.Navigator>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.white },
});
