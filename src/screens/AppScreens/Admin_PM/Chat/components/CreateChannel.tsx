/*
 * Collects a name, a description and at least one member for a new channel, then requests its
 * creation. The outer component owns the draft and hands it to the form inside the sheet, where
 * each edit replaces it with a changed copy. Creating sends the draft's values with the signed-in
 * user added as a member. Only after success is the draft emptied, the notice sent and the sheet
 * closed, with the new channel passed to the caller.
 */
import { randomUUID } from 'expo-crypto';
import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormFoot } from '@/components/buttons/FormFoot';
import { notStored } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { Needed } from '@/components/fields/Needed';
import { TextField } from '@/components/fields/TextField';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { notifyChannelCreated } from '@/domain/chat/notices';
import { createRoom } from '@/domain/chat/requests';
import type { Channel, ChatProject } from '@/domain/chat/types';
import { useCloseStored } from '@/navigation/useMoveOn';
import { useAction } from '@/services/loading';
import { userIdParam } from '@/services/signedInUser';
import { type } from '@/theme';
import { type ChannelCandidate, useCandidates } from './candidates';
import { TeamMembersList } from './TeamMembersList';

type Draft = { saveId: string; channelName: string; channelDescription: string; selectedMembers: ChannelCandidate[] };
/**
 * A function rather than a constant, so that each new draft gets a saveId of its own.
 */
const noDraft = (): Draft => ({ saveId: randomUUID(), channelName: '', channelDescription: '', selectedMembers: [] });

type Props = {
  createChannelRef: SheetControl;
  project: ChatProject;
  /** Called once the channel is created and the sheet is closing. */
  onCreated: (channel: Omit<Channel, 'members'>) => void;
};

/** Keeps what the user entered, even while the sheet is closed, until the channel is created. */
export function CreateChannel({ createChannelRef: control, ...props }: Props) {
  // noDraft is passed uncalled, so React runs it only for the initial state; calling it here would
  // make a UUID on each render just to drop it.
  const [draft, setDraft] = useState(noDraft);
  const { height } = useWindowDimensions();
  return (
    <Sheet control={control} handle={false} closesOutside={false} height={height * 0.8} title="Create Channel" style={styles.sheet}>
      <Form {...props} control={control} draft={draft} setDraft={setDraft} />
    </Sheet>
  );
}

/**
 * setDraft takes a finished draft, not an updater function, so an edit has to spread the current
 * draft or it would lose saveId and the other fields.
 */
type FormProps = Omit<Props, 'createChannelRef'> & { control: SheetControl; draft: Draft; setDraft: (draft: Draft) => void };

function Form({ control, project, onCreated, draft, setDraft }: FormProps) {
  const { saveId, channelName, channelDescription, selectedMembers } = draft;
  const { team, candidates } = useCandidates(project);
  const form = useForm();
  const closeStored = useCloseStored();
  const isComplete = channelName !== '' && channelDescription !== '' && selectedMembers.length > 0;

  const [create, creating] = useAction(async () => {
    const { userId } = userIdParam();
    // The signed-in user goes first in members. TeamMembersList does not offer that user for
    // picking, so the id is not listed twice: two people picked give three ids.
    const room = {
      roomName: channelName,
      projectId: project._id,
      projectName: project.name,
      projectCreatedAt: project.createdAt,
      createdBy: userId,
      description: channelDescription,
      members: [userId, ...selectedMembers.map(({ memberId }) => memberId)],
    };
    // saveId belongs to the draft, not to the attempt. A failure keeps the draft, so a second try
    // sends the same id, while the next channel gets a new one.
    const { data, error } = await createRoom(room, saveId);
    if (error) return notStored('Error while creating a channel : ', error);
    // Emptying the draft does not disturb the steps below: channelName and candidates are
    // constants of the render that started the action, so onCreated still gets the typed name.
    setDraft(noDraft());
    // Built from the project's candidates, whether picked or not, and not awaited.
    void notifyChannelCreated(project, candidates.map(({ memberId, email }) => ({ _id: memberId, email })));
    closeStored(() => {
      control.close();
      // roomName stands after the spread, so the typed name wins over one in data.
      onCreated({ ...data, roomName: channelName });
    });
  });

  return (
    <>
      <FormScroll form={form}>
        <TextField
          label="Channel Name"
          placeholder="Enter Channel Name"
          maxLength={25}
          missing={channelName === ''}
          value={channelName}
          onChangeText={(typed) => setDraft({ ...draft, channelName: typed })}
        />
        <TextField
          label="Channel Description"
          placeholder="Enter Channel Description"
          missing={channelDescription === ''}
          value={channelDescription}
          onChangeText={(typed) => setDraft({ ...draft, channelDescription: typed })}
        />
        <Needed label="Add Member" missing={selectedMembers.length === 0}>
          <View>
            <Text accessibilityRole="header" style={type.heading}>
              Add Member
            </Text>
            <TeamMembersList
              membersList={candidates}
              team={team}
              selectedMembers={selectedMembers}
              setSelectedMembers={(members) => setDraft({ ...draft, selectedMembers: members })}
            />
          </View>
        </Needed>
      </FormScroll>
      <FormFoot label="Create" form={form} disabled={!isComplete} busy={creating || team.loading} onPress={() => void create()}>
        <Button kind="text" label="Cancel" onPress={() => control.close()} />
      </FormFoot>
    </>
  );
}

const styles = StyleSheet.create({ sheet: { paddingTop: 16 } });
