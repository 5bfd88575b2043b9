import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { Chips } from '@/components/Chips';
import { SweetAlert } from '@/components/feedback/snackbar';
import { Icon } from '@/components/Icon';
import { EmptyState, NoneFound } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { useSheet } from '@/components/overlay/Sheet';
import { ScreenHeader } from '@/components/ScreenHeader';
import { getFeaturesList } from '@/domain/company/requests';
import type { CompanySettingDetails } from '@/domain/company/types';
import { notifyLeadDeleted } from '@/domain/leads/notices';
import { getLeadsData } from '@/domain/leads/requests';
import { labelOf, UNASSIGNED, WON } from '@/domain/leads/statuses';
import type { LeadRecord } from '@/domain/leads/types';
import { useLeadRights } from '@/domain/leads/useLeadRights';
import { getProject } from '@/domain/projects/requests';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useOpenProject } from '@/navigation/useOpenProject';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { usePageVisited } from '@/services/analytics';
import { toggled } from '@/services/lists';
import { listInData, listOf, useAction, useLoaded } from '@/services/loading';
import { isDeleted, logFailure } from '@/services/requests';
import { containsText } from '@/services/textFilter';
import { colors, radius, space, type } from '@/theme';
import { SendMailSheet } from './components/SendMail';
import { useDeleteLead } from './components/useDeleteLead';
import { LeadsFilter } from './Filter/LeadsFilter';
import { AssignSheet } from './List/AssignSheet';
import { LeadsDetailCard, type MenuOption } from './List/LeadsDetailCard';

type Kind = Parameters<typeof getLeadsData>[0];
type Chip = { type?: Kind; name: string; color?: string };

const chipOf = (code: NonNullable<Kind>, color?: string): Chip[] => {
  const name = labelOf('list', code);
  return name ? [{ type: code, name, color }] : [];
};

const byStatus: Chip[] = [{ name: 'All' }, ...[3, 2, 6, 5, 10].flatMap((code) => chipOf(code as NonNullable<Kind>))];
const byStanding: Chip[] = [...chipOf(UNASSIGNED, colors.outline), ...chipOf(WON, colors.success)];

const BANNER = 'Filter and assign leads';

type Props = {
  compDetails?: Partial<CompanySettingDetails>;
  /** Search text, from the search bar of the staff home. */
  searchInputValue?: string;
  featuresList?: string[];
  /** "home" if the list is on the staff home, without a header of its own. */
  cameFrom?: string;
};

/** The leads that a search or filter has left of the list `from`. Once that list is reloaded, all leads show again. */
type FilteredLeads = { from?: LeadRecord[]; rows: LeadRecord[]; by: 'search' | 'filter' };

