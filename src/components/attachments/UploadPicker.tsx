import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconTile } from '@/components/buttons/IconTile';
import type { IconName } from '@/components/Icon';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { pickDocument, type PickedFile, type Wanted } from '@/platform/documentPicker';
import { askForCamera, type PhotoSize, pickPhotos, takePhoto } from '@/platform/imagePicker';
import type { StoredFile } from '@/platform/pickedFile';
import { useAction } from '@/services/loading';
import { useLater } from '@/services/timing';
import { space, type } from '@/theme';
import { pickAndStore, retryWhenOnline, type Storing, toStorage } from './pickFile';

type Source = { label: string; icon: IconName; pick: (size: PhotoSize, documents: Wanted) => Promise<PickedFile[]> };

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
  { label: 'File Manager', icon: 'folder', pick: (_, documents) => pickDocument(documents) },
];

export type PickerProps = Omit<Storing, 'onStored'> & {
  /** Says when a file is chosen and when it is stored, also after this has gone: until then nothing may be sent without the file. */
  onUploading?: (running: boolean) => void;
  title?: string;
  photosOnly?: boolean;
  size?: PhotoSize;
  /** The sheet stays until the file is stored. */
  staysOpen?: boolean;
  /** Draws the button that opens the picker. */
  children: (open: () => void, uploading: boolean) => ReactNode;
};

type Props = PickerProps & {
  /** Which files, and whether several at once; without it one PDF or picture. */
  documents?: Wanted;
  onStored: (link: string, file: StoredFile) => void;
};

const pagesAndPictures: Wanted = { types: ['application/pdf', 'image/*'] };

/** Lets the user take or pick a file, and stores it. */
export function UploadPicker({ onStored, onUploading, children, documents = pagesAndPictures, ...props }: Props) {
  const { title = 'Select Attachments From', photosOnly = false, size = {}, staysOpen = false, ...storing } = props;
  const sheet = useSheet();
  const later = useLater();

  const [pickFrom, uploading] = useAction(async ({ pick }: Source) => {
    // Making a photo smaller takes a while too.
    onUploading?.(true);
    await pickAndStore(() => pick(size, documents), {
      ...storing,
      // The sheet would keep people from going on.
      send: retryWhenOnline(storing.send ?? toStorage(storing.keyPrefix), () => sheet.close()),
      onStored: (file) => onStored(file.link, file),
    });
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
      <IconTile key={source.label} label={source.label} icon={source.icon} onPress={() => onChoose(source)} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  title: { ...type.heading, paddingTop: space.l },
  sources: { flexDirection: 'row', justifyContent: 'space-around', paddingHorizontal: space.l },
});
