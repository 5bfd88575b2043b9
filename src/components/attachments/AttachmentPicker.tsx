import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { SweetAlert } from '@/components/feedback/snackbar';
import { Icon, type IconName } from '@/components/Icon';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { systemDialog } from '@/components/overlay/systemDialog';
import { type PickedFile, PickingCancelled, pickDocument } from '@/platform/documentPicker';
import { askForCamera, type PhotoSize, pickPhotos, takePhoto } from '@/platform/imagePicker';
import { useAction } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { useLater } from '@/services/timing';
import { NOT_UPLOADED, s3Upload, uploadedLink } from '@/services/upload';
import { colors, radius, space, touch, type } from '@/theme';
import { FileViewer } from './FileViewer';

type Source = { label: string; icon: IconName; pick: (size: PhotoSize) => Promise<PickedFile[]> };

const photoSources: Source[] = [
  {
    label: 'Camera',
    icon: 'camera',
    async pick(size) {
      // Whatever the answer is, the camera itself says what it makes of it.
      await askForCamera();
      return takePhoto(size);
    },
  },
  { label: 'Gallery', icon: 'image-multiple', pick: pickPhotos },
];

const sources: Source[] = [
  ...photoSources,
  { label: 'File Manager', icon: 'folder', pick: () => pickDocument({ types: ['application/pdf', 'image/*'] }) },
];

/** Gives the stored file's link. After a failure it can be sent again: a photo just taken may exist nowhere else. */
async function store(file: PickedFile): Promise<string | undefined> {
  const result = await s3Upload.put(file, { keyPrefix: 'uploads/' });
  if (result.error) logFailure('Attachment not uploaded : ', result.error);
  return uploadedLink(result) ?? ((await asksAgain()) ? store(file) : undefined);
}

const asksAgain = () =>
  new Promise<boolean>((answer) =>
    systemDialog({
      title: NOT_UPLOADED,
      text: 'The connection may be weak here. The file is kept until you cancel.',
      buttons: [
        { label: 'Cancel', kind: 'cancel', onPress: () => answer(false) },
        { label: 'Try again', onPress: () => answer(true) },
      ],
    }),
  );

/** Gives the link of the stored file; nothing when there is none, which is said unless it was the user's wish. */
async function pickAndStore({ pick }: Source, size: PhotoSize, accepts: (file: PickedFile) => boolean): Promise<string | undefined> {
  try {
    const [file] = await pick(size);
    return file && accepts(file) ? await store(file) : undefined;
  } catch (error) {
    if (error instanceof PickingCancelled) return undefined;
    logFailure('No file picked : ', error);
    SweetAlert(NOT_UPLOADED, 'error');
    return undefined;
  }
}

type PickerProps = {
  /** Says when a file is chosen and when it is stored, also after this has gone: until then nothing may be sent without the file. */
  onUploading?: (running: boolean) => void;
  title?: string;
  photosOnly?: boolean;
  size?: PhotoSize;
  /** A file that isn't accepted is not stored. */
  accepts?: (file: PickedFile) => boolean;
  /** The sheet stays until the file is stored. */
  staysOpen?: boolean;
  /** Draws the button that opens the picker. */
  children: (open: () => void, uploading: boolean) => ReactNode;
};

/** Lets the user take or pick one file, and stores it. */
export function UploadPicker({ onStored, onUploading, children, ...props }: PickerProps & { onStored: (link: string) => void }) {
  const { title = 'Select Attachments From', photosOnly = false, size = {}, accepts = () => true, staysOpen = false } = props;
  const sheet = useSheet();
  const later = useLater();

  const [pickFrom, uploading] = useAction(async (source: Source) => {
    // Making a photo smaller takes a while too.
    onUploading?.(true);
    const link = await pickAndStore(source, size, accepts);
    if (link) onStored(link);
    onUploading?.(false);
    if (staysOpen) sheet.close();
  });

  const choose = (source: Source) => {
    if (staysOpen) return void pickFrom(source);
    sheet.close();
    later(300, () => void pickFrom(source));
  };
  return (
    <>
      {children(sheet.open, uploading)}
      <Sheet control={sheet} handle={false} height={170} title={title} titleStyle={styles.title}>
        <Sources sources={photosOnly ? photoSources : sources} onChoose={choose} />
      </Sheet>
    </>
  );
}

type SourcesProps<Kind> = { sources: readonly Kind[]; onChoose: (source: Kind) => void };

/** From where files can come, side by side. */
export const Sources = <Kind extends Pick<Source, 'label' | 'icon'>>({ sources: offered, onChoose }: SourcesProps<Kind>) => (
  <View style={styles.sources}>
    {offered.map((source) => (
      <Pressable
        key={source.label}
        accessibilityRole="button"
        accessibilityLabel={source.label}
        style={({ pressed }) => [styles.source, pressed && styles.pressed]}
        onPress={() => onChoose(source)}
      >
        <View style={styles.picture}>
          <Icon name={source.icon} color={colors.primary} />
        </View>
        <Text style={type.body}>{source.label}</Text>
      </Pressable>
    ))}
  </View>
);

type Props = PickerProps & {
  /** The user has seen the stored file and wants it attached. */
  onAdd: (link: string) => void;
};

/** Shows the stored file before it is attached. One that arrives after this was closed is attached at once. */
export function AttachmentPicker({ onAdd, ...picker }: Props) {
  const [link, setLink] = useState<string>();
  const isHere = useRef(false);
  useEffect(() => {
    isHere.current = true;
    return () => void (isHere.current = false);
  }, []);
  return (
    <>
      <UploadPicker {...picker} onStored={(stored) => (isHere.current ? setLink(stored) : onAdd(stored))} />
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
