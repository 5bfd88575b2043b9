import { useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { FileViewer } from '@/components/attachments/FileViewer';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon } from '@/components/Icon';
import { ChecklistDetailRow } from '@/components/tasks/AnswerMark';
import { FactGrid } from '@/components/tasks/FactGrid';
import { Fact } from '@/components/tasks/facts';
import { isPdf, nameInLink } from '@/domain/files/pictures';
import { statusOf } from '@/domain/tasks/labels';
import { nameOf, percentOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { formatDate } from '@/services/dates';
import { useLatest } from '@/services/loading';
import { getUserNameById } from '@/services/userLookup';
import { colors, radius, space, touch, type } from '@/theme';

/** What has to be done before a timesheet's task; folded until somebody wants more of it. */
export function PredecessorCard({ preData }: { preData: TaskRecord }) {
  const { assignedTo = '', notes = [], fileLink = [], checkList = [] } = preData;
  const [name, setName] = useState('');
  const [open, setOpen] = useState(false);
  const [file, setFile] = useState<string>();
  const ask = useLatest();
  useEffect(() => {
    const current = ask();
    void getUserNameById(assignedTo).then((found) => current() && setName(found.name));
  }, [assignedTo]);
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <View style={styles.name}>
          <Fact caption="Task Name" text={nameOf(preData)} lines={open ? 0 : 1} />
        </View>
        <IconButton
          icon={open ? 'chevron-up' : 'chevron-down'}
          label={`${open ? 'Less' : 'More'} about ${nameOf(preData)}`}
          onPress={() => setOpen(!open)}
        />
      </View>
      <FactGrid
        facts={[
          ['Status', statusOf(preData.status).label],
          ['Progress', `${percentOf(preData)}%`],
          ['Assigned To', name],
          ['Due Date', formatDate(preData.endDate, 'MMMM DD, YY')],
        ]}
      />
      {open && (
        <>
          {notes.length > 0 && <Fact caption="Task Note" text={notes[0].text} lines={0} />}
          {fileLink.length > 0 && (
            <View>
              <Text style={type.small}>Attachment</Text>
              {fileLink.map(({ link }, at) => (
                <Pressable key={at} accessibilityRole="button" style={styles.file} onPress={() => setFile(link)}>
                  <Icon name={isPdf(link) ? 'file-pdf-box' : 'image-outline'} size={20} color={colors.primary} />
                  <Text numberOfLines={1} style={styles.link}>
                    {nameInLink(link)}
                  </Text>
                </Pressable>
              ))}
            </View>
          )}
          {checkList.length > 0 && (
            <View style={styles.checklist}>
              <Text style={type.small}>Checklist</Text>
              <ScrollView nestedScrollEnabled>
                {checkList.map((item, at) => (
                  <ChecklistDetailRow key={item._id ?? at} item={item} />
                ))}
              </ScrollView>
            </View>
          )}
        </>
      )}
      <FileViewer link={file} onClose={() => setFile(undefined)} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.s, padding: space.m, borderRadius: radius.card, backgroundColor: colors.surface },
  head: { flexDirection: 'row', alignItems: 'flex-start' },
  name: { flex: 1 },
  file: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: touch },
  link: { ...type.body, flex: 1 },
  checklist: { maxHeight: 200 },
});
