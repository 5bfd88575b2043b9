import { randomUUID } from 'expo-crypto';
import { type Dispatch, type SetStateAction, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { alertLater, notStored } from '@/components/feedback/snackbar';
import { CustomMaterialInput } from '@/components/fields/CustomMaterialInput';
import { FormScroll } from '@/components/fields/FormScroll';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import type { FolderDraft } from '@/domain/files/requests';
import { useCloseStored } from '@/navigation/useMoveOn';
import { useAction } from '@/services/loading';
import type { RequestResult } from '@/services/requests';
import { space } from '@/theme';

type Props = {
  control: SheetControl;
  /** Whether the user can add more folders to the first. */
  several?: boolean;
  create: (drafts: FolderDraft[], saveId: string) => Promise<RequestResult<unknown>>;
  onCreated: () => void;
};

const empty: FolderDraft = { folderName: '', description: '' };

const blank = () => ({ saveId: randomUUID(), drafts: [empty] });
type Typed = ReturnType<typeof blank>;

/** Asks for new folders. Keeps what the user typed until they are created, even while the sheet is closed. */
export function CreateFolders(props: Props) {
  const [typed, setTyped] = useState(blank);
  return (
    <Sheet control={props.control} title="Create Folder">
      <Fields {...props} typed={typed} setTyped={setTyped} />
    </Sheet>
  );
}

type FieldsProps = Props & { typed: Typed; setTyped: Dispatch<SetStateAction<Typed>> };

function Fields({ control, several = false, create, onCreated, typed, setTyped }: FieldsProps) {
  const { saveId, drafts } = typed;
  const setDrafts = (next: FolderDraft[]) => setTyped({ saveId, drafts: next });
  const closeStored = useCloseStored();
  const change = (at: number, part: Partial<FolderDraft>) =>
    setDrafts(drafts.map((draft, index) => (index === at ? { ...draft, ...part } : draft)));
  const [send, sending] = useAction(async () => {
    const named = drafts.filter(({ folderName }) => folderName !== '');
    if (named.length === 0) return void alertLater(300, 'Folder Name required!', 'error');
    const { error } = await create(named, saveId);
    if (error) return notStored('Folders not created : ', error, undefined, 'The folder is gone');
    setTyped(blank);
    closeStored(() => control.close());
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
                spoken={`Remove folder ${at + 1}`}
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
