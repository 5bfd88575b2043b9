import { type RouteProp, useRoute } from '@react-navigation/native';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSharedWith } from '@/components/files/useSharedWith';
import { Picture } from '@/components/Picture';
import { Screen } from '@/components/Screen';
import type { StaffRoutes } from '@/navigation/routes';
import { formatDate } from '@/services/dates';
import { colors, space, type } from '@/theme';

/** Shows a file's type, size and dates, and who can see it. */
export function FileDetails() {
  const { fileObj } = useRoute<RouteProp<StaffRoutes, 'File_Details'>>().params;
  const rows = [
    ['Upload Date', formatDate(fileObj.createdDateTime, 'DD MMM, YYYY')],
    ['File Type', fileObj.fileType],
    ['Shared With', useSharedWith(fileObj)],
    ['Last Modified on', formatDate(fileObj.updateTime, 'DD MMM, YYYY')],
    ['File Size', fileObj.fileSize],
    ['Space Name', fileObj.spaceName],
  ];
  return (
    <Screen title="File Details">
      <View style={styles.preview}>
        {fileObj.fileType.includes('image') && <Picture uri={fileObj.fileLink} label={fileObj.fileName} style={StyleSheet.absoluteFill} />}
        <Text numberOfLines={2} style={styles.name}>
          {fileObj.fileName}
        </Text>
      </View>
      <ScrollView contentContainerStyle={styles.rows}>
        {rows.map(([heading, value]) => (
          <View key={heading} style={styles.row}>
            <Text style={type.small}>{heading}</Text>
            <Text style={type.body}>{value || '-'}</Text>
          </View>
        ))}
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  preview: { height: 171, justifyContent: 'flex-end', backgroundColor: colors.quiet },
  name: { ...type.label, paddingHorizontal: space.l, paddingVertical: space.s, color: colors.white, backgroundColor: 'rgba(0,0,0,0.6)' },
  rows: { gap: space.l, padding: space.l },
  row: { gap: 2 },
});
