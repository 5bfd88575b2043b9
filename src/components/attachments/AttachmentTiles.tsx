import type { ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { colors, radius, space, touch } from '@/theme';

type Props = {
  links: string[];
  /** Returns whether a file is drawn as a picture. By default all files are. */
  isPicture?: (link: string) => boolean;
  /** Draws a file icon on the dark tiles of files that aren't pictures. */
  showsFileIcon?: boolean;
  onOpen?: (link: string) => void;
  /** Without this callback the user can't remove files. */
  onRemove?: (at: number) => void;
};

/** Attached files as tiles in a row that scrolls sideways. */
export const AttachmentTiles = ({ links, isPicture = () => true, showsFileIcon = false, onOpen, onRemove }: Props) => (
  <ScrollView horizontal keyboardShouldPersistTaps="handled" showsHorizontalScrollIndicator={false} style={styles.strip}>
    {links.map((link, at) => (
      <AttachmentTile
        key={`${at} ${link}`}
        link={link}
        number={at + 1}
        onOpen={onOpen && (() => onOpen(link))}
        onRemove={onRemove && (() => onRemove(at))}
      >
        {!isPicture(link) && (
          <View style={[tile.box, styles.file]}>{showsFileIcon && <Icon name="file-document-outline" size={32} color={colors.white} />}</View>
        )}
      </AttachmentTile>
    ))}
  </ScrollView>
);

type TileProps = {
  link: string;
  number: number;
  onOpen?: () => void;
  onRemove?: () => void;
  /** Drawn instead of the file's picture. */
  children?: ReactNode;
};

export const AttachmentTile = ({ link, number, onOpen, onRemove, children }: TileProps) => (
  <View style={styles.entry}>
    <Pressable accessibilityRole={onOpen && 'button'} accessibilityLabel={onOpen && `Open attachment ${number}`} disabled={!onOpen} onPress={onOpen}>
      {children || <Picture uri={link} label={`Attachment ${number}`} style={tile.box} />}
    </Pressable>
    {onRemove && (
      <Pressable accessibilityRole="button" accessibilityLabel={`Remove attachment ${number}`} style={styles.remove} onPress={onRemove}>
        <View style={styles.cross}>
          <Icon name="close" size={16} color={colors.white} />
        </View>
      </Pressable>
    )}
  </View>
);

const SIZE = 75;

export const tile = StyleSheet.create({ box: { width: SIZE, height: SIZE, borderRadius: radius.card } });

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  // Moves the cross onto the tile's corner, so that a tap on the middle of the tile doesn't hit the cross.
  entry: { paddingTop: space.m, paddingRight: space.m },
  file: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.textSoft },
  remove: { position: 'absolute', top: 0, right: 0, width: touch, height: touch, alignItems: 'flex-end', padding: 2 },
  cross: { borderRadius: radius.pill, padding: 2, backgroundColor: colors.textSoft, borderWidth: 1, borderColor: colors.white },
});
