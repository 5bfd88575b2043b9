import { type ComponentRef, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { WaitsFor } from '@/components/buttons/WaitsFor';
import { alertLater } from '@/components/feedback/snackbar';
import { BottomBar } from '@/components/feedback/BottomBar';
import { Checkbox } from '@/components/fields/Checkbox';
import { FormScroll } from '@/components/fields/FormScroll';
import { Needed } from '@/components/fields/Needed';
import { DateField } from '@/components/fields/PickerFields';
import { TextField } from '@/components/fields/TextField';
import { useSheet } from '@/components/overlay/Sheet';
import { askBefore } from '@/components/overlay/systemDialog';
import { Screen } from '@/components/Screen';
import { createMomTemplate, getMomTemplates } from '@/domain/minutes/requests';
import type { MomPointTemplate } from '@/domain/minutes/types';
import { dateText } from '@/domain/minutes/writing';
import { lazyScreen } from '@/navigation/lazyScreen';
import { listOf, useLoaded } from '@/services/loading';
import { asSentence } from '@/services/names';
import { useSaveId } from '@/services/saveId';
import { useLater } from '@/services/timing';
import { colors, space } from '@/theme';
import { ImportTemplateSheet } from './components/ImportTemplateSheet';
import { MinutesAttachments } from './components/MinutesAttachments';
import type { PointsControl, PointsProps } from './components/PointsEditor';
import { PreviousAgenda } from './components/PreviousAgenda';
import { ProjectField } from './components/ProjectField';
import { ShareWithField } from './components/ShareWithField';
import type { EditorProps, ProjectPicking } from './editor';

const PointsEditor = lazyScreen<PointsProps>(() => import('./components/PointsEditor').then((m) => m.PointsEditor));

type Props = EditorProps &
  ProjectPicking & {
    isCreatingMom: boolean;
    isUploading: boolean;
    isStored: boolean;
    onSaveMom: () => void;
    onSaveDraft: () => void;
    onBack: () => void;
  };

const LONGEST = 30;

/** The editor for the minutes of a past meeting. */
export function CreateMinutesOfMeeting(props: Props) {
  const { momDetails, set, cameFrom, form, missing, isCreatingMom, isUploading, isStored, onSaveMom, onSaveDraft, onBack } = props;
  const later = useLater();
  const sheet = useSheet();
  const templateId = useSaveId();
  const storedTemplate = useRef('');
  const typingIn = useRef<ComponentRef<typeof View>>(null);
  const editor = useRef<PointsControl>(null);
  const templates = useLoaded('templates', getMomTemplates, listOf<MomPointTemplate>);
  const [suggesting, setSuggesting] = useState(false);
  const [isTemplate, setTemplate] = useState(false);
  const [templateName, setTemplateName] = useState('');
  const [asDraft, setAsDraft] = useState(false);

  const { date, location, title, points } = momDetails;

  const saveDraft = () => {
    setAsDraft(true);
    onSaveDraft();
  };
  const storeTemplate = async () => {
    // If only the minutes failed, a second try must not send the template again: a firm's own services would store it twice.
    const sent = `${templateName} ${points}`;
    if (storedTemplate.current === sent) return;
    const { error } = await createMomTemplate(templateName, points, templateId);
    if (!error) storedTemplate.current = sent;
  };
  const submit = () => {
    if (isTemplate && templateName === '') return alertLater(300, 'Please enter template name !', 'error');
    setAsDraft(false);
    onSaveMom();
    if (isTemplate && location && title && points) void storeTemplate();
  };
  const importPoints = ({ desc }: MomPointTemplate) => {
    const take = () => {
      set({ points: desc });
      editor.current?.setText(desc);
      later(300, sheet.close);
    };
    if (points === '') take();
    else askBefore({ title: 'Replace the points?', text: 'What is written there now will be lost.' }, 'Replace', take);
  };

  return (
    <Screen
      title="Create MOM"
      onBack={onBack}
      right={<Button kind="text" label="Import" disabled={isCreatingMom} onPress={() => later(300, sheet.open)} />}
    >
      <FormScroll form={form} listOpen={suggesting} focusedEditor={typingIn}>
        {cameFrom === 'Footer' && <ProjectField {...props} />}
        <DateField label="Date" value={date} max="today" onPick={(day) => set({ date: dateText(day) })} />
        <TextField label="Location" value={location} missing={missing.location} onChangeText={(place) => set({ location: place })} />
        <ShareWithField {...props} onSuggesting={setSuggesting} />
        <TextField
          label="Title"
          maxLength={LONGEST}
          value={title}
          missing={missing.title}
          onChangeText={(text) => set({ title: asSentence(text) })}
        />
        <MinutesAttachments {...props} />
        <Needed label="Points" missing={missing.points} style={styles.points}>
          <PointsEditor
            ref={editor}
            points={points}
            onChange={(html) => set({ points: html })}
            onTyping={(place) => {
              typingIn.current = place;
            }}
          />
        </Needed>
        <PreviousAgenda {...props} />
        {cameFrom !== 'DraftMom' && (
          <Checkbox label="Save as template" checked={isTemplate} onPress={() => setTemplate(!isTemplate)} />
        )}
        {isTemplate && (
          <TextField
            label="Template Name"
            placeholder="Enter Template Name"
            maxLength={LONGEST}
            autoCapitalize="sentences"
            value={templateName}
            onChangeText={setTemplateName}
          />
        )}
      </FormScroll>
      <BottomBar style={styles.foot}>
        {isUploading && <WaitsFor uploading />}
        <View style={styles.buttons}>
          <Button
            kind="outlined"
            label="Save as Draft"
            busy={isCreatingMom && asDraft}
            disabled={isStored || isUploading || (isCreatingMom && !asDraft)}
            style={styles.button}
            onPress={saveDraft}
          />
          <Button
            label="Submit"
            busy={isCreatingMom && !asDraft}
            disabled={isStored || isUploading || (isCreatingMom && asDraft)}
            style={styles.button}
            onPress={submit}
          />
        </View>
      </BottomBar>
      <ImportTemplateSheet control={sheet} templates={templates} onImport={importPoints} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  // Reserves the space of the editor while it loads, so that the fields below don't move.
  points: { minHeight: 176 },
  foot: { gap: space.s, paddingHorizontal: space.l, paddingVertical: space.m, borderTopWidth: 1, borderColor: colors.line },
  buttons: { flexDirection: 'row', gap: space.m },
  button: { flex: 1 },
});
