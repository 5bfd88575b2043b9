import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { SearchField } from '@/components/fields/SearchField';
import { LoadedList } from '@/components/lists/LoadedList';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { Picture } from '@/components/Picture';
import { toggled } from '@/services/lists';
import type { Loaded } from '@/services/loading';
import { containsText } from '@/services/textFilter';
import { space, touch, type } from '@/theme';
import { type ImportEntry, type SourceKey, sources, textIn } from './imports';

type Props = { source: SourceKey; entries: Loaded<ImportEntry[]>; onImport: (picked: ImportEntry[]) => void };

/** Lets the user pick several entries at once for the materials of a section. */
export function ImportSheet({ control, ...props }: Props & { control: SheetControl }) {
  const { height } = useWindowDimensions();
  return (
    <Sheet control={control} height={height * 0.7}>
      <Entries {...props} onClose={() => control.close()} />
    </Sheet>
  );
}

/** Mounted only while the sheet is open, so that each opening starts without search text and selection. */
function Entries({ source, entries, onImport, onClose }: Props & { onClose: () => void }) {
  const [typed, setTyped] = useState('');
  const [picked, setPicked] = useState<ImportEntry[]>([]);
  return (
    <>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.title}>
          {sources[source].title}
        </Text>
        <Button
          label="Import"
          disabled={picked.length === 0}
          onPress={() => {
            onImport(picked);
            setPicked([]);
            onClose();
          }}
        />
      </View>
      <SearchField left="magnify" placeholder="Search" value={typed} onChangeText={setTyped} style={styles.search} />
      <LoadedList
        list={entries}
        rows={entries.data?.filter((entry) => containsText(textIn(source, entry), typed))}
        keyOf={({ uuid }) => uuid}
        drawRow={(entry) => {
          const isPicked = picked.includes(entry);
          return (
            <View style={styles.row}>
              <Picture uri={entry.image} style={styles.picture} />
              <Text numberOfLines={3} style={styles.text}>
                {textIn(source, entry)}
              </Text>
              <Button
                kind={isPicked ? 'outlined' : 'text'}
                icon={isPicked ? undefined : 'plus'}
                label={isPicked ? 'Remove' : 'Add'}
                onPress={() => setPicked((before) => toggled(before, entry))}
              />
            </View>
          );
        }}
        empty={<Text style={styles.none}>No Items To Show</Text>}
      />
    </>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: space.m, paddingHorizontal: space.l },
  title: { ...type.title, flex: 1 },
  search: { marginHorizontal: space.l, marginVertical: space.m },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: touch + space.l, paddingHorizontal: space.l, paddingVertical: space.s },
  picture: { width: touch, height: touch, borderRadius: 4 },
  text: { ...type.body, flex: 1 },
  none: { ...type.body, padding: space.xl, textAlign: 'center' },
});
