import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { SearchBar2 } from '@/components/fields/searchBars';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import type { LeadRecord } from '@/domain/leads/types';
import type { ActiveProject } from '@/domain/projects/types';
import type { Loaded } from '@/services/loading';
import { containsText } from '@/services/textFilter';
import { colors, radius, space, touch, type } from '@/theme';
import { PickList } from './PickList';

const parts = ['Projects', 'Leads'] as const;
type Part = (typeof parts)[number];

type Props = {
  control: SheetControl;
  projects: Loaded<ActiveProject[]>;
  leads: Loaded<LeadRecord[]>;
  onPick: (projectId: string, projectName: string) => void;
};

/**
 * Asks the user in which project to create a task. The search finds a project by its name, or by the name of the lead for
 * which it was made.
 */
export function TaskPicker({ control, ...lists }: Props) {
  const [part, setPart] = useState<Part>('Projects');
  return (
    <Sheet control={control} height={600} title="Select Project">
      <View role="tablist" style={styles.parts}>
        {parts.map((name) => {
          const selected = name === part;
          return (
            <Pressable
              key={name}
              role="tab"
              aria-selected={selected}
              style={[styles.part, selected && styles.selected]}
              onPress={() => setPart(name)}
            >
              <Text style={[type.label, selected && styles.white]}>{name}</Text>
            </Pressable>
          );
        })}
      </View>
      <Content part={part} {...lists} />
    </Sheet>
  );
}

function Content({ part, projects, leads, onPick }: Omit<Props, 'control'> & { part: Part }) {
  const [text, setText] = useState('');
  return (
    <>
      <View style={styles.search}>
        <SearchBar2 placeholder={`Search ${part}`} searchFunction={setText} />
      </View>
      {part === 'Projects' ? (
        <PickList
          key={part}
          list={projects}
          shows={({ name }) => containsText(name, text)}
          text={({ name }) => name}
          emptyText="No Projects to Show"
          onPick={({ _id, name }) => onPick(_id, name)}
        />
      ) : (
        <PickList
          key={part}
          list={leads}
          shows={({ clientName, projectId }) => Boolean(projectId) && containsText(clientName, text)}
          text={({ clientName }) => clientName}
          emptyText="No Leads to Show"
          onPick={({ projectId, clientName }) => onPick(projectId, clientName)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  parts: {
    flexDirection: 'row',
    marginHorizontal: space.l,
    borderWidth: 1,
    borderColor: colors.primary,
    borderRadius: radius.field,
    overflow: 'hidden',
  },
  part: { flex: 1, minHeight: touch, alignItems: 'center', justifyContent: 'center' },
  selected: { backgroundColor: colors.primary },
  white: { color: colors.white },
  search: { paddingHorizontal: space.l, paddingVertical: space.m },
});
