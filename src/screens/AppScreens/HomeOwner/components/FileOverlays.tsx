import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FormScroll } from '@/components/fields/FormScroll';
import { LinesField } from '@/components/fields/LinesField';
import { Icon } from '@/components/Icon';
import { Dialog } from '@/components/overlay/Dialog';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { colors, radius, space, touch, type } from '@/theme';
import { discussions, fileTypes } from '../samples';
import { accent, Field, GradientButton, OutlinedButton, Pill } from './kit';

type Option = { name: string; isSelected: boolean };
type Setter = (change: (before: Option[]) => Option[]) => void;

const unselected = (names: string[]): Option[] => names.map((name) => ({ name, isSelected: false }));
const none = (before: Option[]) => before.map((option) => ({ ...option, isSelected: false }));

const Options = ({ title, options, change }: { title: string; options: Option[]; change: Setter }) => (
  <View role="group" accessibilityLabel={title}>
    <Text accessibilityRole="header" style={type.heading}>
      {title}
    </Text>
    <View style={styles.chips}>
      {options.map(({ name, isSelected }, at) => (
        <Pill
          key={name}
          accessibilityRole="checkbox"
          aria-checked={isSelected}
          label={name}
          color={isSelected ? accent : undefined}
          plain={!isSelected}
          onPress={() => change((before) => before.with(at, { name, isSelected: !isSelected }))}
        />
      ))}
    </View>
  </View>
);

const Link = ({ label, color, onPress }: { label: string; color: string; onPress: () => void }) => (
  <Pressable accessibilityRole="button" style={styles.link} onPress={onPress}>
    <Text style={[type.heading, { color }]}>{label}</Text>
  </Pressable>
);

type FilterProps = { sheetRef: SheetControl; setFilterCount: (count: number) => void };

/**
 * The sheet with the file filters. It keeps the selection while it is closed. It filters no files, and only reports how
 * many options are selected.
 */
export function FilterRBS({ sheetRef, setFilterCount }: FilterProps) {
  const [types, setTypes] = useState(() => unselected(fileTypes));
  const [talks, setTalks] = useState(() => unselected(discussions));
  const clear = () => {
    setTypes(none);
    setTalks(none);
    setFilterCount(0);
    sheetRef.close();
  };
  const apply = () => {
    setFilterCount([...types, ...talks].filter(({ isSelected }) => isSelected).length);
    sheetRef.close();
  };
  return (
    <Sheet control={sheetRef} height={330}>
      <View style={styles.page}>
        <Options title="File Type" options={types} change={setTypes} />
        <Options title="Discussion" options={talks} change={setTalks} />
        <View style={styles.foot}>
          <Link label="Clear" color={colors.grey} onPress={clear} />
          <Link label="Apply" color={accent} onPress={apply} />
        </View>
      </View>
    </Sheet>
  );
}

/** The sheet for feedback. It keeps the typed text while it is closed. */
export function FeedbackRBS({ feedbackSheetRef }: { feedbackSheetRef: SheetControl }) {
  const [feedback, setFeedback] = useState('');
  const [comment, setComment] = useState('');
  return (
    <Sheet control={feedbackSheetRef} height={370}>
      <FormScroll contentStyle={styles.fields}>
        <Text style={type.label}>Feedback</Text>
        <LinesField label="Feedback" value={feedback} onChangeText={setFeedback} style={lines(7)} />
        <Text style={type.label}>Comment</Text>
        <LinesField label="Comment" value={comment} onChangeText={setComment} style={lines(3)} />
        <View style={styles.middle}>
          <Link label="Close" color={accent} onPress={() => feedbackSheetRef.close()} />
        </View>
      </FormScroll>
    </Sheet>
  );
}

type DialogProps = { visible: boolean; onDismiss: () => void };

export const DescriptionDialog = ({ visible, onDismiss }: DialogProps) => (
  <Dialog visible={visible} onDismiss={onDismiss} style={styles.dialog}>
    <Description />
    <Description />
    <View style={styles.row}>
      <OutlinedButton label="Cancel" style={styles.fill} onPress={onDismiss} />
      <GradientButton label="Next" style={styles.fill} />
    </View>
  </Dialog>
);

function Description() {
  const [text, setText] = useState('');
  return (
    <View style={styles.entry}>
      <View style={styles.row}>
        <Text style={type.body}>1.</Text>
        <Icon name="file-pdf-box" color={colors.error} />
        <Text style={[type.body, styles.fill]}>Bedroom.pdf</Text>
        <Icon name="close" size={20} />
      </View>
      <View style={styles.row}>
        <Text style={type.small}>#Room front</Text>
        <Text style={type.small}>#Renderings</Text>
      </View>
      <LinesField label="Description" placeholder="Add description" value={text} onChangeText={setText} style={lines(3)} />
    </View>
  );
}

export const LinkDialog = ({ visible, onDismiss }: DialogProps) => (
  <Dialog visible={visible} onDismiss={onDismiss} title="Here is your link">
    <View style={styles.row}>
      <View style={styles.fill}>
        <Field label="Link" icon="link-variant" />
      </View>
      <GradientButton label="Next" />
    </View>
  </Dialog>
);

const lines = (count: number) => ({ height: count * type.body.lineHeight + 2 * space.s + 2 });

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: space.l },
  // Limits a row to three options, even on a wide phone.
  chips: { maxWidth: 380, flexDirection: 'row', flexWrap: 'wrap', columnGap: space.s },
  foot: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 'auto', paddingBottom: space.s },
  link: { minWidth: touch, minHeight: touch, justifyContent: 'center' },
  fields: { paddingTop: 0, paddingBottom: space.s, gap: space.xs },
  middle: { alignItems: 'center' },
  dialog: { padding: space.l, gap: space.m },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  fill: { flex: 1 },
  entry: { gap: space.s, padding: space.m, borderRadius: radius.card, backgroundColor: colors.quiet },
});
