import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { CountsCard } from '@/components/reports/CountsCard';
import { StepFoot } from '@/components/reports/StepFoot';
import { Screen } from '@/components/Screen';
import { colors, space, type } from '@/theme';
import { AttachmentsGallery, AttachmentsGallery2 } from './components/AttachmentsGallery';
import { ColumnHeadings, Fact, Framed, ink, PictureRow, Resolved, TaskCard } from './components/parts';
import { dailyReport, type SampleTask } from './sample';
import { useReportNavigation } from './useReportNavigation';

const { title, total, counts, projects, snag, rfi, issues } = dailyReport;

/** Shows a daily report with sample data. */
export function ReportScreen() {
  const navigation = useReportNavigation();
  const goBack = () => navigation.goBack();
  return (
    <Screen title={title} color={colors.surface}>
      <ScrollView contentContainerStyle={styles.content}>
        <CountsCard about={`Total Tasks : ${total}`} rows={counts} />
        <View style={styles.divider} />
        <ColumnHeadings />
        {projects.map(({ name, tasks }) => (
          <View key={name} style={styles.section}>
            <Text accessibilityRole="header" style={styles.project}>
              {name}
            </Text>
            {tasks.map((task) => (
              <Task key={task.name} task={task} />
            ))}
          </View>
        ))}
        <TaskCard title={snag.name} aside={<Text style={type.small}>{snag.days}</Text>}>
          <PictureRow>{snag.issue}</PictureRow>
          <Text style={type.label}>Snag List Response</Text>
          <PictureRow>{snag.response}</PictureRow>
          <Resolved />
        </TaskCard>
        <TaskCard title={<Text style={type.heading}>{rfi.title}</Text>} aside={<Text style={type.small}>{rfi.days}</Text>}>
          <Fact caption="Nature of info : " value={rfi.nature} />
          <Framed caption="Query">{rfi.query}</Framed>
          <AttachmentsGallery data={rfi.pictures} />
          <Framed caption="Response">{rfi.response}</Framed>
          <AttachmentsGallery data={rfi.pictures} />
        </TaskCard>
        <Text accessibilityRole="header" style={type.heading}>
          Issues for upcoming tasks
        </Text>
        {issues.map(({ name, kind, days, about, text }) => (
          <TaskCard
            key={name}
            title={
              <>
                {name}
                {kind && <Text style={type.small}>{`\n${kind}`}</Text>}
              </>
            }
            aside={
              <>
                <Text style={type.small}>{days}</Text>
                <Text style={type.small}>{about}</Text>
              </>
            }
          >
            <Framed>{text}</Framed>
          </TaskCard>
        ))}
      </ScrollView>
      <StepFoot
        back={{ label: 'Download', icon: 'tray-arrow-down', onPress: () => {} }}
        next={{ label: 'Go to reports', onPress: goBack }}
      />
    </Screen>
  );
}

const Task = ({ task: { name, days, kind, progress, change, measured, pictures } }: { task: SampleTask }) => (
  <TaskCard title={name} aside={<Text style={type.small}>{days}</Text>}>
    <View style={styles.row}>
      <Text style={type.body}>{kind}</Text>
      <Done text={progress} change={change} />
    </View>
    {measured && (
      <View style={styles.row}>
        <View>
          <Text style={type.small}>{measured.caption}</Text>
          <Text style={type.label}>{measured.total}</Text>
        </View>
        <Done text={measured.done} change={measured.change} />
      </View>
    )}
    {pictures && <AttachmentsGallery2 label="Today’s Picture" data={pictures} />}
  </TaskCard>
);

const Done = ({ text, change }: { text: string; change: string }) => (
  <Text style={ink.progress}>
    {`${text} `}
    <Text style={ink.change}>{change}</Text>
  </Text>
);

const styles = StyleSheet.create({
  content: { gap: space.m, padding: space.l },
  divider: { height: 1, backgroundColor: colors.line },
  section: { gap: space.m },
  project: { ...type.label, color: colors.grey, textTransform: 'uppercase' },
  row: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between', gap: space.m },
});
