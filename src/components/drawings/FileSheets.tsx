import { randomUUID } from 'expo-crypto';
import { useState } from 'react';
import { storeFile, toStorage } from '@/components/attachments/pickFile';
import { Loader2 } from '@/components/feedback/Loader';
import { SweetAlert } from '@/components/feedback/snackbar';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { NameDialog } from '@/components/files/NameDialog';
import { showUpload } from '@/components/files/uploads';
import { useMayDelete } from '@/components/files/useMayDelete';
import { type SheetControl, useSheet } from '@/components/overlay/Sheet';
import { systemDialog } from '@/components/overlay/systemDialog';
import { useFilesArr } from '@/domain/drawings/list';
import { partsOfName } from '@/domain/drawings/names';
import * as requests from '@/domain/drawings/requests';
import type { FilePerson } from '@/domain/drawings/types';
import { useFilePeople } from '@/domain/drawings/useFilePeople';
import { getProjectClient, NOT_INVITED } from '@/domain/projects/requests';
import { useMoveOn } from '@/navigation/useMoveOn';
import { pickDocument } from '@/platform/documentPicker';
import { type PickedFile, PickingCancelled } from '@/platform/pickedFile';
import { settings } from '@/platform/settings';
import { useAction } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { isClient } from '@/services/signedInUser';
import { useLater } from '@/services/timing';
import { NOT_UPLOADED } from '@/services/upload';
import { changeFiles } from './changeFiles';
import { fileSign } from './fileSign';
import { type FileAct, type FileMenuRow, rowsFor } from './menu';
import { MenuSheet } from './MenuSheet';
import { NewVersionSheet } from './NewVersionSheet';
import { PersonSheet } from './PersonSheet';
import { Question } from './Question';
import { ShareSheet } from './ShareSheet';
import type { Chosen } from './useFileActions';
import { useFileScreens } from './useFileScreens';

export type FileSheetsProps = {
  /** The sheet with the file's menu. */
  control: SheetControl;
  chosen: Chosen;
  projectId: string;
  clientId?: string;
  /** The address that the list is loaded from. */
  url: string;
  menu: readonly FileMenuRow[];
};

/** What the user has chosen for a file but not sent yet. */
type Draft = {
  approver?: FilePerson;
  executor?: FilePerson;
  version?: { picked: PickedFile; saveId: string; /** The uploaded file, while the project lacks the version. */ link?: string };
};

