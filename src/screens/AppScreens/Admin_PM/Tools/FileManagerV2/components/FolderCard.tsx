import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import type { FolderRecord } from '@/domain/files/types';
import { colors, radius } from '@/theme';
import { EntryRow, type RowProps } from './EntryRow';

export const FolderCard = ({ data, ...row }: RowProps & { data: FolderRecord }) => (
  <EntryRow
    {...row}
    name={data.folderName}
    updatedAt={data.updatedAt}
    tile={
      <View style={styles.tile}>
        <Icon name="folder" color={colors.primaryLight} />
      </View>
    }
  />
);

const styles = StyleSheet.create({
  tile: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.card,
    backgroundColor: colors.selected,
  },
});
