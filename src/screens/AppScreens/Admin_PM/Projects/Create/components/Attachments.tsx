import { Pressable, StyleSheet, Text, View } from 'react-native';
import { AttachmentTiles, tile } from '@/components/attachments/AttachmentTiles';
import { Icon } from '@/components/Icon';
import { colors, space, type } from '@/theme';
import type { Attachment } from '../draft';

type Props = { attachments: Attachment[]; onUpload: () => void; onRemove: (link: string) => void };

export const Attachments = ({ attachments, onUpload, onRemove }: Props) => (
  <>
    <Text accessibilityRole="header" style={type.label}>
      Upload Attachments
    </Text>
    <View style={styles.row}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Upload"
        style={({ pressed }) => [tile.box, styles.tile, pressed && styles.pressed]}
        onPress={onUpload}
      >
        <Icon name="tray-arrow-up" color={colors.primary} />
        <Text maxFontSizeMultiplier={1.6} style={styles.upload}>Upload</Text>
      </Pressable>
      <AttachmentTiles links={attachments.map(({ link }) => link)} onRemove={(at) => onRemove(attachments[at].link)} />
    </View>
  </>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.s },
  tile: { alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderStyle: 'dashed', borderColor: colors.outline },
  upload: { ...type.small, color: colors.primary },
  pressed: { backgroundColor: colors.selected },
});
