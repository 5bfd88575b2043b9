import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { alertLater, notStored } from '@/components/feedback/snackbar';
import { CustomMaterialInput } from '@/components/fields/CustomMaterialInput';
import { FormScroll } from '@/components/fields/FormScroll';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import type { FolderDraft } from '@/domain/files/requests';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useAction } from '@/services/loading';
import type { RequestResult } from '@/services/requests';
import { useSaveId } from '@/services/saveId';
import { space } from '@/theme';

type Props = {
  control: SheetControl;
  /** More folders can be added to the first. */
  several?: boolean;
  create: (drafts: FolderDraft[], saveId: string) => Promise<RequestResult<unknown>>;
  onCreated: () => void;
};

/** Asks for new folders. What was typed stays until they are made. */
export const CreateFolders = (props: Props) => (
  <Sheet control={props.control} title="Create Folder">
    <Fields {...props} />
  </Sheet>
);

const empty: FolderDraft = { folderName: '', description: '' };

function Fields({ control, several = false, create, onCreated }: Props) {
  const [drafts, setDrafts] = useState([empty]);
  const saveId = useSaveId();
  const moveOn = useMoveOn();
  const change = (at: number, part: Partial<FolderDraft>) =>
    setDrafts(drafts.map((draft, index) => (index === at ? { ...draft, ...part } : draft)));
  const [send, sending] = useAction(async () => {
    const named = drafts.filter(({ folderName }) => folderName !== '');
    if (named.length === 0) return void alertLater(300, 'Folder Name required!', 'error');
    const { error } = await create(named, saveId);
    if (error) return notStored('Folders not created : ', error);
    moveOn(() => control.close());
    onCreated();
  });
  return (
    <>
      <FormScroll entries={drafts.length} contentStyle={styles.fields}>
        {drafts.map(({ folderName, description }, at) => (
          <View key={at} style={styles.draft}>
            <CustomMaterialInput
              label="Folder Name"
              placeholder="Folder Name"
              required
              maxLength={24}
              value={folderName}
              setValue={(text) => change(at, { folderName: text })}
            />
            <CustomMaterialInput
              label="Description"
              placeholder="Give a folder description"
              multiline
              height={72}
              maxLength={50}
              value={description}
              setValue={(text) => change(at, { description: text })}
            />
            {drafts.length > 1 && (
              <Button
                kind="text"
                icon="close"
                label="Remove"
                style={styles.chip}
                onPress={() => setDrafts(drafts.filter((_, index) => index !== at))}
              />
            )}
          </View>
        ))}
        {several && (
          <Button kind="text" icon="plus" label="Add More" style={styles.chip} onPress={() => setDrafts([...drafts, empty])} />
        )}
      </FormScroll>
      <Button label="Create" busy={sending} style={styles.create} onPress={() => void send()} />
    </>
  );
}

const styles = StyleSheet.create({
  fields: { gap: space.l },
  draft: { gap: space.l },
  chip: { alignSelf: 'flex-start', paddingHorizontal: space.xs },
  create: { margin: space.l, marginTop: space.s },
});
