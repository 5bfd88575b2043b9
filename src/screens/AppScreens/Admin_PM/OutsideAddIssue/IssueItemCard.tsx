import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { UploadPicker } from '@/components/attachments/AttachmentPicker';
import { FileViewer } from '@/components/attachments/FileViewer';
import { Button } from '@/components/buttons/Button';
import { ErrorAlert } from '@/components/feedback/snackbar';
import { LinesField } from '@/components/fields/LinesField';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import type { IssueKind } from '@/domain/issues/kinds';
import type { IssueListItem } from '@/domain/tasks/types';
import type { PickedFile } from '@/platform/imagePicker';
import { useLater } from '@/services/timing';
import { colors, radius, space, touch, type } from '@/theme';

const LARGEST = 500_000;

type Props = {
  index: number;
  showRemove: boolean;
  data: IssueListItem;
  updateItem: (index: number, changes: Partial<IssueListItem>) => void;
  removeItemList: (index: number) => void;
  type: IssueKind;
  onUploading: (running: boolean) => void;
};

/** One point of a list that is being raised: a photo, and what is wrong there. */
export function IssueItemCard({ index, showRemove, data, updateItem, removeItemList, type: kind, onUploading }: Props) {
  const later = useLater();
  const [link, setLink] = useState<string>();
  const isSmallEnough = ({ size = 0 }: PickedFile) => {
    if (size >= LARGEST) later(300, () => ErrorAlert('JPEG/PNG allowed. Max size 500Kb'));
    return size < LARGEST;
  };
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <UploadPicker
          photosOnly
          title="Select Photo From"
          size={{ largest: 800 }}
          accepts={isSmallEnough}
          onStored={setLink}
          onUploading={onUploading}
        >
          {(open, uploading) => (
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={`${data.link ? 'Change' : 'Add'} photo of point ${index + 1}`}
              aria-busy={uploading}
              disabled={uploading}
              style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
              onPress={open}
            >
              {data.link ? (
                <Picture uri={data.link} style={styles.photo} />
              ) : (
                !uploading && <Icon name="plus-circle-outline" size={32} color={colors.primary} />
              )}
              {uploading && (
                <View style={styles.over}>
                  <ActivityIndicator color={colors.primary} />
                </View>
              )}
            </Pressable>
          )}
        </UploadPicker>
        <LinesField
          label={`Description of point ${index + 1}`}
          placeholder={`Add ${kind}`}
          value={data.description}
          onChangeText={(description) => updateItem(index, { description })}
          style={styles.description}
        />
      </View>
      {showRemove && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`Remove point ${index + 1}`}
          style={({ pressed }) => [styles.remove, pressed && styles.pressed]}
          onPress={() => removeItemList(index)}
        >
          <Text style={styles.removeText}>Remove</Text>
        </Pressable>
      )}
      <FileViewer link={link} onClose={() => setLink(undefined)}>
        <Preview
          description={data.description}
          onSubmit={(description) => {
            updateItem(index, { link, description });
            setLink(undefined);
          }}
        />
      </FileViewer>
    </View>
  );
}

/** Begins with the point's own text at each opening. */
function Preview({ description, onSubmit }: { description: string; onSubmit: (description: string) => void }) {
  const [text, setText] = useState(description);
  return (
    <View style={styles.preview}>
      <LinesField label="What is wrong here" placeholder="Type Here" maxLength={150} value={text} onChangeText={setText} style={styles.words} />
      <Button label="Submit" onPress={() => onSubmit(text)} />
    </View>
  );
}

const TILE = 90;

const styles = StyleSheet.create({
  card: { gap: space.xs, padding: space.s, borderWidth: 1, borderColor: colors.line, borderRadius: radius.card },
  row: { flexDirection: 'row', gap: space.s },
  tile: {
    width: TILE,
    height: TILE,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: radius.card,
    backgroundColor: colors.quiet,
  },
  pressed: { backgroundColor: colors.selected },
  photo: { width: TILE, height: TILE },
  over: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: '#FFFFFFB0' },
  description: { flex: 1 },
  remove: { alignSelf: 'flex-end', minHeight: touch, justifyContent: 'center', paddingHorizontal: space.m, borderRadius: radius.field },
  removeText: { ...type.label, color: colors.error },
  preview: { gap: space.m },
  words: { height: 72 },
});
