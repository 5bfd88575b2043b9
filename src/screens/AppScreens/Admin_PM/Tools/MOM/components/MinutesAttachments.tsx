import { randomUUID } from 'expo-crypto';
import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from 'react-native';
import { officeDocuments } from '@/components/attachments/pickFile';
import { UploadPicker } from '@/components/attachments/UploadPicker';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon } from '@/components/Icon';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import type { MomAttachment } from '@/domain/minutes/types';
import { colors, radius, space, touch, type } from '@/theme';
import type { EditorProps } from '../editor';

type Props = Pick<EditorProps, 'momDetails' | 'setMomDetails' | 'onUploading'>;

const SHOWN = 2;

const KindIcon = ({ type: kind }: Pick<MomAttachment, 'type'>) => (
  <Icon name={kind === 'pdf' ? 'file-pdf-box' : 'image'} size={20} color={kind === 'pdf' ? colors.error : colors.primary} />
);

/** Lets the user attach photos and documents to the minutes. */
export function MinutesAttachments({ momDetails: { attachments }, setMomDetails, onUploading }: Props) {
  const sheet = useSheet();
  const change = (next: (files: MomAttachment[]) => MomAttachment[]) =>
    setMomDetails((before) => ({ ...before, attachments: next(before.attachments) }));
  const remove = ({ uuid }: MomAttachment) => change((files) => files.filter((file) => file.uuid !== uuid));
  return (
    <View style={styles.row}>
      <ScrollView
        horizontal
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        contentContainerStyle={styles.chips}
      >
        {attachments.map((file, at) => (
          <View key={file.uuid} style={styles.chip}>
            <KindIcon type={file.type} />
            <Text style={type.small}>{`attachment ${at + 1}`}</Text>
            <IconButton icon="close" size={16} label={`Remove attachment ${at + 1}`} style={styles.remove} onPress={() => remove(file)} />
          </View>
        ))}
      </ScrollView>
      {attachments.length > SHOWN && <Button kind="text" label={`+${attachments.length - SHOWN} more`} style={styles.more} onPress={sheet.open} />}
      <UploadPicker
        documents={{ types: officeDocuments, multiple: true }}
        failure="could not attach files !!!"
        staysOpen
        onUploading={onUploading}
        onStored={(fileLink, { name, type: kind }) =>
          change((files) => [
            ...files,
            { fileLink, fileName: name, uuid: randomUUID(), type: kind.startsWith('image/') ? 'image' : 'pdf' },
          ])
        }
      >
        {(open, uploading) =>
          uploading ? (
            <ActivityIndicator accessibilityLabel="Uploading" color={colors.primary} style={styles.spinner} />
          ) : (
            <Button kind="text" icon="paperclip" label="Attach files" style={styles.more} onPress={open} />
          )
        }
      </UploadPicker>
      <Sheet control={sheet} title="Attached Files">
        <ScrollView contentContainerStyle={styles.files}>
          {attachments.map((file) => (
            <View key={file.uuid} style={styles.file}>
              <KindIcon type={file.type} />
              <Text numberOfLines={1} style={styles.name}>
                {file.fileName}
              </Text>
              <IconButton icon="close" label={`Remove ${file.fileName}`} onPress={() => remove(file)} />
            </View>
          ))}
        </ScrollView>
      </Sheet>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', minHeight: 48 },
  strip: { flex: 1 },
  chips: { flexGrow: 1, justifyContent: 'flex-end', alignItems: 'center', gap: space.s },
  chip: { flexDirection: 'row', alignItems: 'center', gap: space.xs, height: 32, paddingLeft: space.s, borderRadius: radius.pill, backgroundColor: colors.quiet },
  remove: { marginVertical: -6, marginHorizontal: -4 },
  more: { paddingHorizontal: space.s },
  spinner: { width: touch, height: touch },
  files: { paddingHorizontal: space.l, paddingBottom: space.l },
  file: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  name: { ...type.body, flex: 1 },
});
