import { type RouteProp, useRoute } from '@react-navigation/native';
import { randomUUID } from 'expo-crypto';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Sources } from '@/components/attachments/UploadPicker';
import { AddButton } from '@/components/buttons/AddButton';
import { Chips } from '@/components/Chips';
import { AllFiles } from '@/components/drawings/AllFiles';
import { changeFiles } from '@/components/drawings/changeFiles';
import { NameDialog } from '@/components/files/NameDialog';
import { RunningUploads } from '@/components/files/RunningUploads';
import { uploadFile } from '@/components/files/uploads';
import { Icon } from '@/components/Icon';
import { Dropdown2 } from '@/components/menus/Dropdown';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { ScreenHeader } from '@/components/ScreenHeader';
import { reloadFiles } from '@/domain/drawings/list';
import { filesAddress, getProjectFiles, saveFile, saveFolder } from '@/domain/drawings/requests';
import { hasContent, sharedWithClient } from '@/domain/drawings/shared';
import type { DrawingStatus, FileContainer } from '@/domain/drawings/types';
import type { StaffRoutes } from '@/navigation/routes';
import { usePageVisited } from '@/services/analytics';
import { listOf } from '@/services/loading';
import { saveFileLogs } from '@/services/logs';
import { useLater } from '@/services/timing';
import { colors, space, touch, type } from '@/theme';

const chips: { name: string; status?: DrawingStatus }[] = [
  { name: 'All Files' },
  { name: 'Approved', status: 2 },
  { name: 'In Discussion', status: 0 },
  { name: 'In-Execution', status: 3 },
];
const views = [
  { name: 'Internal', listed: (entries: readonly FileContainer[]) => entries.filter(hasContent) },
  { name: 'Client', listed: sharedWithClient, flat: true },
];

type Props = { projId: string; /** Set where another screen shows the files under its own header. */ cameFrom?: 'projectOverview' };

async function addFile(projectId: string) {
  const result = await uploadFile<FileContainer>(
    (file) => {
      const uuId = randomUUID();
      return {
        save: () => saveFile(projectId, file, uuId),
        find: async () => listOf((await getProjectFiles(projectId)).data)?.find(({ fileDetails }) => fileDetails[0]?.uuId === uuId),
      };
    },
    { keyPrefix: 'uploadsFromApp/' },
  );
  if (!result) return;
  void reloadFiles();
  void saveFileLogs({ file: result.saved.fileDetails[0], text: 'has been uploaded', feedback: [] });
}

/** Shows a project's files and folders: all, those of one status, or those that the client sees. */
export function FilesHome({ projId, cameFrom }: Props) {
  const { params } = useRoute();
  const { clientId } = (params ?? {}) as { clientId?: string };
  const [chip, setChip] = useState(0);
  const [view, setView] = useState(0);
  const [isPickingView, setIsPickingView] = useState(false);
  const [isNaming, setIsNaming] = useState(false);
  const adding = useSheet();
  const later = useLater();
  usePageVisited('Files');
  const isAll = chip === 0;

  const choices = [
    {
      label: 'New File',
      icon: 'file-upload-outline' as const,
      choose() {
        adding.close();
        later(300, () => void addFile(projId));
      },
    },
    { label: 'New Folder', icon: 'folder-plus-outline' as const, choose: () => setIsNaming(true) },
  ];
  return (
    <View style={styles.page}>
      {cameFrom !== 'projectOverview' && <ScreenHeader title="Files" />}
      {view === 0 && (
        <View style={styles.chips}>
          <Chips chipsArr={chips} selectedIndex={chip} setSelectedIndex={setChip} inset={space.l} />
        </View>
      )}
      <View style={styles.head}>
        <Text style={type.label}>Name</Text>
        {isAll && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`View: ${views[view].name}`}
            style={styles.view}
            onPress={() => setIsPickingView(true)}
          >
            <Text style={type.label}>{views[view].name}</Text>
            <Icon name="chevron-down" size={20} />
          </Pressable>
        )}
      </View>
      <View style={styles.list}>
        <AllFiles
          url={filesAddress(projId, chips[chip].status)}
          projectId={projId}
          clientId={clientId}
          listed={views[view].listed}
          flat={views[view].flat}
        />
        {isAll && <AddButton round label="Add" onPress={adding.open} />}
      </View>
      <RunningUploads />
      <Dropdown2
        show={isPickingView}
        setShow={setIsPickingView}
        arr={views}
        label="name"
        handleSelect={({ name }) => setView(views.findIndex((one) => one.name === name))}
      />
      <Sheet control={adding}>
        <View style={styles.choices}>
          <Sources sources={choices} onChoose={({ choose }) => choose()} />
        </View>
      </Sheet>
      {isNaming && (
        <NameDialog
          title="Create Folder"
          field="Folder Name"
          placeholder="Enter Folder Name"
          longest={30}
          hasCross
          label="Create"
          save={(name, saveId) => changeFiles(saveFolder(projId, name, saveId))}
          onDone={() => {
            setIsNaming(false);
            adding.close();
          }}
          onClose={() => setIsNaming(false)}
        />
      )}
    </View>
  );
}

/** A project's files as a screen of its own. The project's details and notifications about a file open it. */
export function DrawingsHome() {
  const { projectId } = useRoute<RouteProp<StaffRoutes, 'Drawings_Home'>>().params;
  return <FilesHome projId={projectId} />;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  chips: { paddingVertical: space.xs },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: touch,
    paddingHorizontal: space.l,
    borderBottomWidth: 1,
    borderColor: colors.line,
  },
  view: { flexDirection: 'row', alignItems: 'center', gap: space.xs, minHeight: touch },
  list: { flex: 1 },
  choices: { paddingBottom: space.xl },
});
