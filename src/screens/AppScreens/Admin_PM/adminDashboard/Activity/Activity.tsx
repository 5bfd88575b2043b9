import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LoadingSpinner } from '@/components/lists/ListStates';
import { getFeaturesList, getProfile } from '@/domain/company/requests';
import * as requests from '@/domain/dashboard/requests';
import type { useStaffNavigation } from '@/navigation/navigationRef';
import { RefreshControl } from '@/platform/RefreshControl';
import { useToday } from '@/services/clock';
import { dayOf } from '@/services/days';
import { listOf, recordWith, useLatest, useLoaded, useReconnect } from '@/services/loading';
import { logFailure, type RequestResult } from '@/services/requests';
import { hadFeatureAtSignIn } from '@/services/signedInUser';
import { getState } from '@/store';
import { colors, space } from '@/theme';
import { Attendance } from '../Attendance/Attendance';
import { useArrival } from '@/navigation/useArrival';
import { usePullToRefresh } from '../usePullToRefresh';
import { ApprovalSection } from './ApprovalSection';
import { accountShares, fileShares, money } from './figures';
import { LeadsSection } from './LeadsSection';
import { RingSection } from './RingSection';
import { Nothing } from './Section';
import { TaskCount } from './TaskCount';
import { type TaskList, TaskSection } from './TaskSection';

type Props = {
  /** The navigation of the bottom tab that holds this page. */
  navigation: ReturnType<typeof useStaffNavigation>;
  /** Makes the tab load the firm's details again. */
  setToggle: (toggle: boolean) => void;
};

/** Loads the data of one section. If a request fails, the section keeps what it showed. */
const useSection = <Body, Shown>(name: string, request: () => Promise<RequestResult<Body>>, read: (body: Body) => Shown | undefined) =>
  useLoaded(name, request, read, { atOnce: false });

const inData = <Body,>({ data }: { data: Body }) => data;

/** The first page of the staff home: the user's attendance, tasks and approvals, and the state of the firm's work. */
export function Activity({ navigation, setToggle }: Props) {
  const taskCounts = useSection('task counts', requests.getTaskCounts, recordWith('allTasksCount'));
  const leadCounts = useSection('lead counts', requests.getLeadCounts, inData);
  const approvals = useSection('approvals', requests.getPendingApprovals, ({ pendingApprovals }) => listOf(pendingApprovals));
  const accounts = useSection('accounts', requests.getAccountsAndFinance, recordWith('boqValue', 'balance'));
  const features = useSection('features', getFeaturesList, inData);
  const files = useSection('files', requests.getFileCounts, recordWith('totalFiles'));
  const profile = useSection('profile', getProfile, inData);
  const [tasks, setTasks] = useState<TaskList>({ status: 1, rows: [], failed: false });
  const [selectedTaskStatus, setSelectedTaskStatus] = useState<requests.TaskStatus>(1);
  const [isLoading, setIsLoading] = useState(true);
  const [owns] = useState(() => getState().userInfoReducer.userInfo.data?.isSuperAdmin === true);
  const { refreshing, onRefresh } = usePullToRefresh(500, setToggle);
  const ask = useLatest();

  const getTasks = async (status: requests.TaskStatus) => {
    const current = ask();
    setIsLoading(true);
    const { data, error } = await requests.getTaskList(status);
    if (!current()) return;
    setIsLoading(false);
    const list = listOf(status === 1 ? data?.todayTasks : data?.upcomingTasks);
    if (list) return setTasks({ status, rows: list.toReversed(), failed: false });
    logFailure('Tasks', error ?? new Error('answered no list'));
    // The previous list stays on the screen, so select its chip again.
    setTasks({ ...tasks, failed: true });
    setSelectedTaskStatus(tasks.status);
  };

  // Until the features are loaded, those from the sign-in decide which sections get a place, so that nothing moves later.
  const mayHave = (feature: string) => features.data?.includes(feature) ?? (!features.failed && hadFeatureAtSignIn(feature));
  const sections = [
    taskCounts,
    ...(mayHave('crm') ? [leadCounts] : []),
    approvals,
    ...(mayHave('accounts') ? [accounts] : []),
    features,
    files,
  ];

  const refresh = useEffectEvent(() => {
    void getTasks(selectedTaskStatus);
    void profile.reload();
    // A pull reloads only the sections that failed. All sections reload when the user returns to this tab.
    for (const section of sections) if (section.failed) void section.reload();
  });
  const wasRefreshing = useRef(refreshing);
  useEffect(() => {
    if (wasRefreshing.current !== refreshing) refresh();
    wasRefreshing.current = refreshing;
  }, [refreshing]);

  useReconnect(tasks.failed, () => void getTasks(selectedTaskStatus));

  const today = useToday().getTime();
  const loadedDay = useRef(today);
  const loadAll = () => {
    loadedDay.current = dayOf(new Date());
    void getTasks(selectedTaskStatus);
    void profile.reload();
    for (const section of sections) void section.reload();
  };
  useArrival(navigation, loadAll);
  const beginDay = useEffectEvent(() => {
    if (loadedDay.current !== today && navigation.isFocused()) loadAll();
  });
  // On an office computer the page may stay open overnight.
  useEffect(() => beginDay(), [today]);

  // The user may have got a right since the sign-in: then its section hasn't been loaded yet.
  const loadFirst = useEffectEvent((key: 'crm' | 'accounts') => {
    const { data, loading, failed, reload } = { crm: leadCounts, accounts }[key];
    if (!data && !loading && !failed) void reload();
  });
  useEffect(() => {
    if (features.data?.includes('crm')) loadFirst('crm');
    if (features.data?.includes('accounts')) loadFirst('accounts');
  }, [features.data]);

  const { isSuperAdmin, CompanySettingDetails: company } = profile.data ?? {};
  const attends = profile.data && !isSuperAdmin;
  const mayAttend = attends ?? !owns;
  const symbol = company?.currencySymbol;

  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={styles.sections}
      refreshControl={<RefreshControl refreshing={refreshing} onRefresh={onRefresh} />}
    >
      {mayAttend && (
        <View style={styles.attendance}>
          {attends && !refreshing && <Attendance />}
          {!profile.data &&
            (profile.failed ? (
              <Nothing text="Attendance could not be loaded" onRetry={() => void profile.reload()} />
            ) : (
              <LoadingSpinner />
            ))}
        </View>
      )}
      <TaskCount taskCounts={taskCounts.data ?? {}} />
      <TaskSection
        navigation={navigation}
        taskCounts={taskCounts.data ?? {}}
        tasks={tasks}
        selectedTaskStatus={selectedTaskStatus}
        setSelectedTaskStatus={setSelectedTaskStatus}
        getTasks={getTasks}
        isLoading={isLoading}
      />
      {mayHave('crm') && (
        <View style={styles.leads}>
          {features.data && <LeadsSection navigation={navigation} leadsCounts={leadCounts.data ?? {}} />}
        </View>
      )}
      <ApprovalSection approvals={approvals} />
      <RingSection
        title="File Manager"
        total={{ label: 'Total Files', text: String(files.data?.totalFiles ?? '') }}
        shares={fileShares(files.data ?? {})}
      />
      {mayHave('accounts') && (
        <RingSection
          title="Accounts"
          total={{ label: 'Total BOQ', text: money(symbol, accounts.data?.boqValue) }}
          shares={accountShares(accounts.data ?? {}, symbol)}
        />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  sections: { padding: space.m, gap: space.m },
  attendance: { minHeight: 134, justifyContent: 'center' },
  leads: { minHeight: 230 },
});
