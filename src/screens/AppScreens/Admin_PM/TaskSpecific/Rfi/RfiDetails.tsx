import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { AttachmentsComp } from '@/components/attachments/AttachmentsComp';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { PersonBadge } from '@/components/PersonBadge';
import { scaledLines } from '@/components/textScale';
import { getMemberProfiles, type MemberProfile } from '@/domain/projects/requests';
import type { RfiRecord } from '@/domain/rfi/types';
import { formatDate } from '@/services/dates';
import { listInData, useLoaded } from '@/services/loading';
import { capitalised, initialsOf } from '@/services/names';
import { card, colors, personColors, space, touch, type } from '@/theme';
import { FactGrid } from '../components/FactGrid';
import { Fact } from '../components/facts';
import { Section } from '../components/ItemCards';

const natures: Record<number, string> = {
  1: 'Missing Information',
  2: 'Additional Information',
  3: 'Uncoordinated Drawings',
  4: 'Clarifications',
};

const day = (date?: string) => formatDate(date, 'MMMM DD,YY');

export function RfiDetails({ rfi }: { rfi: RfiRecord }) {
  const { rfiAttachments = [], notifyTo = [], reply: [answer] = [], plannedDate, plannedEndDate } = rfi;
  return (
    <>
      <FactGrid
        facts={[
          ['RFI No.', rfi.RFINO],
          ['Nature of Info', natures[rfi.natureOfInfo ?? 0]],
        ]}
      />
      {rfiAttachments.length > 0 && (
        <View style={styles.block}>
          <Text style={type.small}>ATTACHMENT</Text>
          <AttachmentsComp attachments={rfiAttachments} />
        </View>
      )}
      <Fact caption="Query" text={rfi.details || '-'} lines={0} />
      {answer && (
        <View style={styles.answer}>
          <Text style={type.label}>Response</Text>
          {answer.attachedFiles.length > 0 && <AttachmentsComp attachments={answer.attachedFiles} />}
          {answer.text !== '' && <Text style={type.body}>{answer.text}</Text>}
        </View>
      )}
      <Section title="Task Info">
        <FactGrid
          facts={[
            ['PROJECT', capitalised(rfi.projectName ?? '')],
            ['STATUS', rfi.status === 2 ? 'Completed' : 'In-Progress'],
            ['ASSIGNED BY', capitalised(rfi.assignedByName ?? '')],
            ['ASSIGNED TO', capitalised(rfi.assignedToName ?? '')],
            ['START DATE', day(rfi.startDate)],
            ['DUE DATE', day(rfi.dueDate)],
            ['COST IMPACT', rfi.isCostImpact ? 'Yes' : 'No'],
            ['TIME IMPACT', rfi.isTimeImpact ? 'Yes' : 'No'],
            ['SPENT', day(plannedEndDate ?? rfi.subTaskEndDate)],
            ['ALLOCATED', plannedDate ? formatDate(plannedDate, 'MMMM DD, hh:mm A') : day(rfi.subTaskStartData)],
          ]}
        />
      </Section>
      {notifyTo.length > 0 && <Watchers ids={notifyTo} />}
    </>
  );
}

const SHOWN = 4;

function Watchers({ ids }: { ids: string[] }) {
  const sheet = useSheet();
  const { data = [] } = useLoaded(
    ids.join(),
    () => getMemberProfiles(ids),
    listInData<MemberProfile>,
  );
  if (data.length === 0) return null;
  return (
    <>
      <Pressable accessibilityRole="button" accessibilityLabel={`Watchers, ${data.length}`} style={styles.watchers} onPress={sheet.open}>
        <Text style={type.small}>WATCHERS</Text>
        <View style={styles.row}>
          {data.slice(0, SHOWN).map(({ _id, fullName }, at) => (
            <View key={_id} style={{ left: -7 * at }}>
              <Circle at={at} name={fullName} />
            </View>
          ))}
          {data.length > SHOWN && <Text style={styles.more}>{`+${data.length - SHOWN}`}</Text>}
        </View>
      </Pressable>
      <Sheet control={sheet} height={500} title="Watchers">
        <ScrollView contentContainerStyle={styles.list}>
          {data.map(({ _id, fullName }, at) => (
            <View key={_id} style={styles.person}>
              <Circle at={at} name={fullName} />
              <Text numberOfLines={scaledLines(1)} style={styles.name}>
                {fullName}
              </Text>
            </View>
          ))}
        </ScrollView>
      </Sheet>
    </>
  );
}

const Circle = ({ at, name }: { at: number; name: string }) => (
  <PersonBadge size={36} letters={initialsOf(name)} color={personColors[at % personColors.length]} />
);

const styles = StyleSheet.create({
  block: { gap: space.xs },
  answer: { gap: space.s, padding: space.m, ...card, backgroundColor: colors.surface },
  watchers: { gap: space.xs, minHeight: touch },
  row: { flexDirection: 'row', alignItems: 'center' },
  more: { ...type.label, marginLeft: -7 * (SHOWN - 1) + space.s },
  list: { gap: space.m, padding: space.l },
  person: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  name: { ...type.body, flex: 1 },
});
