import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { storeFile } from '@/components/attachments/pickFile';
import { UploadPicker } from '@/components/attachments/UploadPicker';
import { useUploading } from '@/components/attachments/useUploading';
import { FormFoot } from '@/components/buttons/FormFoot';
import { notStoredWithReason } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { SelectedFileCard } from '@/components/SelectFiles';
import { ChoiceSheet } from '@/components/tasks/form/ChoiceSheet';
import type { FilePerson } from '@/domain/drawings/types';
import { useFilePeople } from '@/domain/drawings/useFilePeople';
import { createFileIssue } from '@/domain/files/requests';
import { issuePriorities, type IssuePriority } from '@/domain/files/siteIssues';
import { useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import type { PickedFile } from '@/platform/documentPicker';
import { today } from '@/services/days';
import { useAction } from '@/services/loading';
import { sendToUploadService } from './addFile';
import { ChosenFiles } from './components/ChosenFiles';
import { DueDateField, FilesPart, FormField } from './components/FormField';
import { PeopleField, usePeople } from './components/PeopleField';

/** Leaves a picked picture on the device: `submit` uploads it with the issue. */
const leaveOnDevice = async ({ uri }: PickedFile) => uri;
const documents = { types: ['application/pdf', 'image/*'], multiple: true };

/** The form in which the user reports that something on site differs from a file. */
export function CreateIssue() {
  const { projectId, fileDetails } = useRoute<RouteProp<StaffRoutes, 'Create_Issue'>>().params;
  const navigation = useNavigation();
  const moveOn = useMoveOn();
  const [sent, setSent] = useState(false);
  const kept = useKeptForm(`issue on a file ${projectId} ${fileDetails?.id ?? ''}`, sent);
  const saveId = useKeptSaveId(kept);
  const form = useForm();
  const prioritySheet = useSheet();
  const everybody = useFilePeople(projectId);
  const assignee = usePeople(everybody, useKept<FilePerson[]>(kept, 'assignee', []));
  const notifyTo = usePeople(everybody, useKept<FilePerson[]>(kept, 'notifyTo', []));
  const [issueName, setIssueName] = useKept(kept, 'issueName', '');
  const [issueType, setIssueType] = useKept<IssuePriority>(kept, 'issueType', 'Low');
  const [location, setLocation] = useKept(kept, 'location', '');
  const [opened] = useState(today);
  const [picked, setDueDate] = useKept<Date | undefined>(kept, 'dueDate', undefined);
  const dueDate = picked ?? opened;
  const [description, setDescription] = useKept(kept, 'description', '');
  // Pictures are too large to be kept over a restart. The user finds photos taken here in the device's gallery.
  const [pictures, setPictures] = useState<PickedFile[]>([]);
  const [reference, setReference] = useKept(kept, 'reference', fileDetails ? [fileDetails] : []);
  const [isPicking, onPicking] = useUploading();

  // The link of each uploaded picture, by its address on the device. A retry doesn't upload these again.
  const uploadedLinks = useRef(new Map<string, string>());
  const uploadFiles = async () => {
    const links: string[] = [];
    for (const picture of pictures) {
      const link = uploadedLinks.current.get(picture.uri) ?? (await storeFile(picture, sendToUploadService));
      if (!link) return undefined;
      uploadedLinks.current.set(picture.uri, link);
      links.push(link);
    }
    return links;
  };
  const [submit, sending] = useAction(async () => {
    if (!form.check()) return;
    const images = await uploadFiles();
    if (!images) return;
    const { error } = await createFileIssue(
      {
        issueName,
        issueType,
        description,
        location,
        dueDate: dueDate.toISOString(),
        images,
        refrenceFile: reference[0].link ?? '',
        assignedTo: [assignee.ids[0]],
        notifyTo: notifyTo.ids,
        projectId,
      },
      saveId,
    );
    if (error) return notStoredWithReason('Error while raising an issue on a file : ', error);
    setSent(true);
    moveOn(() => navigation.goBack());
  });

  const isTyped = [issueName, location, description].some(Boolean) || pictures.length > 0 || isPicking;
  const isChosen = assignee.ids.length > 0 || notifyTo.ids.length > 0 || (!fileDetails && reference.length > 0);
  const leave = useLeaving((isTyped || isChosen) && !sent, { sending });
  return (
    <Screen title="Create Issue" onBack={leave}>
      <FormScroll form={form}>
        <FormField label="Issue Name" placeholder="Type issue name" value={issueName} missing={issueName === ''} setValue={setIssueName} />
        <FormField required label="Priority" value={issueType} editable={false} onPressIn={prioritySheet.open} />
        <PeopleField single label="Assign to" people={assignee} missing={assignee.ids.length === 0} />
        <PeopleField label="Notify" people={notifyTo} missing={notifyTo.ids.length === 0} />
        <FormField label="Location" value={location} missing={location === ''} setValue={setLocation} />
        <DueDateField value={dueDate} onPick={setDueDate} />
        <FormField
          label="Description"
          placeholder="Write a description of the issue"
          multiline
          height={89}
          value={description}
          missing={description === ''}
          setValue={setDescription}
        />
        <UploadPicker
          documents={documents}
          send={leaveOnDevice}
          onUploading={onPicking}
          onStored={(uri, { name, type, size }) => setPictures((latest) => [...latest, { uri, name, type, size }])}
        >
          {(open) => (
            <FilesPart
              title="Upload Pictures"
              count={pictures.length}
              hint={'Upload File\n(Supported file type .jpg, .png, pdf)'}
              add="Upload"
              more="+ Add Pictures"
              onAdd={open}
            >
              {pictures.map((picture, at) => (
                <SelectedFileCard
                  key={`${at} ${picture.uri}`}
                  data={{ fileName: picture.name }}
                  deleteItem={() => setPictures(pictures.filter(({ uri }) => uri !== picture.uri))}
                />
              ))}
            </FilesPart>
          )}
        </UploadPicker>
        <ChosenFiles
          title="Reference File"
          add="Add File"
          more="+ Select another file"
          projectId={projectId}
          files={reference}
          setFiles={setReference}
        />
      </FormScroll>
      <FormFoot label="Create" busy={sending || isPicking} disabled={sent} onPress={() => void submit()} />
      <ChoiceSheet
        control={prioritySheet}
        title="Priority"
        choices={issuePriorities}
        text={(one) => one}
        onPick={setIssueType}
      />
    </Screen>
  );
}
