import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconTile } from '@/components/buttons/IconTile';
import type { IconName } from '@/components/Icon';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { pickDocument, type PickedFile, type PickOptions } from '@/platform/documentPicker';
import { askForCamera, type PhotoSize, pickPhotos, takePhoto } from '@/platform/imagePicker';
import type { StoredFile } from '@/platform/pickedFile';
import { useAction } from '@/services/loading';
import { useLater } from '@/services/timing';
import { space, type } from '@/theme';
import { pickAndStore, retryWhenOnline, type Send, type StoreOptions, toStorage } from './pickFile';

type Source = { label: string; icon: IconName; pick: (size: PhotoSize, documents: PickOptions) => Promise<PickedFile[]> };

const photoSources: Source[] = [
  {
    label: 'Camera',
    icon: 'camera',
    async pick(size) {
      // Ignore the answer: `takePhoto` itself reports a missing permission.
      await askForCamera();
      return takePhoto(size);
    },
  },
  { label: 'Gallery', icon: 'image-multiple', pick: pickPhotos },
];

const sources: Source[] = [
  ...photoSources,
  { label: 'File Manager', icon: 'folder', pick: (_, documents) => pickDocument({ ...documents, besideGallery: true }) },
];

export type PickerProps = Omit<StoreOptions, 'onStored'> & {
  /**
   * Called with true before the user picks and with false once the files are stored, even after this component has
   * unmounted. Until then the form must not be sent, or it would lack the files.
   */
  onUploading?: (running: boolean) => void;
  title?: string;
  photosOnly?: boolean;
  size?: PhotoSize;
  /** Keeps the sheet open until the files are stored. */
  staysOpen?: boolean;
  /** Draws the button that opens the picker. */
  children: (open: () => void, uploading: boolean) => ReactNode;
};

type Props = PickerProps & {
  /** Which files the file manager offers, and whether the user can pick several. The default is one PDF or picture. */
  documents?: PickOptions;
  /**
   * Called for each stored file. If its upload has waited for a connection or taken long, attach the file without showing it: the
   * user has gone on meanwhile, and several may arrive at once.
   */
  onStored: (link: string, file: StoredFile, hasWaited: boolean) => void;
};

/** After this time, an upload counts as long. */
const PATIENCE = 5000;

const pagesAndPictures: PickOptions = { types: ['application/pdf', 'image/*'] };

/** Lets the user take a photo or pick files, and stores them. */
export function UploadPicker({ onStored, onUploading, children, documents = pagesAndPictures, ...props }: Props) {
  const { title = 'Select Attachments From', photosOnly = false, size = {}, staysOpen = false, ...storing } = props;
  const sheet = useSheet();
  const later = useLater();

  const [pickFrom, uploading] = useAction(async ({ pick }: Source) => {
    // Called before the upload, since making a photo smaller takes a while too.
    onUploading?.(true);
    let hasWaited = false;
    let sentAt = 0;
    const store = storing.send ?? toStorage(storing.keyPrefix);
    const send: Send = (file) => {
      sentAt = Date.now();
      return store(file);
    };
    await pickAndStore(() => pick(size, documents), {
      ...storing,
      // While the upload waits for a connection, close the sheet: the user can go on meanwhile.
      send: retryWhenOnline(send, () => {
        hasWaited = true;
        sheet.close();
      }),
      onStored: (file) => onStored(file.link, file, hasWaited || Date.now() - sentAt > PATIENCE),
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

/** Shows the places from which the user can pick a file, side by side. */
export const Sources = <Kind extends Pick<Source, 'label' | 'icon'>>({ sources: offered, onChoose }: SourcesProps<Kind>) => (
  <View style={styles.sources}>
    {offered.map((source) => (
      <IconTile key={source.label} label={source.label} icon={source.icon} style={styles.source} onPress={() => onChoose(source)} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  title: { ...type.heading, paddingTop: space.l },
  sources: { flexDirection: 'row', paddingHorizontal: space.l },
  source: { flex: 1, minWidth: 0 },
});
