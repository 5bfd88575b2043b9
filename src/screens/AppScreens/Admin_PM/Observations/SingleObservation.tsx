import { type RouteProp, useRoute } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { FileViewer } from '@/components/attachments/FileViewer';
import { Button } from '@/components/buttons/Button';
import { BottomBar } from '@/components/feedback/BottomBar';
import { FittedText } from '@/components/FittedText';
import { Picture } from '@/components/Picture';
import { Screen } from '@/components/Screen';
import { flexColumn, scaledLines, wrapIfLargeText } from '@/components/textScale';
import { priorityLook } from '@/domain/observations/priority';
import type { ObservationImage } from '@/domain/observations/types';
import { useUserName } from '@/domain/people/useUser';
import { getProjectToEdit } from '@/domain/projects/requests';
import type { ProjectRecord } from '@/domain/projects/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { convertDateToDayMonthYear } from '@/services/dates';
import { useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { utilFunctions } from '@/services/utilFunctions';
import { useAppDispatch } from '@/store';
import { setFooterTab } from '@/store/pmApp/actions';
import { colors, radius, space, type } from '@/theme';
import { DeclineObservationModal } from './DeclineObservationModal';
import { useMayLackTask } from './useMayLackTask';

const { getShortName } = utilFunctions;

/** Shows an observation. Its assignee accepts it as a task or passes it on. */
export function SingleObservation() {
  const { observation, selectedTab, taskSelectedTab } = useRoute<RouteProp<StaffRoutes, 'Single_Observation'>>().params;
  const { observationName, projectId, assignedTo, priority, startDate, images } = observation;
  const assignee = useUserName(assignedTo);
  const { data: projectName = '', loading } = useLoaded(
    projectId,
    () => getProjectToEdit(projectId),
    (body: { projects?: ProjectRecord[] }) => body.projects?.[0]?.name,
  );
  const [declines, setDeclines] = useState(false);
  const look = priorityLook(priority);
  return (
    <Screen title={observationName}>
      <View style={styles.facts}>
        <Column caption="Project Name" text={getShortName(projectName)} />
        <Column caption="Assigned To" text={getShortName(assignee)} />
        <Column caption="D.O.C" text={convertDateToDayMonthYear(startDate)} />
        <Column caption="Priority" text={look?.name} color={look?.color} />
      </View>
      <ScrollView contentContainerStyle={styles.images}>
        {images.map((image, at) => (
          <SingleObservationCard key={image._id ?? at} image={image} number={at + 1} />
        ))}
      </ScrollView>
      <ActionBar
        assignee={assignee}
        isNaming={loading}
        onDecline={() => setDeclines(true)}
        accept={{ projectName, taskName: observationName, observation, taskSelectedTab }}
      />
      <DeclineObservationModal
        observation={observation}
        selectedTab={selectedTab}
        taskSelectedTab={taskSelectedTab}
        showDeclineModal={declines}
        setShowDeclineModal={setDeclines}
      />
    </Screen>
  );
}

const Column = ({ caption, text, color }: { caption: string; text?: string; color?: string }) => (
  <View style={[styles.column, flexColumn(1, text)]}>
    <Text numberOfLines={scaledLines(1)} style={type.small}>
      {caption}
    </Text>
    <FittedText style={[styles.value, color !== undefined && { color }]}>{text ?? ''}</FittedText>
  </View>
);

function SingleObservationCard({ image: { link, description }, number }: { image: ObservationImage; number: number }) {
  const [opened, setOpened] = useState<string>();
  return (
    <View style={styles.card}>
      <Pressable accessibilityRole="button" accessibilityLabel={`Open picture ${number}`} onPress={() => setOpened(link)}>
        <Picture uri={link} style={styles.picture} />
      </Pressable>
      <Text style={styles.remark}>{description}</Text>
      <FileViewer link={opened} onClose={() => setOpened(undefined)} />
    </View>
  );
}

type BarProps = {
  assignee: string;
  /** Whether the project's name, which the next form shows, is still loading. */
  isNaming: boolean;
  onDecline: () => void;
  accept: StaffRoutes['Accept_Observation'];
};

/** Shows the actions that the signed-in user has, depending on the observation's state. */
function ActionBar({ assignee, isNaming, onDecline, accept }: BarProps) {
  const navigation = useStaffNavigation();
  const dispatch = useAppDispatch();
  const me = useSignedInUserId();
  const { _id, action, assignedTo, assignedBy } = accept.observation;
  const [mayLackTask] = useMayLackTask(_id);
  const isAssignee = assignedTo === me;
  if (!isAssignee && assignedBy !== me) return null;

  const showTasks = () => {
    dispatch(setFooterTab('task'));
    navigation.navigate('Admin_PMHome', { screen: 'Task' }, { pop: true });
  };
  const acceptButton = (
    <Button icon="check" label="Accept" busy={isNaming} style={styles.half} onPress={() => navigation.navigate('Accept_Observation', accept)} />
  );
  const bars: Record<number, ReactNode> = {
    0: isAssignee ? (
      <>
        <Button kind="outlined" icon="close" label="Decline" style={styles.half} onPress={onDecline} />
        {acceptButton}
      </>
    ) : (
      <Text style={styles.pending}>Action Pending</Text>
    ),
    1:
      isAssignee && mayLackTask ? (
        acceptButton
      ) : (
        <Button icon="arrow-right" label={isAssignee ? 'Accepted' : `Assigned to ${assignee}`} style={styles.half} onPress={showTasks} />
      ),
  };
  return bars[action] ? <BottomBar style={styles.foot}>{bars[action]}</BottomBar> : null;
}

const SIZE = 80;

const styles = StyleSheet.create({
  facts: { flexDirection: 'row', ...wrapIfLargeText(), gap: space.s, padding: space.l, backgroundColor: colors.surface },
  column: { gap: 2 },
  value: { ...type.label, fontSize: 13 },
  images: { gap: space.m, padding: space.l },
  card: { flexDirection: 'row', gap: space.m },
  picture: { width: SIZE, height: SIZE, borderRadius: radius.card },
  remark: {
    ...type.body,
    flex: 1,
    minWidth: 0,
    minHeight: SIZE,
    padding: space.s,
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: radius.field,
  },
  foot: { flexDirection: 'row', gap: space.m, padding: space.l, borderTopWidth: 1, borderColor: colors.line },
  half: { flex: 1 },
  pending: {
    ...type.label,
    flex: 1,
    padding: space.m,
    textAlign: 'center',
    color: colors.textSoft,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
    backgroundColor: colors.surface,
  },
});
