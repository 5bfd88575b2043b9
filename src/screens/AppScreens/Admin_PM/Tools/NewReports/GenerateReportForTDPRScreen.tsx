import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { useSheet } from '@/components/overlay/Sheet';
import { CountsCard } from '@/components/reports/CountsCard';
import { StepFoot } from '@/components/reports/StepFoot';
import { Screen } from '@/components/Screen';
import { colors, radius, shadow, space, type } from '@/theme';
import { EditRemarksRbsheet } from './components/EditRemarksRbsheet';
import { Fold, PictureRow, Resolved } from './components/parts';
import { noCounts, teamReport } from './sample';

const { title, total, remark, project, member, task } = teamReport;

/** Shows a team's daily report with sample data. */
export function GenerateReportForTDPRScreen() {
  const [open, setOpen] = useState(false);
  const edit = useSheet();
  return (
    <Screen title={title} color={colors.surface}>
      <ScrollView contentContainerStyle={styles.content}>
        <CountsCard about={`Total Tasks : ${total}`} rows={noCounts} />
        <View style={styles.card}>
          <Fold open={open} onPress={() => setOpen(!open)}>
            <Text style={styles.name}>Added Remarks</Text>
          </Fold>
          {open && (
            <>
              <Button kind="outlined" icon="pencil-outline" label="Edit" style={styles.edit} onPress={edit.open} />
              <ScrollView nestedScrollEnabled style={styles.remark}>
                <Text style={type.body}>{remark}</Text>
              </ScrollView>
              <Text style={type.label}>Attachments (4)</Text>
            </>
          )}
        </View>
        <ProjectCardOfTDPR />
      </ScrollView>
      <StepFoot
        back={{ label: 'Download', icon: 'tray-arrow-down', onPress: () => {} }}
        next={{ label: 'Go to reports', onPress: () => {} }}
      />
      <EditRemarksRbsheet editRemarksRbsheetRef={edit} />
    </Screen>
  );
}

const TASKS = 3;

function ProjectCardOfTDPR() {
  const [open, setOpen] = useState(false);
  return (
    <View style={styles.card}>
      <Fold open={open} onPress={() => setOpen(!open)}>
        <Text style={styles.name}>{project}</Text>
      </Fold>
      {open && (
        <>
          <Text style={type.label}>{member}</Text>
          {Array.from({ length: TASKS }, (_, at) => (
            <View key={at} style={styles.task}>
              <View style={styles.row}>
                <Text style={styles.name}>{task.name}</Text>
                <Text style={type.small}>{task.days}</Text>
              </View>
              <PictureRow />
              <Text style={type.label}>Snag List Response</Text>
              <PictureRow />
              <Resolved />
            </View>
          ))}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // Lets the user scroll the last card up to within reach of a thumb.
  content: { gap: space.m, padding: space.l, paddingBottom: 300 },
  card: { gap: space.s, paddingHorizontal: space.m, paddingVertical: space.s, borderRadius: radius.card, backgroundColor: colors.white, boxShadow: shadow },
  name: { ...type.label, flex: 1, minWidth: 0 },
  // Lies over the heading, left of its icon.
  edit: { position: 'absolute', top: space.s, right: 48, minHeight: 44 },
  remark: { height: 84, padding: space.s, borderWidth: 1, borderColor: colors.line, borderRadius: radius.field },
  task: { gap: space.s, paddingVertical: space.s, borderTopWidth: 1, borderColor: colors.line },
  row: { flexDirection: 'row', gap: space.s },
});
