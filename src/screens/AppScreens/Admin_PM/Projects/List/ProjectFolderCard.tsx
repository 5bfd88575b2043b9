import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { scaledLines, textScale, wrapIfLargeText } from '@/components/textScale';
import { projectAge } from '@/domain/projects/age';
import type { ProjectRecord } from '@/domain/projects/types';
import { useNow } from '@/services/clock';
import { formatDate } from '@/services/dates';
import { card, colors, radius, space, tag, touch, type } from '@/theme';

type Props = {
  project: ProjectRecord;
  onOpen: (project: ProjectRecord) => void;
  /** Adds a button for the project's options. */
  onOptions?: (project: ProjectRecord) => void;
};

/** The height of a card with the space below it. The list places its rows by it. Enlarged text makes cards higher. */
export const CARD_HEIGHT = (textScale() > 1 ? 150 : 116) * textScale();

const changed = (date?: string) => formatDate(date, 'D MMM YY');

export function ProjectFolderCard({ project, onOpen, onOptions }: Props) {
  const age = useNow((now) => projectAge(project.startDate, now));
  return (
    <View style={styles.place}>
      <Pressable
        accessibilityRole="button"
        onPress={() => onOpen(project)}
        style={({ pressed }) => [styles.card, pressed && styles.pressed]}
      >
        <View style={[styles.head, onOptions && styles.besideOptions]}>
          <View style={styles.names}>
            <Text numberOfLines={Math.min(scaledLines(1), 2)} style={type.heading}>
              {project.name}
            </Text>
            <Text numberOfLines={Math.min(scaledLines(1), 2)} style={type.small}>
              Last Updated on: {changed(project.latestUpdatedAt)}
            </Text>
          </View>
          {age !== '' && <Text style={age === 'New' ? styles.new : styles.age}>{age}</Text>}
        </View>
        <View style={styles.counts}>
          <Count look={styles.approvals}>New Approvals: {project.newApprovalsCount}</Count>
          <Count look={styles.tasks}>New Tasks: {project.newTasksCount}</Count>
          <Count look={styles.comments}>New Comments: {project.newCommentsCount || 0}</Count>
        </View>
      </Pressable>
      {onOptions && (
        <IconButton
          icon="dots-horizontal-circle-outline"
          label={`Options of ${project.name}`}
          style={styles.options}
          onPress={() => onOptions(project)}
        />
      )}
    </View>
  );
}

// On a small phone all three counts fit in one row, even with three digits each. In larger text they take two rows.
const Count = ({ look, children }: { look: TextStyle; children: ReactNode }) => (
  <Text numberOfLines={1} maxFontSizeMultiplier={1.5} style={[styles.count, look]}>
    {children}
  </Text>
);

const styles = StyleSheet.create({
  place: { height: CARD_HEIGHT, paddingHorizontal: space.m, paddingBottom: space.m },
  card: {
    flex: 1,
    justifyContent: 'space-between',
    padding: space.m,
    ...card,
    backgroundColor: colors.white,
  },
  pressed: { backgroundColor: colors.surface },
  head: { flexDirection: 'row', alignItems: 'center', columnGap: space.s, ...wrapIfLargeText() },
  besideOptions: { paddingRight: touch - space.s },
  names: { flex: 1, minWidth: textScale() > 1 ? '100%' : 0 },
  age: { ...type.small, color: colors.primaryLight },
  new: {
    ...tag,
    paddingVertical: space.xs,
    color: '#7148AF',
    backgroundColor: '#F1EBFF',
  },
  options: { position: 'absolute', top: space.m, right: space.m + space.xs },
  counts: { flexDirection: 'row', ...wrapIfLargeText(), gap: space.xs, marginHorizontal: -space.xs },
  count: { ...type.small, padding: space.xs, borderRadius: radius.card, overflow: 'hidden', letterSpacing: -0.4 },
  approvals: { color: '#ED685D', backgroundColor: '#FCEAE8' },
  tasks: { color: '#296A87', backgroundColor: '#EBF5F9' },
  comments: { color: '#356254', backgroundColor: '#EEF6F4' },
});
