import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Needed } from '@/components/fields/Needed';
import { DayPicker } from '@/components/fields/PickerFields';
import { quantityCell } from '@/components/fields/QuantityField';
import { Icon, type IconName } from '@/components/Icon';
import { emptyMenuText } from '@/components/lists/ListStates';
import { ItemEditor } from '@/components/material/ItemEditor';
import { OutsideItemsSheet } from '@/components/material/OutsideItemsSheet';
import { FloatingList } from '@/components/overlay/FloatingList';
import { useSheet } from '@/components/overlay/Sheet';
import { FoldingCard } from '@/components/tasks/list/FoldingCard';
import { fillRow, wrapIfLargeText } from '@/components/textScale';
import { addLine, changeItem, changeLine, removeLine } from '@/domain/material/draft';
import { blankReportItem, blankReportLine } from '@/domain/material/reportItems';
import type { MaterialRequestItem } from '@/domain/material/types';
import { reportUnits } from '@/domain/material/units';
import type { TeamMemberOption } from '@/domain/tasks/types';
import { convertDateToPlainFormat } from '@/services/dates';
import { type Loaded, tryAgain } from '@/services/loading';
import { capitalised } from '@/services/names';
import type { ProjectMaterialRequest } from '@/store/dpr/types';
import { space, type } from '@/theme';
import { FromQuotationModal } from './FromQuotationModal';

export type ChangeDraft = (change: (draft: ProjectMaterialRequest) => Partial<ProjectMaterialRequest>) => void;

type Props = {
  projectDetails: ProjectMaterialRequest;
  projectName: string;
  allTeamMembers: Loaded<TeamMemberOption[]>;
  open: boolean;
  onToggle: () => void;
  onChange: ChangeDraft;
  /** Called for each added item when its materials start to load, and when that ends. */
  onLoading: (running: boolean) => void;
};

/** The material request of one project within a daily report. */
export function MaterialReqCollapsableCard({ projectDetails, projectName, allTeamMembers, onChange, onLoading, ...fold }: Props) {
  const { projectId, assignee, dueDate, items } = projectDetails;
  const [picking, setPicking] = useState(false);
  const outside = useSheet();
  const edit = (change: (items: MaterialRequestItem[]) => MaterialRequestItem[]) =>
    onChange((draft) => ({ items: change(draft.items) }));

  return (
    <>
      <FoldingCard
        title={capitalised(projectName)}
        detail={items.length === 1 ? '1 item' : `${items.length} items`}
        {...fold}
      >
        <View style={styles.content}>
          <View style={[styles.row, wrapIfLargeText()]}>
            <View style={styles.labelled}>
              <Text style={type.small}>ASSIGN TO</Text>
              <Needed label="ASSIGN TO" missing={items.length > 0 && !assignee.userId}>
                <FloatingList
                  rows={allTeamMembers.data ?? []}
                  emptyText={emptyMenuText(allTeamMembers, 'No Members')}
                  onOpen={() => tryAgain(allTeamMembers)}
                  text={({ memberName }) => memberName}
                  isSelected={({ memberId }) => memberId === assignee.userId}
                  buttonLabel={`ASSIGN TO ${assignee.name || 'Team Members'}`}
                  buttonStyle={[quantityCell.box, styles.choice]}
                  button={() => <Choice value={assignee.name || 'Team Members'} icon="chevron-down" />}
                  onPick={({ memberId, memberName }) => onChange(() => ({ assignee: { name: memberName, userId: memberId } }))}
                />
              </Needed>
            </View>
            <View style={styles.labelled}>
              <Text style={type.small}>EXPECTED DATE</Text>
              <DayPicker value={dueDate} min="today" onPick={(day) => onChange(() => ({ dueDate: day.toString() }))}>
                {(pick) => (
                  <Pressable
                    accessibilityRole="button"
                    accessibilityLabel={`EXPECTED DATE ${convertDateToPlainFormat(dueDate)}`}
                    style={[quantityCell.box, styles.choice]}
                    onPress={pick}
                  >
                    <Choice value={convertDateToPlainFormat(dueDate)} icon="calendar-blank-outline" />
                  </Pressable>
                )}
              </DayPicker>
            </View>
          </View>
          <Text style={type.small}>ADD ITEMS</Text>
          <View style={styles.row}>
            <Button kind="outlined" label="From Quotation" style={styles.button} onPress={() => setPicking(true)} />
            <Button kind="outlined" label="Outside Quotation" style={styles.button} onPress={outside.open} />
          </View>
          {items.map((item, at) => (
            <ItemEditor
              key={at}
              title={item.isFromBOQ ? 'ITEM DESCRIPTION | FROM QUOTATION' : 'ITEM DESCRIPTION |  FROM   OUTSIDE QUOTATION'}
              label="WORK DESCRIPTION"
              units={reportUnits}
              needsQuantity
              item={item}
              onName={(itemName) => edit((before) => changeItem(before, at, { itemName }))}
              onRemove={() => edit((before) => before.toSpliced(at, 1))}
              onLine={(line, key, value) => edit((before) => changeLine(before, at, line, { [key]: value }))}
              onAddLine={() => edit((before) => addLine(before, at, { partName: '', quantity: '', unit: '' }))}
              onRemoveLine={(line) => edit((before) => removeLine(before, at, line))}
            />
          ))}
        </View>
      </FoldingCard>
      {/* Outside the card: folding it unmounts its content, which would lose items that the user has half written. */}
      <FromQuotationModal
        visible={picking}
        projectId={projectId}
        onClose={() => setPicking(false)}
        onItem={(item) => edit((before) => [...before, item])}
        onLoading={onLoading}
      />
      <OutsideItemsSheet
        control={outside}
        itemTitle="From Outside Quotation"
        label="WORK DESCRIPTION"
        units={reportUnits}
        blankItem={blankReportItem}
        blankLine={blankReportLine}
        onAdd={(written) => edit((before) => [...before, ...written])}
      />
    </>
  );
}

const Choice = ({ value, icon }: { value: string; icon: IconName }) => (
  <>
    <Text numberOfLines={1} style={[type.body, styles.fill]}>
      {value}
    </Text>
    <Icon name={icon} size={20} />
  </>
);

const styles = StyleSheet.create({
  content: { gap: space.m, padding: space.m, paddingTop: 0 },
  row: { flexDirection: 'row', gap: space.s },
  fill: { flex: 1, minWidth: 0 },
  labelled: { ...fillRow(), gap: space.xs },
  choice: { flexDirection: 'row', alignItems: 'center' },
  button: { flex: 1, paddingHorizontal: space.xs },
});
