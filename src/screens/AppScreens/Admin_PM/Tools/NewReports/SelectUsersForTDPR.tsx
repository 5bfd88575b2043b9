import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { PickStep, type Row } from '@/components/reports/PickStep';
import { scaledLines } from '@/components/textScale';
import type { ReportRoutes } from '@/navigation/routes';
import { space, type } from '@/theme';
import { useReportMembers } from './useReportMembers';
import { useReportNavigation } from './useReportNavigation';

/** The step of a team's daily report in which the user selects the people whose work it covers. */
export function SelectUsersForTDPR() {
  const { selectedProjectsIds } = useRoute<RouteProp<ReportRoutes, 'SelectUsersForTDPR'>>().params;
  const navigation = useReportNavigation();
  const { user, members } = useReportMembers(selectedProjectsIds);
  const [picked, setPicked] = useState<Row[]>([]);
  return (
    <PickStep
      title="Team’s DPR"
      question="Whose DPR do you want to create?"
      list={members}
      picked={picked}
      setPicked={setPicked}
      pickedColor="#F0FAF3"
      emptyText="No Users to Show"
      above={
        <>
          <Text numberOfLines={scaledLines(1)} style={styles.user}>{`${user.name}  (You)`}</Text>
          <Text style={styles.heading}>Your Team</Text>
        </>
      }
      optional
      onNext={() => navigation.navigate('AddRemarksForTDPR')}
    />
  );
}

const styles = StyleSheet.create({
  user: { ...type.body, paddingHorizontal: space.l, paddingVertical: space.m },
  heading: { ...type.heading, paddingHorizontal: space.l, paddingVertical: space.s },
});
