import { StyleSheet, Text, TextInput, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { raised } from '@/components/fields/Suggestions';
import { Icon, type IconName } from '@/components/Icon';
import { FloatingList } from '@/components/overlay/FloatingList';
import { scaledLines } from '@/components/textScale';
import type { MomMaterialSection } from '@/domain/minutes/types';
import { card, colors, space, touch, type } from '@/theme';
import type { ImportEntry, SourceKey } from './imports';
import { type ItemActions, ItemRow, type Offer } from './ItemRow';

type Props = {
  section: MomMaterialSection;
  offer: Offer | undefined;
  /** The suggestions of each source. `undefined` until they are loaded. */
  entries: Record<SourceKey, ImportEntry[] | undefined>;
  onChange: (changes: Partial<MomMaterialSection>) => void;
  onAdd: () => void;
  onRemove: () => void;
  itemActions: ItemActions;
};

const options: { name: string; icon: IconName }[] = [
  { name: 'Edit', icon: 'pencil-outline' },
  { name: 'Delete', icon: 'delete-outline' },
];

/** A section of a material selection, with its name and materials. */
export function SectionCard({ section, offer, entries, onChange, onAdd, onRemove, itemActions }: Props) {
  const { section: name, items, isSectionNameEditable: editing } = section;
  const holdsOffer = items.some(({ uuid }) => uuid === offer?.uuid);
  return (
    <View style={[styles.card, holdsOffer && styles.over]}>
      <View style={styles.head}>
        {editing ? (
          <TextInput
            autoFocus
            accessibilityLabel="Section name"
            value={name}
            onChangeText={(text) => onChange({ section: text })}
            onSubmitEditing={() => onChange({ isSectionNameEditable: false })}
            style={[styles.name, styles.editing]}
          />
        ) : (
          <Text numberOfLines={scaledLines(1)} style={styles.name}>
            {name}
          </Text>
        )}
        {editing ? (
          <Button kind="text" label="Save" onPress={() => onChange({ isSectionNameEditable: false })} />
        ) : (
          <FloatingList
            rows={options}
            text={(option) => option.name}
            drawRow={({ name: option, icon }) => (
              <View style={styles.option}>
                <Icon name={icon} size={20} />
                <Text style={type.body}>{option}</Text>
              </View>
            )}
            edge="right"
            width={140}
            buttonLabel={`Options of ${name}`}
            buttonStyle={styles.menu}
            button={() => <Icon name="dots-vertical" />}
            onPick={(option) => (option === options[0] ? onChange({ isSectionNameEditable: true }) : onRemove())}
          />
        )}
      </View>
      {items.map((item) => (
        <ItemRow key={item.uuid} item={item} offer={item.uuid === offer?.uuid ? offer : undefined} entries={entries} {...itemActions} />
      ))}
      <Button kind="text" icon="plus" label="Add Item" style={styles.add} onPress={onAdd} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.s, paddingHorizontal: space.m, ...card, backgroundColor: colors.white },
  // The suggestions must cover the sections below.
  over: raised(),
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 48 },
  name: { ...type.heading, flex: 1, minWidth: 0 },
  editing: { height: touch, paddingVertical: 0, borderBottomWidth: 1, borderColor: colors.primary },
  menu: { width: touch, height: touch, marginRight: -space.m, alignItems: 'center', justifyContent: 'center' },
  option: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  add: { alignSelf: 'flex-start', paddingHorizontal: 0 },
});
