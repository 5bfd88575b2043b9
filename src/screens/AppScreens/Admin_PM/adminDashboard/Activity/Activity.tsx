import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { useStaffNavigation } from '@/navigation/navigationRef';
import { RefreshControl } from '@/platform/RefreshControl';
import type { CompanySettingDetails } from '@/screens/AppScreens/Admin_PM/CompanySetting/types';
import { useLatest } from '@/services/loading';
import { logFailure, type RequestResult } from '@/services/requests';
import { getState } from '@/store';
import { colors, space } from '@/theme';
import { Attendance } from '../Attendance/Attendance';
import { getFeaturesList, getProfile } from '../requests';
import { useArrival } from '../useArrival';
import { usePullToRefresh } from '../usePullToRefresh';
import { ApprovalSection } from './ApprovalSection';
import { accountShares, fileShares, money } from './figures';
import { LeadsSection } from './LeadsSection';
import * as requests from './requests';
import { RingSection } from './RingSection';
import { TaskCount } from './TaskCount';
import { type TaskList, TaskSection } from './TaskSection';
import type { AccountsAndFinance, FileStatusCounts, LeadCounts, PendingApprovals, TaskCounts } from './types';

type Props = {
  /** Of the bottom tab that holds this page. */
  navigation: ReturnType<typeof useStaffNavigation>;
  /** Makes the tab ask for its company's details again. */
  setToggle: (toggle: boolean) => void;
};

/** A section whose request fails keeps what it showed. */
async function load<T>(what: string, request: Promise<RequestResult<T>>, show: (body: T) => void, fail?: () => void) {
  const { data, error } = await request;
  if (data) return show(data);
  logFailure(what, error ?? new Error('answered nothing'));
  fail?.();
}

/** The day at a glance: what waits, and how the firm's work stands. */
export function Activity({ navigation, setToggle }: Props) {
  const [taskCounts, setTaskCounts] = useState<Partial<TaskCounts>>({});
  const [tasks, setTasks] = useState<TaskList>({ status: 1, rows: [] });
  const [selectedTaskStatus, setSelectedTaskStatus] = useState<requests.TaskStatus>(1);
  const [isLoading, setIsLoading] = useState(false);
  const [leadsCounts, setLeadsCounts] = useState<Partial<LeadCounts>>({});
  const [approvalData, setApprovalData] = useState<Partial<PendingApprovals>>({});
  const [files, setFiles] = useState<Partial<FileStatusCounts>>({});
  const [accounts, setAccounts] = useState<AccountsAndFinance>({
    balance: 0,
    boqValue: 0,
    expensesMade: 0,
    paymentReceived: 0,
  });
  const [company, setCompany] = useState<Partial<CompanySettingDetails>>({});
  // Until these two are known, the places of their sections stay free, so that nothing moves later.
  const [features, setFeatures] = useState<string[]>();
  const [attends, setAttends] = useState<boolean>();
  const [owns] = useState(() => getState().userInfoReducer.userInfo.data?.isSuperAdmin === true);
  const { refreshing, onRefresh } = usePullToRefresh(500, setToggle);
  const ask = useLatest();

  const getTasks = async (status: requests.TaskStatus) => {
    const current = ask();
    setIsLoading(true);
    const { data, error } = await requests.getTaskList(status);
    if (!current()) return;
    setIsLoading(false);
    const list = status === 1 ? data?.todayTasks : data?.upcomingTasks;
    if (list) return setTasks({ status, rows: list.toReversed() });
    logFailure('Tasks', error ?? new Error('answered no list'));
    // The chip goes back to the list that is still there.
    setSelectedTaskStatus(tasks.status);
  };

  useEffect(() => {
    void getTasks(selectedTaskStatus);
    void load(
      'Profile',
      getProfile(),
      ({ data }) => {
        setAttends(!data.isSuperAdmin);
        setCompany(data.CompanySettingDetails ?? {});
      },
      () => setAttends((before) => before ?? false),
    );
  }, [refreshing]);

  useArrival(navigation, () => {
    void load('Task counts', requests.getTaskCounts(), setTaskCounts);
    void load('Lead counts', requests.getLeadCounts(), ({ data }) => setLeadsCounts(data));
    void load('Pending approvals', requests.getPendingApprovals(), setApprovalData);
    void load('Accounts', requests.getAccountsAndFinance(), setAccounts);
    void load(
      'Features list',
      getFeaturesList(),
      ({ data }) => setFeatures(data),
      () => setFeatures((before) => before ?? []),
    );
    void load('File counts', requests.getFileCounts(), setFiles);
  });

  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={styles.sections}
      refreshControl={<RefreshControl refreshing={refreshing} onRefresh={onRefresh} />}
    >
      {(attends ?? !owns) && <View style={styles.attendance}>{attends && !refreshing && <Attendance />}</View>}
      <TaskCount taskCounts={taskCounts} />
      <TaskSection
        navigation={navigation}
        taskCounts={taskCounts}
        tasks={tasks}
        selectedTaskStatus={selectedTaskStatus}
        setSelectedTaskStatus={setSelectedTaskStatus}
        getTasks={getTasks}
        isLoading={isLoading}
      />
      {(features?.includes('crm') ?? true) && (
        <View style={styles.leads}>{features && <LeadsSection navigation={navigation} leadsCounts={leadsCounts} />}</View>
      )}
      <ApprovalSection approvalData={approvalData} />
      <RingSection
        title="File Manager"
        total={{ label: 'Total Files', text: String(files.totalFiles ?? '') }}
        shares={fileShares(files)}
      />
      <RingSection
        title="Accounts"
        total={{ label: 'Total BOQ', text: money(company.currencySymbol, accounts.boqValue) }}
        shares={accountShares(accounts, company.currencySymbol)}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  sections: { padding: space.m, gap: space.m },
  attendance: { minHeight: 206 },
  leads: { minHeight: 230 },
});
