import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AddButton } from '@/components/buttons/AddButton';
import { Chips } from '@/components/Chips';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import type { MomRecord, MomTemplateName } from '@/domain/minutes/types';
import type { ProjectTabProps } from '@/domain/projects/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { usePageVisited } from '@/services/analytics';
import { colors, space } from '@/theme';
import { CreateMomSheet } from './components/CreateMomSheet';
import { MomList } from './components/MomList';

const lists = [{ name: 'Published' }, { name: 'Drafts' }];

type Props = Pick<ProjectTabProps, 'projectId' | 'projectName'>;

function MomLists({ projectId, projectName }: Props) {
  const navigation = useStaffNavigation();
  const [at, setAt] = useState(0);
  const createSheet = useSheet();
  usePageVisited('MOM');

  const openMom = (data: MomRecord) => navigation.navigate('Single_Mom', { data, projectName });
  const openDraft = (draftmom: MomRecord) =>
    navigation.navigate('CreateMoms', { draftmom, projectId, projectName, type: draftmom.template, cameFrom: 'DraftMom' });
  const create = (type: MomTemplateName) => navigation.navigate('CreateMoms', { projectId, type, projectName });

  return (
    <View style={styles.page}>
      <View style={styles.chips}>
        <Chips inset={space.m} chipsArr={lists} selectedIndex={at} setSelectedIndex={setAt} />
      </View>
      {at === 0 ? (
        <MomList key="published" projectId={projectId} isDraft={0} onOpen={openMom} />
      ) : (
        <MomList key="drafts" projectId={projectId} isDraft={1} onOpen={openDraft} />
      )}
      <AddButton round label="Create MOM" onPress={createSheet.open} />
      <CreateMomSheet control={createSheet} onChoose={create} />
    </View>
  );
}

/** A project's meeting minutes as a screen of its own, which the tools and notifications open. */
export function MomHome() {
  const { projectId = '', projectName } = useRoute<RouteProp<StaffRoutes, 'Mom_Home'>>().params;
  return (
    <Screen title="MOM">
      <MomLists projectId={projectId} projectName={projectName} />
    </Screen>
  );
}

/** A project's minutes as a tab of its home. */
export const MomTab = ({ projectId, projectName, name = projectName }: ProjectTabProps) => (
  <MomLists projectId={projectId} projectName={name} />
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  chips: { paddingTop: space.xs },
});
