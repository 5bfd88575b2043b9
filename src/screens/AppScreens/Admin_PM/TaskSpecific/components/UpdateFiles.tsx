import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { AllAttachmentsSheet, LinkTile } from '@/components/attachments/AllAttachmentsSheet';
import { AttachmentPicker } from '@/components/attachments/AttachmentPicker';
import { tile } from '@/components/attachments/AttachmentTiles';
import { FileViewer } from '@/components/attachments/FileViewer';
import type { PickerProps } from '@/components/attachments/UploadPicker';
import { Icon } from '@/components/Icon';
import { useSheet } from '@/components/overlay/Sheet';
import { colors, radius, space, type } from '@/theme';

type Props = Pick<PickerProps, 'size'> & {
  title: string;
  links: string[];
  onChange: (change: (links: string[]) => string[]) => void;
  /** Whether a file is uploading, even if the upload began before the form was closed and opened again. */
  uploading: boolean;
  onUploading: (running: boolean) => void;
};

const SHOWN = 2;

/** Shows the latest files of an update, with a button for all of them. */
export function UpdateFiles({ size, title, links, onChange, uploading, onUploading }: Props) {
  const all = useSheet();
  const [opened, setOpened] = useState<string>();
  const remove = (gone: string) => onChange((latest) => latest.filter((link) => link !== gone));
  return (
    <View>
      <Text accessibilityRole="header" style={type.heading}>
        {title}
      </Text>
      <View style={styles.tiles}>
        <AttachmentPicker size={size} onUploading={onUploading} onAdd={(link) => onChange((latest) => [...latest, link])}>
          {(open) => (
            <Pressable
              accessibilityRole="button"
              accessibilityLabel="Attach a file"
              aria-busy={uploading}
              style={({ pressed }) => [tile.box, styles.add, pressed && styles.pressed]}
              onPress={uploading ? undefined : open}
            >
              {uploading ? <ActivityIndicator color={colors.primary} /> : <Icon name="camera-plus-outline" color={colors.primary} />}
            </Pressable>
          )}
        </AttachmentPicker>
        {links
          .toReversed()
          .slice(0, SHOWN)
          .map((link, at) => (
            <LinkTile key={`${at} ${link}`} link={link} number={links.length - at} onOpen={setOpened} onRemove={remove} />
          ))}
        {links.length > SHOWN && (
          <Pressable accessibilityRole="button" style={({ pressed }) => [tile.box, styles.add, pressed && styles.pressed]} onPress={all.open}>
            <Text style={type.heading}>{`+${links.length - SHOWN}`}</Text>
            <Text style={type.small}>View</Text>
          </Pressable>
        )}
      </View>
      <AllAttachmentsSheet control={all} links={links} onOpen={setOpened} onRemove={remove} />
      <FileViewer link={opened} onClose={() => setOpened(undefined)} />
    </View>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', alignItems: 'flex-end', gap: space.s },
  add: {
    // Aligns the button with the files beside it, which have a margin above for their cross. So the button doesn't move
    // when the first file is added.
    marginTop: space.m,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.primary,
    borderRadius: radius.card,
  },
  pressed: { backgroundColor: colors.selected },
});
