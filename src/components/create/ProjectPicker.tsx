import { StyleSheet } from 'react-native';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import type { ActiveProject } from '@/domain/projects/types';
import type { Loaded } from '@/services/loading';
import { space } from '@/theme';
import { NamePicker } from './NamePicker';

type Props = {
  control: SheetControl;
  projects: Loaded<ActiveProject[]>;
  onPick: (project: ActiveProject) => void;
  emptyText?: string;
  /** Called when the sheet has come up. */
  onOpened?: () => void;
};

/** Asks the user in which project to create something. */
export const ProjectPicker = ({ control, projects, onOpened, ...choice }: Props) => (
  <Sheet control={control} onOpened={onOpened} height={600} handle={false} style={styles.sheet}>
    <NamePicker
      title="Select Project"
      placeholder="Search Projects"
      list={projects}
      {...choice}
      onClose={() => control.close()}
    />
  </Sheet>
);

const styles = StyleSheet.create({ sheet: { paddingTop: space.s } });
