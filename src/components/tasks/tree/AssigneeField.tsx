import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { TaskField } from '@/components/fields/TaskField';
import Dropdown from '@/components/menus/Dropdown';
import type { TeamMemberOption } from '@/domain/tasks/types';
import type { Loaded } from '@/services/loading';
import { useAppSelector } from '@/store';
import { type } from '@/theme';

type Props = {
  /** The result of `useTeamMembers`, which also puts the members into the store. */
  members: Loaded<TeamMemberOption[]>;
  name: string;
  missing?: boolean;
  onPick: (member: TeamMemberOption) => void;
};

export function AssigneeField({ members: { loading, failed, reload }, name, missing, onPick }: Props) {
  const teamMembersArr = useAppSelector(({ PMAppReducer }) => PMAppReducer.teamMembersArr);
  const [open, setOpen] = useState(false);
  if (failed) {
    return (
      <View>
        <Text style={type.small}>The project’s people could not be loaded</Text>
        <Button kind="outlined" icon="refresh" label="Try again" onPress={reload} />
      </View>
    );
  }
  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`Assign To: ${name}`}
        aria-busy={loading}
        onPress={loading ? undefined : () => setOpen(true)}
      >
        <TaskField label="Assign To: " value={name} missing={missing} icon={loading ? 'dots-horizontal' : 'chevron-down'} inButton />
      </Pressable>
      <Dropdown show={open} setShow={setOpen} arr={teamMembersArr} label="memberName" handleSelect={onPick} />
    </>
  );
}
