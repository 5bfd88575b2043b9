import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PhotoTile } from '@/components/attachments/PhotoTile';
import { pickAndStore } from '@/components/attachments/pickFile';
import { IconButton } from '@/components/buttons/IconButton';
import { Needed } from '@/components/fields/Needed';
import { CellField } from '@/components/fields/QuantityField';
import { raised } from '@/components/fields/Suggestions';
import type { HeldMaterialItem } from '@/domain/minutes/types';
import { pickPhotos } from '@/platform/imagePicker';
import { useAction } from '@/services/loading';
import { colors, space, type } from '@/theme';
import type { ImportEntry, SourceKey } from './imports';
import { Offers } from './Offers';

/** Which item shows suggestions below its field, and from which source they come. */
export type Offer = { uuid: string; source: SourceKey };

export type ItemActions = {
  onChange: (uuid: string, changes: Partial<HeldMaterialItem>) => void;
  onRemove: (uuid: string) => void;
  onRemark: (item: HeldMaterialItem) => void;
  onOffer: (offer: Offer | undefined) => void;
  onImport: (source: SourceKey, uuid: string) => void;
  onUploading: (running: boolean) => void;
};

type Props = ItemActions & {
  item: HeldMaterialItem;
  offer: Offer | undefined;
  entries: Record<SourceKey, ImportEntry[] | undefined>;
};

type Picture = 'refImage' | 'image';

const pictures: [field: Picture, caption: string][] = [
  ['refImage', 'Reference Image'],
  ['image', 'Material Image'],
];

const fields = [
  { field: 'boqItem', label: 'BOQ Item', placeholder: 'BOQ Item"', source: 'boq' },
  { field: 'materialType', label: 'Material name', source: 'library' },
  { field: 'materialCode', label: 'Material Code' },
  { field: 'company', label: 'Brand Name' },
] as const;

/** The fields and two pictures of one material. */
export function ItemRow({ item, offer, entries, onChange, onRemove, onRemark, onOffer, onImport, onUploading }: Props) {
  const { uuid } = item;
  return (
    <View style={[styles.row, offer && styles.over]}>
      <Pictures item={item} onStored={(picture, link) => onChange(uuid, { [picture]: link })} onUploading={onUploading} />
      <View style={styles.fields}>
        {fields.map(({ field, label, ...more }) => {
          const source = 'source' in more ? more.source : undefined;
          const offered = source && entries[source];
          return (
            <Needed key={field} label={label} missing={item[field] === ''} style={offer?.source === source && styles.over}>
              <CellField
                label={label}
                placeholder={'placeholder' in more ? more.placeholder : label}
                value={item[field]}
                onFocus={() => onOffer(undefined)}
                onChangeText={(text) => {
                  onChange(uuid, { [field]: text });
                  if (source) onOffer(text === '' ? undefined : { uuid, source });
                }}
                onSubmitEditing={() => onOffer(undefined)}
              />
              {offered && offer?.source === source && (
                <Offers
                  source={source}
                  entries={offered}
                  typed={item[field]}
                  onPick={({ texts }) => {
                    onChange(uuid, texts);
                    onOffer(undefined);
                  }}
                  onImport={() => onImport(source, uuid)}
                  onClose={() => onOffer(undefined)}
                />
              )}
            </Needed>
          );
        })}
        <View style={styles.icons}>
          <IconButton
            icon={item.remarks ? 'comment-text' : 'comment-text-outline'}
            label={`Remark on ${item.boqItem || 'this item'}`}
            color={item.remarks ? colors.primary : undefined}
            onPress={() => onRemark(item)}
          />
          <IconButton icon="delete-outline" label={`Remove ${item.boqItem || 'this item'}`} onPress={() => onRemove(uuid)} />
        </View>
      </View>
    </View>
  );
}

type PicturesProps = Pick<ItemActions, 'onUploading'> & {
  item: HeldMaterialItem;
  onStored: (picture: Picture, link: string) => void;
};

const SIZE = 100;

function Pictures({ item, onStored, onUploading }: PicturesProps) {
  const [latest, setLatest] = useState<Picture>();
  const [attach, running] = useAction(async (picture: Picture) => {
    setLatest(picture);
    onUploading(true);
    const [file] = await pickAndStore(() => pickPhotos({ largest: 1200 }), { failure: 'could not attach image !!!' });
    if (file) onStored(picture, file.link);
    onUploading(false);
  });
  return (
    <View style={styles.pictures}>
      {pictures.map(([picture, caption]) => (
        <View key={picture}>
          <PhotoTile
            link={item[picture]}
            size={SIZE}
            label={`${item[picture] ? 'Change' : 'Add'} ${caption}`}
            busy={running && latest === picture}
            onPress={() => void attach(picture)}
          />
          <Text numberOfLines={1} style={styles.caption}>
            {caption}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.m, paddingBottom: space.s, borderBottomWidth: 1, borderColor: colors.line },
  over: raised(),
  pictures: { gap: space.s },
  // Lies over the lower edge of the picture.
  caption: {
    ...type.small,
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    textAlign: 'center',
    borderBottomLeftRadius: 8,
    borderBottomRightRadius: 8,
    backgroundColor: '#FFFFFFD0',
    pointerEvents: 'none',
  },
  fields: { flex: 1, gap: space.s },
  icons: { flexDirection: 'row', justifyContent: 'flex-end', marginVertical: -space.xs },
});
