import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Icon } from '@/components/Icon';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { Picture } from '@/components/Picture';
import { useCloseStored } from '@/navigation/useMoveOn';
import type { PickedFile } from '@/platform/pickedFile';
import { useAction } from '@/services/loading';
import { colors, radius, space, type } from '@/theme';

type Props = {
  control: SheetControl;
  picked: PickedFile | undefined;
  /** Returns whether the version was stored. If it wasn't, the sheet stays open. */
  upload: () => Promise<boolean>;
};

/** Shows the picked file before it replaces the current version. */
export const NewVersionSheet = (props: Props) => (
  <Sheet control={props.control} title="Upload New Version">
    <Content {...props} />
  </Sheet>
);

function Content({ control, picked, upload }: Props) {
  const closeStored = useCloseStored();
  const [update, running] = useAction(async () => {
    if (await upload()) closeStored(() => control.close());
  });
  const fileType = picked?.type ?? '';
  const isPdf = fileType.includes('pdf');
  return (
    <View style={styles.content}>
      <Text style={type.label}>Selected File</Text>
      <View style={styles.file}>
        {fileType.includes('jpeg') ? (
          <Picture uri={picked?.uri} style={styles.picture} />
        ) : (
          <Icon name={isPdf ? 'file-pdf-box' : 'image'} size={48} color={isPdf ? '#43A6DD' : '#26AD74'} />
        )}
        <Text numberOfLines={2} style={styles.name}>
          {picked?.name}
        </Text>
      </View>
      <View style={styles.buttons}>
        <Button kind="outlined" label="Cancel" disabled={running} style={styles.button} onPress={() => control.close()} />
        <Button label="Update" busy={running} style={styles.button} onPress={() => void update()} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: space.m, padding: space.l, paddingTop: 0 },
  file: { flexDirection: 'row', alignItems: 'center', gap: space.m, padding: space.m, borderRadius: radius.card, backgroundColor: colors.surface },
  picture: { width: 48, height: 48, borderRadius: radius.card },
  name: { ...type.body, flex: 1 },
  buttons: { flexDirection: 'row', gap: space.m, paddingTop: space.s },
  button: { flex: 1 },
});
