import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { colors, radius, space, touch, type } from '@/theme';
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
        style={({ pressed }) => [styles.picture, styles.tile, pressed && styles.pressed]}
        onPress={onUpload}
      >
        <Icon name="tray-arrow-up" color={colors.primary} />
        <Text style={styles.upload}>Upload</Text>
      </Pressable>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.pictures}>
        {attachments.map(({ link }, at) => (
          <View key={link}>
            <Picture uri={link} label={`Attachment ${at + 1}`} style={styles.picture} />
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={`Remove attachment ${at + 1}`}
              style={styles.remove}
              onPress={() => onRemove(link)}
            >
              <View style={styles.cross}>
                <Icon name="close" size={16} color={colors.white} />
              </View>
            </Pressable>
          </View>
        ))}
      </ScrollView>
    </View>
  </>
);

const SIZE = 75;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s },
  pictures: { gap: space.s },
  picture: { width: SIZE, height: SIZE, borderRadius: radius.card },
  tile: { alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderStyle: 'dashed', borderColor: colors.outline },
  upload: { ...type.small, color: colors.primary },
  pressed: { backgroundColor: colors.selected },
  remove: { position: 'absolute', top: 0, right: 0, width: touch, height: touch, alignItems: 'flex-end', padding: space.xs },
  cross: { borderRadius: radius.pill, padding: 2, backgroundColor: 'rgba(0,0,0,0.6)' },
});
