import { Pressable, StyleSheet, Text, View } from 'react-native';
import { LoadedList } from '@/components/lists/LoadedList';
import { NoProject } from '@/components/NoProject';
import { Notice } from '@/components/Notice';
import { scaledLines } from '@/components/textScale';
import type { CompanySettingDetails } from '@/domain/company/types';
import type { Amount } from '@/domain/money/decimal';
import { getProjectSummaries } from '@/domain/orders/requests';
import type { ProjectPoSummary } from '@/domain/orders/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { currencyFormat } from '@/services/inputChecks';
import { listOf, useLoaded } from '@/services/loading';
import { card, colors, space, type } from '@/theme';

type Props = { compDetails: Partial<CompanySettingDetails> };

const NOTICE = 'Creating a PO is not available on Mobile App. To create a Purchase Order use the Web Version';

export function POProjects({ compDetails }: Props) {
  const list = useLoaded('projects', getProjectSummaries, listOf<ProjectPoSummary>);
  return (
    <LoadedList
      list={list}
      rows={list.data?.filter(({ projectId }) => projectId)}
      keyOf={({ projectId = '' }) => projectId}
      header={<Notice text={NOTICE} />}
      drawRow={(project) => <POProjectCard project={project} compDetails={compDetails} />}
      empty={list.data?.length === 0 ? <NoProject /> : <View />}
      style={styles.list}
    />
  );
}

function POProjectCard({ project, compDetails }: Props & { project: ProjectPoSummary }) {
  const navigation = useStaffNavigation();
  const { projectId = '', projectName, boqAmount, noOfItems, poIssued, totalPoAmount } = project;
  // The services leave out amounts that the user may not see.
  const money = (amount: Amount) => (amount === undefined ? '-' : `${compDetails.currencySymbol ?? ''}${currencyFormat(amount)}`);
  return (
    <Pressable
      accessibilityRole="button"
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
      onPress={() => navigation.navigate('Single_Project', { projectId, projectName, compDetails })}
    >
      <Text numberOfLines={scaledLines(1)} style={type.heading}>
        {projectName}
      </Text>
      <View style={styles.line}>
        <Text style={styles.amount}>{`BOQ Amount: ${money(boqAmount)}`}</Text>
        <Text style={styles.count}>{`BOQ Items:${noOfItems}`}</Text>
      </View>
      <View style={styles.line}>
        <Text style={styles.count}>{`PO Issued:${poIssued}`}</Text>
        <Text style={styles.amount}>{`PO Amount: ${money(totalPoAmount)}`}</Text>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: space.xxl },
  card: {
    gap: space.xs,
    marginHorizontal: space.m,
    marginBottom: space.m,
    padding: space.m,
    ...card,
    backgroundColor: colors.white,
  },
  pressed: { backgroundColor: colors.surface },
  line: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: space.m },
  amount: type.body,
  count: { ...type.body, color: colors.textSoft },
});
