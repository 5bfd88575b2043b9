import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { SearchPicker } from '@/components/create/SearchPicker';
import { ErrorAlert } from '@/components/feedback/snackbar';
import { CellField } from '@/components/fields/QuantityField';
import { useAmountText } from '@/components/fields/useAmountText';
import { TaskField } from '@/components/fields/TaskField';
import { Sheet, type SheetControl, useSheet } from '@/components/overlay/Sheet';
import { systemDialog } from '@/components/overlay/systemDialog';
import { UnseenText } from '@/components/UnseenText';
import { allUnit, percentage, type Work, type WorkUnit } from '@/domain/tasks/work';
import { selectOnFocus } from '@/platform/selectOnFocus';
import { readWhole } from '@/services/inputChecks';
import { staticList } from '@/services/loading';
import { capitalised } from '@/services/names';
import { after } from '@/services/timing';
import { space, type } from '@/theme';

type RowProps = { work: Work; /** Unit and total can't change once they have been chosen. */ isFixed: boolean; disabled?: boolean; onPress: () => void };

/** Shows the unit in which a task's work is measured. */
export function UnitRow({ work: { unit, total }, isFixed, disabled = false, onPress }: RowProps) {
  const name = capitalised(unit.unit);
  const field = <TaskField inButton label="UNIT FOR WORK UPDATE" value={name} editable={!isFixed} icon={isFixed ? undefined : 'chevron-down'} />;
  if (isFixed) {
    return (
      <View style={styles.row}>
        <View style={styles.unit}>
          <UnseenText>{`Unit for work update: ${name}`}</UnseenText>
          {field}
        </View>
        <View style={styles.half}>
          <UnseenText>{`Total Work: ${total}`}</UnseenText>
          <TaskField inButton label="TOTAL WORK" value={String(total)} editable={false} />
        </View>
      </View>
    );
  }
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`Unit for work update: ${name}`}
      disabled={disabled}
      style={disabled && styles.disabled}
      onPress={onPress}
    >
      {field}
    </Pressable>
  );
}

const units = staticList([...allUnit]);

type Props = {
  control: SheetControl;
  work: Work;
  /** Shown if a search for a unit finds nothing. */
  emptyText?: string;
  /** Stores the choice. Returns whether that succeeded. */
  onSave: (unit: WorkUnit, total: number) => Promise<boolean>;
};

/** Lets the user choose a unit and a total amount of work. The task keeps its own until the choice is confirmed and stored. */
export function UnitSheets({ control, work, emptyText, onSave }: Props) {
  const amount = useSheet();
  const [unit, setUnit] = useState(work.unit);
  const [typed, setTyped] = useState<string>();
  const total = typed ?? String(work.total);
  const totalText = useAmountText(total, setTyped, readWhole);

  const ask = (chosen: WorkUnit, of: number) =>
    systemDialog({
      title: 'Confirm',
      text: 'Are you sure want to submit Unit for work?',
      buttons: [
        { label: 'Cancel', kind: 'cancel' },
        {
          label: 'Yes',
          onPress: async () => {
            if (await onSave(chosen, of)) setTyped(undefined);
          },
        },
      ],
    });
  const pick = (chosen: WorkUnit) => {
    setUnit(chosen);
    control.close(() => (chosen === percentage ? ask(chosen, 100) : amount.open()));
  };
  const save = () => {
    if (Number(total) > 0) amount.close(() => ask(unit, Number(total)));
    else after(300, () => ErrorAlert('Please Enter Valid Total Work Amount!!!'));
  };
  return (
    <>
      <Sheet control={control} height={470}>
        <SearchPicker
          title="Select unit of work update"
          list={units}
          text={(row) => capitalised(row.unit)}
          emptyText={emptyText}
          onPick={pick}
          onClose={() => control.close()}
        />
      </Sheet>
      <Sheet control={amount}>
        <View style={styles.head}>
          <IconButton icon="arrow-left" label="Back to the units" onPress={() => amount.close(control.open)} />
          <Text accessibilityRole="header" style={styles.title}>
            Total work
          </Text>
          <IconButton icon="close" label="Close total work" onPress={() => amount.close()} />
        </View>
        <View style={styles.amount}>
          <CellField
            autoFocus
            {...selectOnFocus}
            label="Total work"
            placeholder="Enter total amount of work"
            keyboardType="number-pad"
            maxLength={9}
            {...totalText}
            onSubmitEditing={save}
            style={styles.half}
          />
          <Text style={type.body}>{`|  ${unit.sign}`}</Text>
        </View>
        <Button label="Save" style={styles.save} onPress={save} />
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.m },
  // Wider than its neighbour, as its label is longer.
  unit: { flex: 1.5 },
  half: { flex: 1 },
  disabled: { opacity: 0.5 },
  head: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.xs },
  title: { ...type.heading, flex: 1 },
  amount: { flexDirection: 'row', alignItems: 'center', gap: space.s, padding: space.l },
  save: { marginHorizontal: space.l, marginBottom: space.l },
});