/** Lists the firm's leads, one status at a time. */
export function LeadsHome({ compDetails, searchInputValue = '', featuresList, cameFrom }: Props) {
  const navigation = useStaffNavigation();
  const isHome = cameFrom === 'home';
  const rights = useLeadRights();
  const [chip, setChip] = useState(byStatus[0]);
  const leads = useLoaded(chip.name, () => getLeadsData(chip.type), listOf<LeadRecord>, { atOnce: false });
  useReloadOnFocus(leads);
  usePageVisited('Leads');

  const [narrowed, setNarrowed] = useState<FilteredLeads>();
  const [searched, setSearched] = useState('');
  if (searched !== searchInputValue) {
    setSearched(searchInputValue);
    const rows = leads.data?.filter(({ name }) => containsText(name, searchInputValue)) ?? [];
    setNarrowed(searchInputValue ? { from: leads.data, rows, by: 'search' } : undefined);
  }
  const shown = leads.data && narrowed?.from === leads.data ? narrowed : undefined;
  const isFiltered = shown?.by === 'filter' && shown.rows.length !== leads.data?.length;

  const [chosen, setPicked] = useState<LeadRecord[]>([]);
  const canPick = !isHome && rights.canAssign && chip.type === UNASSIGNED;
  // Drop leads that colleagues have assigned or deleted meanwhile: the user doesn't see them, so they couldn't unpick them.
  const picked = canPick && leads.data ? chosen.filter((lead) => leads.data?.some(({ _id }) => _id === lead._id)) : chosen;
  const isPicking = canPick && picked.length > 0;
  const pick = (lead: LeadRecord) => setPicked((before) => toggled(before, lead, ({ _id }) => _id));

  const [mailed, setMailed] = useState<LeadRecord>();
  const mailSheet = useSheet();
  const assignSheet = useSheet();
  const filterSheet = useSheet();
  const deletion = useDeleteLead({
    onDeleted(lead) {
      void leads.reload();
      void notifyLeadDeleted(lead);
    },
  });
  const options: MenuOption[] = [];
  if (rights.edit) {
    options.push({ label: 'Edit Lead', act: (lead) => navigation.navigate('Add_Lead', { addNewLead: false, leadDetails: lead }) });
  }
  if (rights.canAssign) options.push({ label: 'Delete Lead', act: deletion.ask });

  const [openLeadProject, opening] = useOpenLeadProject(featuresList, () => void leads.reload());
  const onPress = (lead: LeadRecord) => {
    if (isPicking) return pick(lead);
    if (lead.isProjectCreated && lead.projectId) return openLeadProject(lead.projectId);
    navigation.navigate('Single_Lead', { data: lead, compDetails });
  };

  const chips = (row: Chip[]) => (
    <Chips inset={space.m} chipsArr={row} selectedIndex={row.indexOf(chip)} setSelectedIndex={(at) => setChip(row[at])} />
  );
  return (
    <View style={styles.page}>
      {!isHome && isPicking && (
        <ScreenHeader
          title={`${picked.length} Selected`}
          crossLabel="End the selection"
          onBack={() => setPicked([])}
          right={<Button kind="text" label="Assign" onPress={assignSheet.open} />}
        />
      )}
      {!isHome && !isPicking && (
        <ScreenHeader
          title="Leads "
          right={<IconButton icon={isFiltered ? 'filter' : 'filter-outline'} label={isFiltered ? 'Filters, in use' : 'Filters'} onPress={filterSheet.open} />}
        />
      )}
      {chips(byStatus)}
      {chips(byStanding)}
      {isHome && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={BANNER}
          style={styles.banner}
          onPress={() => navigation.navigate('Leads_Home')}
        >
          <Icon name="account-star" color={colors.primary} />
          <Text style={styles.bannerText}>{BANNER}</Text>
          <Icon name="chevron-right" color={colors.primary} />
        </Pressable>
      )}
      <LoadedList
        list={leads}
        rows={shown?.rows}
        refreshes
        style={styles.list}
        empty={shown && shown.from?.length ? <NoneFound by={shown.by} /> : <EmptyState icon="account-star" title="No leads" />}
        drawRow={(lead) => (
          <LeadsDetailCard
            data={lead}
            currencySymbol={compDetails?.currencySymbol}
            opening={opening !== undefined && lead.projectId === opening}
            picked={isPicking ? picked.some(({ _id }) => _id === lead._id) : undefined}
            options={options}
            onPress={onPress}
            onLongPress={canPick ? pick : undefined}
            onName={(data) => navigation.navigate('Single_Lead', { data })}
            onMail={(data) => {
              setMailed(data);
              mailSheet.open();
            }}
          />
        )}
      />
      {mailed && <SendMailSheet sendTo={mailed} bottomSheetSendMail={mailSheet} />}
      {deletion.sheet}
      <AssignSheet
        control={assignSheet}
        leads={picked}
        onAssigned={() => {
          setPicked([]);
          void leads.reload();
        }}
        onRefused={() => void leads.reload()}
      />
      {!isHome && (
        <LeadsFilter
          leadsFilterRef={filterSheet}
          leadsArrToShow2={leads.data}
          setleadsArrToShow={(rows) => setNarrowed({ from: leads.data, rows, by: 'filter' })}
        />
      )}
    </View>
  );
}

/**
 * Returns a function that opens the project made from a lead, and the id of the project that is being opened. `onDeleted` is
 * called if a colleague has deleted the project meanwhile.
 */
function useOpenLeadProject(featuresList: string[] | undefined, onDeleted: () => void): [open: (projectId: string) => void, opening: string | undefined] {
  const [asked, setAsked] = useState<string>();
  const openProject = useOpenProject();
  const moveOn = useMoveOn();
  const [open, isRunning] = useAction(async (projectId: string) => {
    setAsked(projectId);
    const [project, features] = await Promise.all([getProject(projectId), featuresList ?? getFeaturesList()]);
    const keys = Array.isArray(features) ? features : listInData<string>(features.data);
    if (project.error || !keys) {
      logFailure("Error while opening a lead's project : ", project.error);
      if (!project.error || !isDeleted(project.error)) return SweetAlert('The project could not be opened', 'error');
      SweetAlert('Somebody has deleted this project', 'info');
      return onDeleted();
    }
    const { _id, name, clientId, startDate, endDate } = project.data;
    moveOn(() =>
      openProject({
        projectId: _id,
        projectName: name,
        featuresList: keys,
        clientInfo: clientId,
        projectStartDate: startDate,
        projectEndDate: endDate,
      }),
    );
  });
  return [(projectId) => void open(projectId), isRunning ? asked : undefined];
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: 50,
    marginHorizontal: space.m,
    marginTop: space.xs,
    paddingHorizontal: space.m,
    borderRadius: radius.card,
    backgroundColor: colors.selected,
  },
  bannerText: { ...type.label, flex: 1, color: colors.primary },
  list: { paddingTop: space.s },
});
