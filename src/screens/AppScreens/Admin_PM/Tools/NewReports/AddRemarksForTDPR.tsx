import { useState } from 'react';
import { SweetAlert } from '@/components/feedback/snackbar';
import { useSheet } from '@/components/overlay/Sheet';
import { askForCamera, PickingCancelled, takePhoto } from '@/platform/imagePicker';
import { FilesUpload } from '@/services/filesUpload';
import { useAction } from '@/services/loading';
import { AddAttachmentRbsheet } from './components/AddAttachmentRbsheet';
import { RemarksStep } from './components/RemarksStep';
import { useReportNavigation } from './useReportNavigation';

/** The last step of a team's daily report. */
export function AddRemarksForTDPR() {
  const navigation = useReportNavigation();
  const sheet = useSheet();
  // The latest attachment comes first.
  const [links, setLinks] = useState<string[]>([]);
  const [capturePhotos] = useAction(async () => {
    try {
      // The result doesn't matter: without permission `takePhoto` reports the failure.
      await askForCamera();
      const added = await FilesUpload((await takePhoto()).slice(0, 1));
      setLinks((before) => [...added, ...before]);
    } catch (error) {
      if (!(error instanceof PickingCancelled)) SweetAlert('could not attach file !!!', 'error');
    }
  });
  return (
    <RemarksStep
      title="Team’s DPR"
      files={links}
      onAttach={sheet.open}
      onCamera={() => void capturePhotos()}
      back={{ label: 'Skip & Generate', onPress: () => navigation.navigate('GenerateReportForTDPRScreen') }}
      next={{ label: 'Next', onPress: () => {} }}
    >
      <AddAttachmentRbsheet addAttachmentRbsheetRef={sheet} setAllAttachments={setLinks} />
    </RemarksStep>
  );
}
