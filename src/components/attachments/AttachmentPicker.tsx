import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Icon, type IconName } from '@/components/Icon';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { type PickedFile, PickingCancelled, pickDocument } from '@/platform/documentPicker';
import { askForCamera, pickPhotos, takePhoto } from '@/platform/imagePicker';
import { useAction } from '@/services/loading';
import { useLater } from '@/services/timing';
import { s3Upload, uploadedLink } from '@/services/upload';
import { colors, radius, space, touch, type } from '@/theme';
import { FileViewer } from './FileViewer';

const addFile = () => pickDocument({ types: ['application/pdf', 'image/*'] });
const addPhotos = () => pickPhotos();
const capturePhotos = async () => {
  // Whatever the answer is, the camera itself says what it makes of it.
  await askForCamera();
  return takePhoto();
};

type Source = { label: string; icon: IconName; pick: () => Promise<PickedFile[]> };

const sources: Source[] = [
  { label: 'Camera', icon: 'camera', pick: capturePhotos },
  { label: 'Gallery', icon: 'image-multiple', pick: addPhotos },
  { label: 'File Manager', icon: 'folder', pick: addFile },
];

type Props = {
  /** The user has seen the stored file and wants it attached. */
  onAdd: (link: string) => void;
  /** Says when an upload begins and when it has ended: until then nothing may be sent without the file. */
  onUploading?: (running: boolean) => void;
  /** Draws the button that opens the picker. */
  children: (open: () => void, uploading: boolean) => ReactNode;
};

/** Lets the user take or pick one file, stores it, and shows it before it is attached. */
export function AttachmentPicker({ onAdd, onUploading, children }: Props) {
  const sheet = useSheet();
  const later = useLater();
  const [uploading, setUploading] = useState(false);
  const [link, setLink] = useState<string>();

  const [pickFrom] = useAction(async ({ pick }: Source) => {
    try {
      const [file] = await pick();
      if (!file) return;
      setUploading(true);
      const result = await s3Upload.put(file, { keyPrefix: 'uploads/' });
      setLink(uploadedLink(result));
      if (result.error) console.log('Attachment not uploaded : ', result.error.message);
    } catch (error) {
      if (!(error instanceof PickingCancelled)) console.log('No file picked : ', error instanceof Error ? error.message : '');
    } finally {
      setUploading(false);
    }
  });

  const tell = useEffectEvent((running: boolean) => onUploading?.(running));
  useEffect(() => {
    if (!uploading) return undefined;
    tell(true);
    return () => tell(false);
  }, [uploading]);

  return (
    <>
      {children(sheet.open, uploading)}
      <Sheet control={sheet} handle={false} height={170} title="Select Attachments From" titleStyle={styles.title}>
        <View style={styles.sources}>
          {sources.map((source) => (
            <Pressable
              key={source.label}
              accessibilityRole="button"
              accessibilityLabel={source.label}
              style={({ pressed }) => [styles.source, pressed && styles.pressed]}
              onPress={() => {
                sheet.close();
                later(300, () => void pickFrom(source));
              }}
            >
              <View style={styles.picture}>
                <Icon name={source.icon} color={colors.primary} />
              </View>
              <Text style={type.body}>{source.label}</Text>
            </Pressable>
          ))}
        </View>
      </Sheet>
      <FileViewer link={link} onClose={() => setLink(undefined)}>
        <Button
          label="Add"
          onPress={() => {
            if (link) onAdd(link);
            setLink(undefined);
          }}
        />
      </FileViewer>
    </>
  );
}

const styles = StyleSheet.create({
  title: { ...type.heading, paddingTop: space.l },
  sources: { flexDirection: 'row', justifyContent: 'space-around', paddingHorizontal: space.l },
  source: {
    minWidth: 88,
    minHeight: touch,
    alignItems: 'center',
    gap: space.s,
    padding: space.s,
    borderRadius: radius.card,
  },
  pressed: { backgroundColor: colors.surface },
  picture: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.selected,
  },
});
