import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { Dialog } from '@/components/overlay/Dialog';
import type { UploadedAttachment } from '@/domain/tasks/types';
import { type PickedFile, pickDocument } from '@/platform/documentPicker';
import { askForCamera, takePhoto } from '@/platform/imagePicker';
import { logFailure } from '@/services/requests';
import { useLater } from '@/services/timing';
import { s3Upload, uploadedLink } from '@/services/upload';
import { colors, space, touch } from '@/theme';
import { attachmentOf } from './draft';

type Props = {
  /** While a file uploads, a spinner replaces the icon. */
  uploading: boolean;
  onUploading: (running: boolean) => void;
  onAttached: (attachment: UploadedAttachment) => void;
};

/** Lets the user pick a file and uploads it. Returns undefined if none was picked, or if the upload failed. */
async function pickAndStore(pick: () => Promise<PickedFile[]>, failure: string): Promise<UploadedAttachment | undefined> {
  try {
    const [file] = await pick();
    const link = file && uploadedLink(await s3Upload.put(file, { keyPrefix: 'uploads/' }));
    return link ? attachmentOf(file, link) : undefined;
  } catch (error) {
    logFailure(failure, error);
    return undefined;
  }
}

/** Attaches a photo or a file, once it is uploaded. */
export function AttachButton({ uploading, onUploading, onAttached }: Props) {
  const [open, setOpen] = useState(false);
  const later = useLater();
  const close = () => setOpen(false);

  const store = async (pick: () => Promise<PickedFile[]>, failure: string) => {
    onUploading(true);
    const attachment = await pickAndStore(pick, failure);
    if (attachment) onAttached(attachment);
    onUploading(false);
  };
  const cameraUpload = async () => {
    console.log((await askForCamera()) ? 'You can use the camera' : 'Camera permission denied');
    return takePhoto();
  };
  const choose = (pick: () => Promise<PickedFile[]>, failure: string) => () => {
    close();
    later(200, () => void store(pick, failure));
  };

  return (
    <>
      {uploading ? (
        <ActivityIndicator color={colors.primary} style={styles.spinner} accessibilityLabel="Uploading" />
      ) : (
        <IconButton icon="paperclip" label="Attach" onPress={() => setOpen(true)} />
      )}
      <Dialog visible={open} onDismiss={close} title="Select From">
        <View style={styles.sources}>
          <Button
            kind="outlined"
            icon="camera"
            label="Camera"
            style={styles.source}
            onPress={choose(cameraUpload, 'Camera take phote error !!! ')}
          />
          <Button
            kind="outlined"
            icon="folder"
            label="Files"
            style={styles.source}
            onPress={choose(() => pickDocument(), 'Document Pick Cancelled !!! ')}
          />
        </View>
        <IconButton icon="close" label="Close" style={styles.close} onPress={close} />
      </Dialog>
    </>
  );
}

const styles = StyleSheet.create({
  spinner: { width: touch, height: touch },
  sources: { flexDirection: 'row', gap: space.m },
  source: { flex: 1 },
  close: { alignSelf: 'center', marginTop: space.m },
});
