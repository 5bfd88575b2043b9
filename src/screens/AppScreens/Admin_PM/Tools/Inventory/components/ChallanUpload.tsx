import { StyleSheet, View } from 'react-native';
import { retryWhenOnline, storeFile, toStorage } from '@/components/attachments/pickFile';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { SweetAlert } from '@/components/feedback/snackbar';
import { Needed } from '@/components/fields/Needed';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { pickDocument, PickingCancelled } from '@/platform/documentPicker';
import { useAction } from '@/services/loading';
import { card, colors, space } from '@/theme';

/** Returns the message for a failed upload. The two texts differ only in a space. */
const refusal = (message = '') => (message.includes('picking in progress') ? 'could not upload  !!!' : 'could not upload !!!');

/**
 * Lets the user pick a file and uploads it. Returns its link, or `undefined` if the user cancelled or the upload failed.
 * Only a failure shows a message.
 */
async function pickChallan(): Promise<string | undefined> {
  try {
    const [file] = await pickDocument({ types: ['image/*', 'application/pdf'] });
    return await storeFile(file, retryWhenOnline(toStorage('clientChat/')));
  } catch (error) {
    if (!(error instanceof PickingCancelled)) SweetAlert(refusal((error as Error).message), 'error');
    return undefined;
  }
}

type Props = {
  /** Link of the uploaded file. Empty without one. */
  link: string;
  onChange: (link: string) => void;
  /** Called when an upload starts and ends. The form can't be sent in between. */
  onUploading: (running: boolean) => void;
};

/** A form field for the challan, the paper that comes with a delivery, as a picture or PDF. */
export function ChallanUpload({ link, onChange, onUploading }: Props) {
  const [uploadChallan, uploading] = useAction(async () => {
    onUploading(true);
    const stored = await pickChallan();
    if (stored) onChange(stored);
    onUploading(false);
  });
  return (
    <View style={styles.row}>
      <Needed label="Challan" missing={link === ''}>
        <Button kind="outlined" icon="upload" label="Upload challan" busy={uploading} onPress={() => void uploadChallan()} />
      </Needed>
      {link !== '' && (
        <View>
          <Picture uri={link} label="Challan" placeholder={<View />} style={styles.preview} />
          <View pointerEvents="none" style={styles.sign}>
            <Icon name="file-document-outline" size={28} color={colors.primary} />
          </View>
          <IconButton icon="close-circle" label="Remove challan" style={styles.remove} onPress={() => onChange('')} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.l },
  preview: { width: 75, height: 75, ...card },
  sign: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  remove: { position: 'absolute', top: -18, right: -20 },
});
