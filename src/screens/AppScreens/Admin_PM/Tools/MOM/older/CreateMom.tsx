import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { useUploading } from '@/components/attachments/useUploading';
import { Button } from '@/components/buttons/Button';
import { alertLater, notStored } from '@/components/feedback/snackbar';
import { ChoiceField } from '@/components/fields/ChoiceField';
import { FormScroll } from '@/components/fields/FormScroll';
import { DateField } from '@/components/fields/PickerFields';
import { TextField } from '@/components/fields/TextField';
import Dropdown from '@/components/menus/Dropdown';
import { Screen } from '@/components/Screen';
import { itemsOf, newItem, newSection } from '@/domain/minutes/material';
import { createMom, editMom } from '@/domain/minutes/requests';
import type { HeldMaterialItem } from '@/domain/minutes/types';
import { getProjectToEdit } from '@/domain/projects/requests';
import type { StaffRoutes } from '@/navigation/routes';
import { useOwnBack } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { today } from '@/services/days';
import { isValidEmail } from '@/services/inputChecks';
import { useAction, useLookup } from '@/services/loading';
import { useSaveId } from '@/services/saveId';
import { userIdParam } from '@/services/signedInUser';
import { SaveAsDraftDialog } from '../components/SaveDialogs';
import { AddMaterialItems } from './AddMaterialItems';

const templates = [{ name: 'Discussion' }, { name: 'Item Selection' }];
const [discussion, selection] = templates;

const getClientEmail = async (projectId: string) => (await getProjectToEdit(projectId)).data?.projects?.[0]?.clientEmail ?? '';

/** The older form for minutes: either points or chosen materials. */
export function CreateMom() {
  const { projectId, cameFrom, data } = useRoute<RouteProp<StaffRoutes, 'Create_Mom'>>().params;
  const draft = cameFrom === 'DraftMom' ? data : undefined;
  const navigation = useNavigation();
  const moveOn = useMoveOn();
  const saveId = useSaveId();
  const clientEmail = useLookup(projectId, getClientEmail) ?? '';
  const [date, setDate] = useState(() => (draft ? new Date(draft.createdAt) : today()));
  const [template, setTemplate] = useState(draft?.template === selection.name ? selection : discussion);
  const [texts, setTexts] = useState({ location: draft?.location ?? '', title: draft?.title ?? '', points: draft?.points ?? '' });
  const [typedEmails, setTypedEmails] = useState('');
  const [items, setItems] = useState<HeldMaterialItem[]>(() =>
    draft ? draft.items.map((item) => ({ ...newItem(), ...item })) : [newItem()],
  );
  const [isUploading, onUploading] = useUploading();
  const [choosing, setChoosing] = useState(false);
  const [asked, setAsked] = useState(false);

  const set = (change: Partial<typeof texts>) => setTexts((latest) => ({ ...latest, ...change }));
  const goBack = () => moveOn(() => navigation.goBack());
  const [submit, sending] = useAction(async (isDraft: boolean) => {
    const { points, ...same } = texts;
    if (!draft && same.title === '') return alertLater(100, 'MOM Title is Required!!!', 'error');
    const mom = {
      ...userIdParam(),
      ...same,
      date: date.toISOString(),
      isDraft,
      projectId: draft?.projectId ?? projectId,
      template: template.name,
      shareWith: [clientEmail, ...typedEmails.split(/[\s,;]+/)].filter(isValidEmail),
      ...(template === discussion ? { points } : { items: itemsOf([newSection('', items)]) }),
    };
    const { error } = draft ? await editMom(draft._id, mom, saveId) : await createMom(mom, saveId);
    if (error) return notStored('Error while storing minutes : ', error);
    goBack();
  });
  const leave = () => (draft ? goBack() : setAsked(true));
  useOwnBack(leave, !draft);

  return (
    <Screen
      title="Create MOM"
      onBack={leave}
      right={<Button kind="text" label="SAVE" busy={sending} disabled={isUploading} onPress={() => void submit(false)} />}
    >
      <FormScroll>
        <DateField label="Date" value={date} format="DD-MM-YYYY" max="today" onPick={setDate} />
        <ChoiceField label="Type" value={template.name} onPress={() => setChoosing(true)} />
        <TextField label="Location" value={texts.location} onChangeText={(location) => set({ location })} />
        <TextField label="Email" multiline autoCapitalize="none" keyboardType="email-address" value={typedEmails} onChangeText={setTypedEmails} />
        <TextField label="MOM Title" value={texts.title} onChangeText={(title) => set({ title })} />
        {template === discussion ? (
          <TextField label="Points" multiline height={200} value={texts.points} onChangeText={(points) => set({ points })} />
        ) : (
          <AddMaterialItems items={items} setItems={setItems} onUploading={onUploading} />
        )}
      </FormScroll>
      <Dropdown show={choosing} setShow={setChoosing} title="Select Type" arr={templates} label="name" handleSelect={setTemplate} />
      <SaveAsDraftDialog
        visible={asked}
        busy={sending}
        uploading={isUploading}
        onClose={() => setAsked(false)}
        onDiscard={goBack}
        onConfirm={() => void submit(true)}
      />
    </Screen>
  );
}
