import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FileViewer } from '@/components/attachments/FileViewer';
import { PhotoTile } from '@/components/attachments/PhotoTile';
import { UploadPicker } from '@/components/attachments/UploadPicker';
import { Button } from '@/components/buttons/Button';
import { ErrorAlert } from '@/components/feedback/snackbar';
import { LinesField } from '@/components/fields/LinesField';
import { Needed } from '@/components/fields/Needed';
import { askBefore } from '@/components/overlay/systemDialog';
import type { IssueKind } from '@/domain/issues/kinds';
import type { IssueListItem } from '@/domain/tasks/types';
import type { PickedFile } from '@/platform/imagePicker';
import { useLater } from '@/services/timing';
import { card, colors, radius, space, touch, type } from '@/theme';

const LARGEST = 500_000;
const LONGEST = 150;

type Props = {
  index: number;
  showRemove: boolean;
  data: IssueListItem & { key: string };
  /** Whether to mark the description as missing: the list needs a point and has none yet. */
  missing: boolean;
  updateItem: (key: string, changes: Partial<IssueListItem>) => void;
  removeItemList: (index: number) => void;
  type: IssueKind;
  onUploading: (running: boolean) => void;
};

/** Edits one point of a new list: a photo, and a description of what is wrong there. */
export function IssueItemCard({ index, showRemove, data, missing, updateItem, removeItemList, type: kind, onUploading }: Props) {
  const later = useLater();
  const [link, setLink] = useState<string>();
  /** Text under the opened photo. Until the user changes it, the point's whole description shows there. */
  const [typed, setTyped] = useState<string>();
  const description = typed ?? data.description;
  const isSmallEnough = ({ size = 0 }: PickedFile) => {
    if (size >= LARGEST) later(300, () => ErrorAlert('JPEG/PNG allowed. Max size 500Kb'));
    return size < LARGEST;
  };
  const closePreview = () => {
    setLink(undefined);
    setTyped(undefined);
  };
  const dropPhoto = () => {
    if (description === data.description) return closePreview();
    askBefore({ title: 'Drop this photo?', text: 'What you typed under it will be lost, too.' }, 'Drop', closePreview);
  };
  const remove = () => {
    if (data.link === '' && data.description === '') return removeItemList(index);
    askBefore(
      { title: `Remove point ${index + 1}?`, text: 'Its photo and description will be lost.' },
      'Remove',
      () => removeItemList(index),
    );
  };
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <UploadPicker
          photosOnly
          title="Select Photo From"
          size={{ largest: 800 }}
          accepts={isSmallEnough}
          onStored={(stored, _, hasWaited) => (hasWaited ? updateItem(data.key, { link: stored }) : setLink(stored))}
          onUploading={onUploading}
        >
          {(open, uploading) => (
            <PhotoTile
              link={data.link}
              size={90}
              label={`${data.link ? 'Change' : 'Add'} photo of point ${index + 1}`}
              busy={uploading}
              onPress={open}
            />
          )}
        </UploadPicker>
        <Needed label={`Description of point ${index + 1}`} missing={missing} style={styles.description}>
          <LinesField
            label={`Description of point ${index + 1}`}
            placeholder={`Add ${kind}`}
            value={data.description}
            onChangeText={(description) => updateItem(data.key, { description })}
          />
        </Needed>
      </View>
      {showRemove && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`Remove point ${index + 1}`}
          style={({ pressed }) => [styles.remove, pressed && styles.pressed]}
          onPress={remove}
        >
          <Text style={styles.removeText}>Remove</Text>
        </Pressable>
      )}
      <FileViewer link={link} onClose={dropPhoto}>
        <View style={styles.preview}>
          <LinesField
            label="What is wrong here"
            placeholder="Type Here"
            maxLength={Math.max(LONGEST, data.description.length)}
            value={description}
            onChangeText={setTyped}
            style={styles.words}
          />
          <Button
            label="Submit"
            onPress={() => {
              updateItem(data.key, { link, description });
              closePreview();
            }}
          />
        </View>
      </FileViewer>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.xs, padding: space.s, ...card },
  row: { flexDirection: 'row', gap: space.s },
  pressed: { backgroundColor: colors.selected },
  description: { flex: 1 },
  remove: { alignSelf: 'flex-end', minHeight: touch, justifyContent: 'center', paddingHorizontal: space.m, borderRadius: radius.field },
  removeText: { ...type.label, color: colors.error },
  preview: { gap: space.m },
  words: { height: 72 },
});
