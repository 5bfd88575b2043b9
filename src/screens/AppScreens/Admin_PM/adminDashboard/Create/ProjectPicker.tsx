import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { SearchBar2 } from '@/components/fields/searchBars';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import type { ProjectRecord } from '@/screens/AppScreens/Admin_PM/Projects/types';
import { space, type } from '@/theme';
import { PickList } from './PickList';
import { holdsTrimmed } from './search';

type Props = {
  control: SheetControl;
  projects: ProjectRecord[] | undefined;
  onPick: (project: ProjectRecord) => void;
};

/** Asks for the project that something is made in. */
export const ProjectPicker = ({ control, ...content }: Props) => (
  <Sheet control={control} height={600} handle={false}>
    <Content {...content} onClose={() => control.close()} />
  </Sheet>
);

function Content({ projects, onPick, onClose }: Omit<Props, 'control'> & { onClose: () => void }) {
  const [text, setText] = useState('');
  return (
    <>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={type.title}>
          Select Project
        </Text>
        <IconButton icon="close" label="Close" onPress={onClose} />
      </View>
      <View style={styles.search}>
        <SearchBar2 placeholder="Search Projects" searchFunction={setText} />
      </View>
      <PickList rows={projects?.filter(({ name }) => holdsTrimmed(name, text))} text={({ name }) => name} onPick={onPick} />
    </>
  );
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: space.s,
    paddingLeft: space.l,
    paddingRight: space.xs,
  },
  search: { paddingHorizontal: space.l, paddingVertical: space.s },
});
