import { FormScroll } from '@/components/fields/FormScroll';
import { TextField } from '@/components/fields/TextField';
import { asSentence } from '@/services/names';
import { ProjectField } from './components/ProjectField';
import type { EditorProps, ProjectPicking } from './editor';

export function CreateNotes({ momDetails, set, cameFrom, form, missing, ...picking }: EditorProps & ProjectPicking) {
  return (
    <FormScroll form={form}>
      {cameFrom === 'Footer' && <ProjectField {...picking} momDetails={momDetails} />}
      <TextField label="Title" value={momDetails.title} missing={missing.title} onChangeText={(title) => set({ title: asSentence(title) })} />
      <TextField
        label="Notes"
        multiline
        value={momDetails.points}
        missing={missing.points}
        height={240}
        onChangeText={(points) => set({ points })}
      />
    </FormScroll>
  );
}
