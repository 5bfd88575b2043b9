/*
 * Lets the user pick people of a project and add them to an existing channel. The candidates pass
 * through outsideOf for that channel and then through the name search before TeamMembersList
 * offers them, and the picked ones collect in local state. Confirming sends their ids in one
 * request; only when that brings no error do the notices go out, the sheet close and the caller
 * hear of it.
 */
import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormFoot } from '@/components/buttons/FormFoot';
import { notStored } from '@/components/feedback/snackbar';
import { FormScroll } from '@/components/fields/FormScroll';
import { SearchField } from '@/components/fields/SearchField';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { notifyMemberAdded } from '@/domain/chat/notices';
import { addMembers } from '@/domain/chat/requests';
import type { Channel, ChatProject } from '@/domain/chat/types';
import { useCloseStored } from '@/navigation/useMoveOn';
import { useAction } from '@/services/loading';
import { containsText } from '@/services/textFilter';
import { colors, space, type } from '@/theme';
import { type ChannelCandidate, outsideOf, useCandidates } from './candidates';
import { TeamMembersList } from './TeamMembersList';

type Props = {
  addMembersRef: SheetControl;
  project: ChatProject;
  channel: Pick<Channel, '_id' | 'roomName' | 'members'>;
  /** Called once the members are added and the sheet is closing. */
  onAdded: () => void;
};

export function AddMembers({ addMembersRef: control, ...props }: Props) {
  const { height } = useWindowDimensions();
  return (
    <Sheet control={control} height={height * 0.8} title="Add Members">
      <Choice {...props} control={control} />
    </Sheet>
  );
}

function Choice({ control, project, channel, onAdded }: Omit<Props, 'addMembersRef'> & { control: SheetControl }) {
  const { team, candidates } = useCandidates(project);
  const [text, setText] = useState('');
  // Holds whole candidates rather than ids, because the notices need names and email addresses
  // too. The search narrows only what is listed, so a person picked under one search stays picked,
  // and is added, after the text changes.
  const [selected, setSelected] = useState<ChannelCandidate[]>([]);
  const closeStored = useCloseStored();
  const outside = outsideOf(candidates, channel);

  const [addMember, adding] = useAction(async () => {
    const { error } = await addMembers(channel._id, project._id, selected.map(({ memberId }) => memberId));
    // Leaves before the notices and the closing, so the selection is still there for another try.
    if (error) return notStored('Error while adding members : ', error);
    for (const { memberId, memberName, fullName, email } of selected) {
      // Not awaited, so a slow notice does not hold up the closing. memberName stands in only when
      // fullName is null or undefined, not when it is an empty string.
      void notifyMemberAdded(project, { _id: memberId, fullName: fullName ?? memberName, email }, channel.roomName);
    }
    closeStored(() => {
      control.close();
      onAdded();
    });
  });

  return (
    <>
      <View style={styles.search}>
        <SearchField left="magnify" placeholder="Enter member name" value={text} onChangeText={setText} />
      </View>
      <FormScroll>
        <TeamMembersList
          team={team}
          membersList={outside.filter(({ memberName }) => containsText(memberName, text))}
          selectedMembers={selected}
          setSelectedMembers={setSelected}
          empty={!team.loading && <Text style={styles.none}>No Members Found</Text>}
        />
      </FormScroll>
      <FormFoot label="Add Member" disabled={selected.length === 0} busy={adding} onPress={() => void addMember()}>
        <Button kind="text" label="Cancel" onPress={() => control.close()} />
      </FormFoot>
    </>
  );
}

const styles = StyleSheet.create({
  search: { paddingHorizontal: space.l },
  none: { ...type.body, color: colors.textSoft, textAlign: 'center', padding: space.xl },
});
