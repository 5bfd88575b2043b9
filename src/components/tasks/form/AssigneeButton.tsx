import { SearchPicker } from '@/components/create/SearchPicker';
import { Sheet, type SheetControl, useSheet } from '@/components/overlay/Sheet';
import type { TeamMemberOption } from '@/domain/tasks/types';
import type { Loaded } from '@/services/loading';
import { FormButton } from './FormButton';

type Props = {
  /** The assignee's name, or a placeholder until the user picks one. */
  label: string;
  missing?: boolean;
  members: Loaded<TeamMemberOption[]>;
  onSelect: (member: TeamMemberOption) => void;
};

export function AssigneeButton({ label, missing, members, onSelect }: Props) {
  const sheet = useSheet();
  return (
    <>
      <FormButton shrinksFirst label={label} missing={missing} icon="account-outline" onPress={sheet.open} />
      <PeopleSheet control={sheet} members={members} title="Select Assignee" placeholder="Search Asignee" onSelect={onSelect} />
    </>
  );
}

type PeopleProps = Pick<Props, 'members' | 'onSelect'> & { title: string; placeholder: string; emptyText?: string };

/** A sheet in which the user searches for the person who gets a task. */
export const PeopleSheet = ({ control, members, onSelect, ...look }: PeopleProps & { control: SheetControl }) => (
  <Sheet control={control} height={440}>
    <SearchPicker
      {...look}
      searchLabel="Search assignee"
      list={members}
      text={({ memberName }) => memberName}
      onPick={(member) => {
        onSelect(member);
        control.close();
      }}
    />
  </Sheet>
);
