import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { PickRow, PickStep, type Row } from '@/components/reports/PickStep';
import type { ReportRoutes } from '@/navigation/routes';
import { containsText } from '@/services/textFilter';
import { space, type } from '@/theme';
import { useReportMembers } from './useReportMembers';
import { useReportNavigation } from './useReportNavigation';

/** The step of a custom progress report in which the user selects the people whose work it covers. */
export function SelectUsersCPR() {
  const { selectedProjects } = useRoute<RouteProp<ReportRoutes, 'SelectUsersCPR'>>().params;
  const navigation = useReportNavigation();
  const { user, members } = useReportMembers(selectedProjects);
  const [picked, setPicked] = useState<Row[]>([]);
  // Only the "All" row changes this: it stays ticked when the user deselects one person.
  const [all, setAll] = useState(false);
  const others = picked.filter(({ _id }) => _id !== user._id);
  const isOwn = others.length < picked.length;
  return (
    <PickStep
      title="Custom Progress Report"
      question="Whose Report you want to create?"
      list={members}
      picked={picked}
      setPicked={setPicked}
      finds={containsText}
      emptyText="No Users to Show"
      above={
        <>
          <PickRow name={`${user.name} (You)`} picked={isOwn} onPress={() => setPicked(isOwn ? others : [...picked, user])} />
          <Text style={styles.heading}>YOUR TEAM</Text>
          <PickRow
            name="All"
            picked={all}
            onPress={() => {
              setAll(!all);
              setPicked(all ? [] : (members.data ?? []));
            }}
          />
        </>
      }
      onNext={() => navigation.navigate('SelectTaskTypes', { params: { selectedUsers: picked.map(({ _id }) => _id) } })}
    />
  );
}

const styles = StyleSheet.create({ heading: { ...type.small, paddingHorizontal: space.l, paddingTop: space.m } });
