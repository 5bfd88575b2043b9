import { type RouteProp, useRoute } from '@react-navigation/native';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSharedWith } from '@/components/files/useSharedWith';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { Screen } from '@/components/Screen';
import { fileIconOf } from '@/domain/files/kinds';
import { isFolder } from '@/domain/files/types';
import type { StaffRoutes } from '@/navigation/routes';
import { formatDate } from '@/services/dates';
import { colors, radius, space, type } from '@/theme';

type Params = RouteProp<Pick<StaffRoutes, 'File_Details_2' | 'Folder_Details'>>;

/** Shows the details of a file or folder. */
function Details() {
  const { item } = useRoute<Params>().params;
  const names = useSharedWith(item);
  const folder = isFolder(item);
  const sign = <Icon name={folder ? 'folder' : fileIconOf(item.fileLink)} size={72} color={colors.outline} />;
  const rows = [
    ['Description', item.description || '-'],
    ['Date Created', formatDate(item.createdAt, 'DD MMM YY')],
    ['File Type', folder ? 'Folder' : item.fileType],
    ['Project Name', item.projectId.name],
    ['Last Updated', formatDate(item.updatedAt, 'DD MMM YY')],
    folder ? ['Folder Size', '-'] : ['File Size', item.fileSize],
    [folder ? 'Shared With' : 'Location', names],
  ];
  return (
    <Screen title="Details" color={colors.surface}>
      <ScrollView contentContainerStyle={styles.page}>
        <View>
          <Text style={type.title}>{folder ? item.folderName : item.fileName}</Text>
          <Text style={styles.soft}>Last Updated: {formatDate(item.updatedAt, 'DD MMM YY, HH:mm')}</Text>
        </View>
        {!folder && item.fileType.includes('image') ? (
          <Picture uri={item.fileLink} label={item.fileName} placeholder={sign} style={styles.preview} />
        ) : (
          <View style={[styles.preview, styles.sign]}>{sign}</View>
        )}
        <View style={styles.rows}>
          {rows.map(([heading, value]) => (
            <View key={heading}>
              <Text style={styles.soft}>{heading}</Text>
              <Text style={type.body}>{value}</Text>
            </View>
          ))}
        </View>
      </ScrollView>
    </Screen>
  );
}

export { Details as FileDetails2, Details as FolderDetails };

const styles = StyleSheet.create({
  page: { gap: space.l, padding: space.l },
  soft: { ...type.small, color: colors.textFaint },
  preview: { height: 200, borderRadius: radius.card },
  sign: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.quiet },
  rows: { gap: space.m, padding: space.l, borderRadius: radius.card, backgroundColor: colors.white },
});
