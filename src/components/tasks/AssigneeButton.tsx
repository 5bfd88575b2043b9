/*
 * Lets the user choose a team member from a searchable list in a sheet. `AssigneeButton` joins a
 * form button with such a sheet, while `PeopleSheet` can also be opened by another control that
 * holds its `SheetControl`. A pick travels from the list through `People` to `PeopleSheet`, which
 * passes it to the caller and then closes the sheet. The chosen member isn't stored here: the
 * caller keeps it and supplies the new `label`.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { PickList } from '@/components/create/PickList';
import { SearchField } from '@/components/fields/SearchField';
import { Sheet, type SheetControl, useSheet } from '@/components/overlay/Sheet';
import type { TeamMemberOption } from '@/domain/tasks/types';
import type { Loaded } from '@/services/loading';
import { holds } from '@/services/textFilter';
import { space, type } from '@/theme';
import { FormButton } from './FormButton';

/**
 * The list comes with its loading state, which is handed on to `PickList` as it is.
 */
type Members = Loaded<TeamMemberOption[]>;

type Props = {
  /** The assignee's name, or what stands there before one is chosen. */
  label: string;
  members: Members;
  onSelect: (member: TeamMemberOption) => void;
};

export function AssigneeButton({ label, members, onSelect }: Props) {
  const sheet = useSheet();
  return (
    <>
      <FormButton yields label={label} icon="account-outline" onPress={sheet.open} />
      <PeopleSheet control={sheet} members={members} title="Select Assignee" placeholder="Search Asignee" onSelect={onSelect} />
    </>
  );
}

/**
 * Takes the types of both fields from `Props`, so the button and the sheet can't drift apart.
 * `emptyText` may be left out, as `AssigneeButton` does.
 */
type PeopleProps = Pick<Props, 'members' | 'onSelect'> & { title: string; placeholder: string; emptyText?: string };

/** Who can be given a task, to search by name. */
export const PeopleSheet = ({ control, onSelect, ...people }: PeopleProps & { control: SheetControl }) => (
  <Sheet control={control} height={440}>
    <People
      {...people}
      onSelect={(member) => {
        onSelect(member);
        // Closing belongs to the sheet, so callers of `PeopleSheet` only need to handle the
        // member.
        control.close();
      }}
    />
  </Sheet>
);

/** Begins anew at each opening of the sheet. */
function People({ members, onSelect, title, placeholder, emptyText }: PeopleProps) {
  // Switches the head between the title with a magnifier and the search field.
  const [searching, setSearching] = useState(false);
  // Kept beside the list rather than in the field, as it also filters the names on every
  // keystroke.
  const [text, setText] = useState('');
  return (
    <>
      <View style={styles.head}>
        {searching ? (
          <SearchField
            autoFocus
            placeholder={placeholder}
            value={text}
            onChangeText={setText}
            onClear={() => setSearching(false)}
            clearLabel="Close search"
            style={styles.search}
          />
        ) : (
          <>
            <Text accessibilityRole="header" style={styles.heading}>
              {title}
            </Text>
            <IconButton icon="magnify" label="Search assignee" onPress={() => setSearching(true)} />
          </>
        )}
      </View>
      <PickList
        list={members}
        shows={({ memberName }) => holds(memberName, text)}
        text={({ memberName }) => memberName}
        onPick={onSelect}
        emptyText={emptyText}
      />
    </>
  );
}

/**
 * The heading and the search field both stretch, so whichever is shown fills the row, and the
 * magnifier sits at its right end.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 52, paddingHorizontal: space.l },
  heading: { ...type.heading, flex: 1 },
  search: { flex: 1 },
});
