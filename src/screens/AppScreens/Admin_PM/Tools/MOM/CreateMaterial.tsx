import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormScroll } from '@/components/fields/FormScroll';
import { DateField } from '@/components/fields/PickerFields';
import { TextField } from '@/components/fields/TextField';
import { useSheet } from '@/components/overlay/Sheet';
import { newItem, newSection } from '@/domain/minutes/material';
import { getMaterialLibrary } from '@/domain/minutes/requests';
import type { HeldMaterialItem, MomMaterialSection } from '@/domain/minutes/types';
import { dateText } from '@/domain/minutes/writing';
import { getWorkOrders } from '@/domain/quotations/requests';
import { tryAgain, useLoaded } from '@/services/loading';
import { asSentence } from '@/services/names';
import { space, type } from '@/theme';
import { PreviousAgenda } from './components/PreviousAgenda';
import { ShareWithField } from './components/ShareWithField';
import type { EditorProps } from './editor';
import { ImportSheet } from './material/ImportSheet';
import { boqEntries, libraryEntries, type SourceKey, withImports } from './material/imports';
import type { ItemActions, Offer } from './material/ItemRow';
import { RemarkSheet } from './material/RemarkSheet';
import { SectionCard } from './material/SectionCard';

const LONGEST_TITLE = 30;

/** The editor for a material selection: named sections that say which material was chosen for which item of a project. */
export function CreateMaterial(props: EditorProps & { projectId: string }) {
  const { momDetails, setMomDetails, set, projectId, form, missing } = props;
  const { date, location, title, sections = [] } = momDetails;
  const [suggesting, setSuggesting] = useState(false);
  const [offer, setOffer] = useState<Offer>();
  const [remarked, setRemarked] = useState<HeldMaterialItem>();
  const [importing, setImporting] = useState<{ section: string; source: SourceKey; item: string }>();
  const remarkSheet = useSheet();
  const importSheet = useSheet();
  const entries = {
    boq: useLoaded(projectId, () => getWorkOrders(projectId), boqEntries),
    library: useLoaded('library', getMaterialLibrary, libraryEntries),
  };

  const closeOffer = () => setOffer(undefined);
  // When the form marks missing fields, close the suggestions: they could cover one of these fields.
  useEffect(() => form.marked.subscribe(() => setOffer(undefined)), [form]);

  const changeSections = (next: (before: MomMaterialSection[]) => MomMaterialSection[]) =>
    setMomDetails((before) => ({ ...before, sections: next(before.sections ?? []) }));
  const changeSection = (uuid: string, next: (before: MomMaterialSection) => Partial<MomMaterialSection>) =>
    changeSections((all) => all.map((section) => (section.uuid === uuid ? { ...section, ...next(section) } : section)));
  // Finds the item by its id: while its picture was uploaded, the item may have moved or been removed.
  const changeItem = (uuid: string, changes: Partial<HeldMaterialItem>) =>
    changeSections((all) =>
      all.map((section) => ({
        ...section,
        items: section.items.map((item) => (item.uuid === uuid ? { ...item, ...changes } : item)),
      })),
    );

  const actionsIn = (section: string): ItemActions => ({
    onChange: changeItem,
    onRemove: (uuid) => changeSection(section, ({ items }) => ({ items: items.filter((item) => item.uuid !== uuid) })),
    onRemark(item) {
      closeOffer();
      setRemarked(item);
      remarkSheet.open();
    },
    onOffer(next) {
      setOffer(next);
      if (next) tryAgain(entries[next.source]);
    },
    onImport(source, item) {
      closeOffer();
      setImporting({ section, source, item });
      importSheet.open();
    },
    onUploading(running) {
      if (running) closeOffer();
      props.onUploading(running);
    },
  });

  return (
    <>
      <FormScroll form={form} listOpen={suggesting || offer !== undefined}>
        <View
          style={styles.form}
          onStartShouldSetResponder={() => {
            // Called only for touches beside the buttons and fields: close the suggestions.
            closeOffer();
            return false;
          }}
        >
          <DateField label="Date" value={date} max="today" onPick={(day) => set({ date: dateText(day) })} />
          <TextField
            label="Location"
            value={location}
            missing={missing.location}
            onFocus={closeOffer}
            onChangeText={(text) => set({ location: text })}
          />
          <ShareWithField {...props} onSuggesting={setSuggesting} />
          <TextField
            label="Title"
            value={title}
            missing={missing.title}
            maxLength={LONGEST_TITLE}
            onFocus={closeOffer}
            onChangeText={(text) => set({ title: asSentence(text) })}
          />
          <Text accessibilityRole="header" style={type.heading}>
            Add Material Items
          </Text>
          {sections.map((section) => (
            <SectionCard
              key={section.uuid}
              section={section}
              offer={offer}
              entries={{ boq: entries.boq.data, library: entries.library.data }}
              onChange={(changes) => changeSection(section.uuid, () => changes)}
              onAdd={() => changeSection(section.uuid, ({ items }) => ({ items: [...items, newItem()] }))}
              onRemove={() => changeSections((all) => all.filter(({ uuid }) => uuid !== section.uuid))}
              itemActions={actionsIn(section.uuid)}
            />
          ))}
          <Button
            kind="outlined"
            icon="plus"
            label="Add Section"
            onPress={() => changeSections((all) => [...all, newSection(`Section${all.length + 1}`)])}
          />
          <PreviousAgenda {...props} />
        </View>
      </FormScroll>
      <RemarkSheet control={remarkSheet} item={remarked} onAdd={changeItem} />
      {importing && (
        <ImportSheet
          control={importSheet}
          source={importing.source}
          entries={entries[importing.source]}
          onImport={(picked) =>
            changeSection(importing.section, ({ items }) => ({ items: withImports(items, picked, importing.source, importing.item) }))
          }
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({ form: { flexGrow: 1, gap: space.m } });