/** The menu of one file, with the sheets and dialogs that its rows open. */
export function FileSheets({ control, chosen, projectId, clientId, url, menu }: FileSheetsProps) {
  const screens = useFileScreens(url);
  const later = useLater();
  const moveOn = useMoveOn();
  const people = useFilePeople(projectId);
  const mayDelete = useMayDelete();
  const approval = useSheet();
  const execution = useSheet();
  const newVersion = useSheet();
  const share = useSheet();
  const success = useSheet();
  const [sentFor, setSentFor] = useState('');
  const [asked, setAsked] = useState<'rename' | 'delete' | 'newVersion'>();
  const [drafts, setDrafts] = useState<Record<string, Draft>>({});

  // Take the file from the list, which may have loaded again since the menu opened.
  const entry = useFilesArr().find(({ _id }) => _id === chosen.id);
  const file = entry?.fileDetails.find(({ _id }) => _id === chosen.file._id) ?? chosen.file;
  const pair = { id: chosen.id, fileId: file._id };
  const { approver, executor, version } = drafts[file._id] ?? {};
  const keep = (part: Draft) => setDrafts((before) => ({ ...before, [file._id]: { ...before[file._id], ...part } }));

  const closeAll = () => {
    setAsked(undefined);
    control.close();
  };
  const showSent = (what: string) => {
    setSentFor(what);
    success.open();
  };
  const succeed = (sheet: SheetControl, what: string) => () => {
    sheet.close();
    later(500, () => showSent(what));
  };

  const pickVersion = async () => {
    try {
      const [picked] = await pickDocument();
      keep({ version: { picked, saveId: randomUUID() } });
      newVersion.open();
    } catch (error) {
      if (error instanceof PickingCancelled) return;
      logFailure('No file picked : ', error);
      SweetAlert(NOT_UPLOADED, 'error');
    }
  };
  const uploadVersion = async () => {
    if (!version) return false;
    const { picked, saveId } = version;
    const ended = showUpload(picked.name);
    const link = version.link ?? (await storeFile(picked, toStorage('appUploads/')));
    if (link) keep({ version: { ...version, link } });
    const isStored = link !== undefined && (await changeFiles(requests.uploadVersion(pair, { ...picked, link }, saveId)));
    ended();
    return isStored;
  };
  const remove = async () => {
    const answer = await requests.deleteFile(pair, projectId);
    // A file outside any folder has a list entry of its own, so delete the empty entry too. A folder stays, even without
    // files.
    if (!answer.error && entry && !entry.folderName && entry.fileDetails.length < 2) {
      const { error } = await requests.deleteEntry(pair, projectId);
      if (error) logFailure('Empty entry not deleted : ', error);
    }
    return answer;
  };
  const shareWithClient = async () => {
    if (file.isSharedWithClient === 1) return systemDialog({ title: 'Already shared with client' });
    // Look the client up meanwhile: on a poor connection the user would wait for one answer after the other.
    const lookUp = getProjectClient(projectId);
    if (!(await changeFiles(requests.shareWithClient(pair, projectId, clientId)))) return undefined;
    const { data: client } = await lookUp;
    return systemDialog({ title: 'Shared with Client!', text: client?.isInvited === false ? NOT_INVITED : undefined });
  };

  const [actAtOnce, acting] = useAction(async (act: () => Promise<boolean>, next: () => void) => {
    control.close();
    if (await act()) moveOn(next);
  });
  const sendToAdmin = () => changeFiles(requests.sendForExecution(pair, settings.clientExecutionAccountId || undefined));

  const after = (ms: number, next: () => void) => () => {
    control.close();
    later(ms, next);
  };
  const acts: Record<FileAct, () => void> = {
    askApproval: after(500, approval.open),
    sendForExecution: after(500, execution.open),
    showVersions: after(200, () => screens.openVersions({ ...chosen, file })),
    rename: () => setAsked('rename'),
    delete: () => setAsked('delete'),
    newVersion: () => setAsked('newVersion'),
    showDetails: after(0, () => screens.openDetails({ ...chosen, file })),
    showFeedback: after(0, () => screens.openFeedback({ ...chosen, file })),
    share: after(500, share.open),
    sendToAdmin: () => void actAtOnce(sendToAdmin, () => showSent('Execution')),
    takeOff: () => void actAtOnce(() => changeFiles(remove()), () => {}),
  };
  const [name, ending] = partsOfName(file.fileName);
  const rows = rowsFor(menu, file).filter(({ act }) => act !== 'delete' || mayDelete(entry ?? {}));

  return (
    <>
      <MenuSheet
        control={control}
        sign={fileSign(file.fileType)}
        name={file.fileName}
        rows={rows.map(({ act, ...row }) => ({ ...row, onPress: acts[act] }))}
      />
      {asked === 'rename' && (
        <NameDialog
          title="Rename File"
          field="File Name"
          name={name}
          label="Rename"
          save={(typed) => changeFiles(requests.renameFile(pair, typed + ending))}
          onDone={closeAll}
          onClose={() => setAsked(undefined)}
        />
      )}
      {asked === 'delete' && (
        <Question
          lines={['Are you sure you want to permanently', 'delete this file?']}
          label="Delete"
          danger
          act={() => changeFiles(remove())}
          onDone={closeAll}
          onClose={() => setAsked(undefined)}
        />
      )}
      {asked === 'newVersion' && (
        <Question
          title="Upload New Version"
          lines={[' Are you sure that you wants to update this file to a new version?']}
          label="Confirm"
          act={async () => true}
          onDone={() => {
            closeAll();
            later(500, () => void pickVersion());
          }}
          onClose={() => setAsked(undefined)}
        />
      )}
      <PersonSheet
        control={approval}
        title="New Approval Request"
        label="Approval From "
        people={people}
        shows={(person) => person.approval !== false}
        chosen={approver}
        onChoose={(person) => keep({ approver: person })}
        send={({ _id, fullName }) =>
          changeFiles(requests.askApproval(pair, projectId, _id), { file, text: 'File sent for Approval to', forApproval: fullName })
        }
        onDone={succeed(approval, 'Approval')}
      />
      <PersonSheet
        control={execution}
        title="Send For Execution"
        people={people}
        chosen={executor}
        onChoose={(person) => keep({ executor: person })}
        send={({ _id, fullName }) =>
          changeFiles(requests.sendForExecution(pair, _id), { file, text: 'File sent for execution to', forExecution: fullName })
        }
        onDone={succeed(execution, 'Execution')}
      />
      <NewVersionSheet control={newVersion} picked={version?.picked} upload={uploadVersion} />
      <ShareSheet control={share} link={file.fileLink} onClient={shareWithClient} />
      <SuccessSheet sheetRef={success} lines={['Files successfully sent for', sentFor]} duration={isClient() ? Infinity : 1000} />
      <Loader2 loading={acting} />
    </>
  );
}
