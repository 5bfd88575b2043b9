import { type RouteProp, useRoute } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { FilePage, FileViewer } from '@/components/attachments/FileViewer';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { Screen } from '@/components/Screen';
import { fileIconOf, kindOf } from '@/domain/files/kinds';
import type { FilesRoutes } from '@/navigation/routes';
import { formatDate } from '@/services/dates';
import { useLookup } from '@/services/loading';
import { getUserNameById } from '@/services/userLookup';
import { colors, radius, space, type } from '@/theme';
import { Coins } from './components/CoinIcon';
import { IssueStatus, PriorityFlag } from './components/issueMarks';

/** Shows a site issue with its pictures, and the file from which the site differs. */
export function SiteIssueSpecific() {
  const { item } = useRoute<RouteProp<FilesRoutes, 'Site Issue Specific'>>().params;
  const { issueName, createdAt, userId, issueType, assignedTo, dueDate, notifyTo, location, description, images = [], refrenceFile } = item;
  const creator = useLookup(userId, getUserNameById)?.name ?? '';
  const assignee = useLookup(assignedTo?.[0], getUserNameById)?.name ?? '';
  const [opened, setOpened] = useState<string>();
  return (
    <Screen title={issueName} right={<View style={styles.status}><IssueStatus status={item.status} /></View>} color={colors.surface}>
      <ScrollView contentContainerStyle={styles.page}>
        <Text style={type.heading}>Details</Text>
        <View style={styles.card}>
          <Row label="Created on">{createdAt ? formatDate(createdAt, 'DD MMM YY') : '-'}</Row>
          <Row label="Created by">{creator}</Row>
          <Row label="Priority">
            <PriorityFlag issueType={issueType} />
          </Row>
        </View>
        <View style={styles.card}>
          <Row label="Assigned to">{assignee}</Row>
          <Row label="Due Date">{formatDate(dueDate, 'DD MMM YY')}</Row>
          <Row label="Notified">
            <Coins ids={notifyTo} />
          </Row>
          <Row label="Location">{location}</Row>
        </View>
        <View style={styles.card}>
          <Text style={styles.label}>Description</Text>
          <Text style={type.body}>{description}</Text>
        </View>
        <Text style={type.heading}>{`Attachments (${images.length})`}</Text>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.strip} contentContainerStyle={styles.pictures}>
          {images.map((link, at) => (
            <Pressable
              key={`${at} ${link}`}
              accessibilityRole="button"
              accessibilityLabel={`Attachment ${at + 1}`}
              onPress={() => setOpened(link)}
            >
              {kindOf(link) === 'picture' ? (
                <Picture uri={link} style={styles.picture} />
              ) : (
                <View style={[styles.picture, styles.sign]}>
                  <Icon name={fileIconOf(link)} size={56} color={colors.outline} />
                </View>
              )}
            </Pressable>
          ))}
        </ScrollView>
        {Boolean(refrenceFile) && (
          <>
            <View style={styles.row}>
              <Text style={type.heading}>Reference File</Text>
              <IconButton icon="arrow-expand" label="Enlarge the reference file" onPress={() => setOpened(refrenceFile)} />
            </View>
            <View style={styles.reference}>
              <FilePage link={refrenceFile} />
            </View>
          </>
        )}
      </ScrollView>
      <FileViewer link={opened} onClose={() => setOpened(undefined)} />
    </Screen>
  );
}

const Row = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.row}>
    <Text style={styles.label}>{label}</Text>
    {typeof children === 'string' ? <Text style={styles.value}>{children}</Text> : children}
  </View>
);

const styles = StyleSheet.create({
  page: { gap: space.m, padding: space.l, paddingBottom: space.xxl },
  status: { paddingHorizontal: space.m },
  card: { gap: space.m, padding: space.l, borderRadius: radius.card, backgroundColor: colors.white },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.l, minHeight: 24 },
  label: { ...type.body, color: colors.textFaint },
  value: { ...type.body, flexShrink: 1, minWidth: 0, textAlign: 'right' },
  strip: { flexGrow: 0 },
  pictures: { gap: space.m },
  picture: { width: 216, height: 160, borderRadius: radius.card },
  sign: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.quiet },
  reference: { height: 200, overflow: 'hidden', borderRadius: radius.card, backgroundColor: colors.white },
});
