import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { officeDocuments, pickAndStore } from '@/components/attachments/pickFile';
import { Sources } from '@/components/attachments/UploadPicker';
import { NamePicker } from '@/components/create/NamePicker';
import type { IconName } from '@/components/Icon';
import { LoadingSpinner } from '@/components/lists/ListStates';
import { Sheet, type SheetControl, useSheet } from '@/components/overlay/Sheet';
import type { Chat } from '@/domain/chat/connection';
import { getMutualProjects } from '@/domain/chat/requests';
import type { ChatProject, PersonalChatParams } from '@/domain/chat/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { pickDocument } from '@/platform/documentPicker';
import { pickPhotos, reducePhotos } from '@/platform/imagePicker';
import { listOf, useAction, useLoaded } from '@/services/loading';
import { useRight } from '@/services/signedInUser';
import { space } from '@/theme';
import { MOMBottomSheet, QuotationBottomSheet } from './RecordSheets';

type Kind = 'MOM' | 'Images' | 'File' | 'Quotation';

const tiles: { label: Kind; icon: IconName }[] = [
  { label: 'MOM', icon: 'note-text' },
  { label: 'Images', icon: 'image-multiple' },
  { label: 'File', icon: 'file-document' },
  { label: 'Quotation', icon: 'file-document-edit' },
];

const ways = [
  { label: 'Select From Files', icon: 'folder' },
  { label: 'New Upload', icon: 'upload' },
] as const;

type Props = {
  chat: Chat;
  /** The sheet that offers what the user can attach. */
  control: SheetControl;
  roomId: string;
} & (
  | { project: ChatProject; memberId?: undefined; params?: undefined }
  /** In a personal chat the user first picks a project that both people work on. */
  | { project?: undefined; memberId: string; params: PersonalChatParams }
);

/** Lets the user attach a project's minutes, quotations and files to a message, or files from the device. */
export function Attach({ chat, control, roomId, project, memberId, params }: Props) {
  const navigation = useStaffNavigation();
  const [source, projects, moms, quotations] = [useSheet(), useSheet(), useSheet(), useSheet()];
  const [kind, setKind] = useState<Kind>('MOM');
  const [picked, setPicked] = useState<ChatProject>();
  const chosen = project ?? picked;
  const seesQuotations = useRight('quotation', 'view');
  const seesFiles = useRight('fileManager', 'view');

  const openFor = (wanted: Kind, from: ChatProject) => {
    setPicked(from);
    if (wanted === 'MOM') return moms.open();
    if (wanted === 'Quotation') return quotations.open();
    navigation.navigate('Select_Media_Screen', {
      projectId: from._id,
      project: from,
      roomId,
      fileType: wanted === 'Images' ? 'image' : 'file',
      paramsOfPersonalChatScreen: params,
    });
  };
  const fromProject = (wanted: Kind) => (project ? openFor(wanted, project) : projects.open());
  const openTile = ({ label }: { label: Kind }) => {
    setKind(label);
    control.close(() => (label === 'Images' || label === 'File' ? source.open() : fromProject(label)));
  };

  const [upload, uploading] = useAction(async () => {
    const isPhoto = kind === 'Images';
    const pick = () => {
      if (!isPhoto) return pickDocument({ types: officeDocuments, multiple: true });
      return project ? pickDocument({ images: true, multiple: true }).then(reducePhotos) : pickPhotos();
    };
    const keyPrefix = isPhoto && !project ? 'uploads/' : 'clientChat/';
    const stored = await pickAndStore(pick, { keyPrefix, failure: 'could not send message !!!' });
    if (stored.length > 0) {
      void chat.send('newFile', { roomId, text: '', fileLink: stored.map(({ link, name }) => ({ link, name, id: link })) });
    }
    source.close();
  });

  const share = chosen && { chat, roomId, projectId: chosen._id, projectName: chosen.name };
  return (
    <>
      <Sheet control={control}>
        <View style={styles.tiles}>
          <Sources sources={tiles.slice(0, 3)} onChoose={openTile} />
          {seesQuotations && <Sources sources={tiles.slice(3)} onChoose={openTile} />}
        </View>
      </Sheet>
      <Sheet control={source} height={200}>
        {uploading ? (
          <LoadingSpinner />
        ) : (
          <Sources
            sources={seesFiles ? ways : ways.slice(1)}
            onChoose={({ label }) => (label === 'New Upload' ? void upload() : source.close(() => fromProject(kind)))}
          />
        )}
      </Sheet>
      {memberId !== undefined && (
        <Sheet control={projects} height={600}>
          <MutualProjects memberId={memberId} onClose={projects.close} onPick={(found) => projects.close(() => openFor(kind, found))} />
        </Sheet>
      )}
      {share && <MOMBottomSheet control={moms} {...share} />}
      {share && <QuotationBottomSheet control={quotations} {...share} />}
    </>
  );
}

type MutualProps = { memberId: string; onClose: () => void; onPick: (project: ChatProject) => void };

function MutualProjects({ memberId, ...picker }: MutualProps) {
  const list = useLoaded(memberId, () => getMutualProjects(memberId), listOf);
  return <NamePicker title="Select Project " placeholder="Search Projects" emptyText="No common projects" list={list} {...picker} />;
}

const styles = StyleSheet.create({ tiles: { gap: space.m, paddingVertical: space.l } });
