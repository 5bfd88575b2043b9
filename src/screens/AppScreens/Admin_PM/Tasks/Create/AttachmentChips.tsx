import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import type { UploadedAttachment } from '@/domain/tasks/types';
import { shortFileName } from '@/services/names';
import { colors, radius, space, type } from '@/theme';

type Props = { files: UploadedAttachment[]; onRemove: (uuId: string) => void };

export const AttachmentChips = ({ files, onRemove }: Props) =>
  files.length > 0 && (
    <ScrollView
      horizontal
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.row}
    >
      {files.map(({ uuId, fileName }) => (
        <View key={uuId} style={styles.chip}>
          <Text style={type.body}>{shortFileName(fileName)}</Text>
          <IconButton icon="close" size={16} label={`Remove ${fileName}`} onPress={() => onRemove(uuId)} />
        </View>
      ))}
    </ScrollView>
  );

const styles = StyleSheet.create({
  row: { gap: space.s },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: space.m,
    borderRadius: radius.pill,
    backgroundColor: colors.selected,
  },
});
