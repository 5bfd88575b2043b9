import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { nameInLink } from '@/domain/files/pictures';
import { radius, type } from '@/theme';

type Props = {
  link: string;
  /** When the file was attached, for screen readers: several entries of a log can have the same file. */
  time?: string;
  onOpen: (link: string) => void;
};

/** Shows a stored file: a picture as itself, any other file as an icon. */
export const FileTile = ({ link, time, onOpen }: Props) => (
  <Pressable accessibilityRole="button" accessibilityLabel={[`Open ${nameInLink(link)}`, time].filter(Boolean).join(', ')} onPress={() => onOpen(link)}>
    <Picture
      uri={link}
      style={styles.tile}
      placeholder={
        <View style={styles.file}>
          <Icon name="file-outline" size={32} />
          <Text style={type.small}>FILE</Text>
        </View>
      }
    />
  </Pressable>
);

const styles = StyleSheet.create({
  tile: { width: 100, height: 100, borderRadius: radius.card },
  file: { alignItems: 'center' },
});
