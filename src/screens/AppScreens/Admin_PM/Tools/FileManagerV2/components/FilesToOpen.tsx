import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FileViewer } from '@/components/attachments/FileViewer';
import { Icon } from '@/components/Icon';
import { scaledLines } from '@/components/textScale';
import { fileIconOf } from '@/domain/files/kinds';
import type { FileRecord } from '@/domain/files/types';
import { colors, radius, space, touch, type } from '@/theme';

/** Lists the files of an approval request or transmittal. Pressing one opens it. */
export function FilesToOpen({ files }: { files: FileRecord[] }) {
  const [shown, setShown] = useState<FileRecord>();
  return (
    <View style={styles.files}>
      <Text style={styles.heading}>Files</Text>
      {files.map((file) => (
        <Pressable
          key={file._id}
          accessibilityRole="button"
          style={({ pressed }) => [styles.file, pressed && styles.pressed]}
          onPress={() => setShown(file)}
        >
          <Icon name={fileIconOf(file.fileLink)} size={20} color={colors.primary} />
          <Text numberOfLines={scaledLines(2)} style={styles.name}>
            {file.fileName}
          </Text>
        </Pressable>
      ))}
      {files.length === 0 && <Text style={type.body}>Archived or deleted</Text>}
      <FileViewer link={shown?.fileLink} name={shown?.fileName} onClose={() => setShown(undefined)} />
    </View>
  );
}

const styles = StyleSheet.create({
  files: { gap: space.xs },
  heading: { ...type.small, color: colors.textFaint },
  file: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: touch, borderRadius: radius.card },
  pressed: { backgroundColor: colors.selected },
  name: { ...type.body, flex: 1 },
});
