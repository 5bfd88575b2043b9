import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { notStored } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { SelectField } from '@/components/fields/PickerFields';
import { emptyMenuText } from '@/components/lists/ListStates';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { notifyLeadAssigned } from '@/domain/leads/notices';
import { assignLeads } from '@/domain/leads/requests';
import type { LeadRecord } from '@/domain/leads/types';
import type { TeamMemberOption } from '@/domain/tasks/types';
import { useFirmMembers } from '@/domain/tasks/useMembers';
import { useCloseStored } from '@/navigation/useMoveOn';
import { tryAgain, useAction } from '@/services/loading';
import { space, type } from '@/theme';

type Props = {
  control: SheetControl;
  leads: LeadRecord[];
  onAssigned: () => void;
  /** Called when the request failed: a colleague may have deleted one of the leads. */
  onRefused: () => void;
};

/** Assigns the picked leads to a colleague. */
export const AssignSheet = ({ control, ...props }: Props) => (
  <Sheet control={control} height={400}>
    <Choice {...props} close={() => control.close()} />
  </Sheet>
);

/** Mounted only while the sheet is open, so that each opening starts without a choice. */
function Choice({ leads, onAssigned, onRefused, close }: Omit<Props, 'control'> & { close: () => void }) {
  const form = useForm();
  const closeStored = useCloseStored();
  const members = useFirmMembers();
  const [member, setMember] = useState<TeamMemberOption>();
  const [assign, assigning] = useAction(async () => {
    if (!form.check() || !member) return;
    const { error } = await assignLeads(leads.map(({ _id }) => _id), member.memberId);
    if (error) {
      onRefused();
      return notStored('Error while assigning leads : ', error);
    }
    closeStored(close);
    onAssigned();
    const { memberId: _id, memberName: name, email } = member;
    for (const lead of leads) void notifyLeadAssigned(lead, { _id, name, email });
  });
  return (
    <>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={type.title}>
          Select User
        </Text>
        <Button label="Assign" busy={assigning} onPress={() => void assign()} />
      </View>
      <FormScroll form={form}>
        <SelectField
          label="Enter User Name"
          search
          missing={!member}
          rows={members.data ?? []}
          text={({ memberName }) => memberName}
          value={member}
          emptyText={emptyMenuText(members, 'Nobody')}
          onOpen={() => tryAgain(members)}
          onPick={setMember}
        />
      </FormScroll>
    </>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: space.l },
});
