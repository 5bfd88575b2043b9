import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { isPdf } from '@/domain/files/pictures';
import { colors, space, type } from '@/theme';
import { AttachmentTile, tile } from './AttachmentTiles';

type Props = { control: SheetControl; links: string[]; onOpen: (link: string) => void; onRemove: (link: string) => void };

export const AllAttachmentsSheet = ({ control, links, onOpen, onRemove }: Props) => (
  <Sheet control={control} height={440} title="All Uploaded Attachments" titleStyle={type.heading}>
    {links.length === 0 ? (
      <Text style={styles.empty}>No Attachments</Text>
    ) : (
      <ScrollView contentContainerStyle={styles.tiles}>
        {links.map((link, at) => (
          <LinkTile key={`${at} ${link}`} link={link} number={at + 1} onOpen={onOpen} onRemove={onRemove} />
        ))}
      </ScrollView>
    )}
  </Sheet>
);

type TileProps = { link: string; number: number; onOpen: (link: string) => void; onRemove: (link: string) => void };

/** The tile of an attached file: its picture, or "[ PDF ]" for a PDF. */
export const LinkTile = ({ link, number, onOpen, onRemove }: TileProps) => (
  <AttachmentTile link={link} number={number} onOpen={() => onOpen(link)} onRemove={() => onRemove(link)}>
    {isPdf(link) && (
      <View style={[tile.box, styles.pdf]}>
        <Text style={type.label}>[ PDF ]</Text>
      </View>
    )}
  </AttachmentTile>
);

const styles = StyleSheet.create({
  empty: { ...type.body, padding: space.xl, textAlign: 'center', color: colors.textSoft },
  // This padding leaves room for four tiles in a row on a small phone.
  tiles: { flexDirection: 'row', flexWrap: 'wrap', paddingLeft: space.m, paddingBottom: space.l },
  pdf: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.quiet },
});
