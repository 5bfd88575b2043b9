import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { notStoredWithReason } from '@/components/feedback/snackbar';
import { SelectField } from '@/components/fields/PickerFields';
import { emptyMenuText } from '@/components/lists/ListStates';
import { Sheet, type SheetControl, useSheet } from '@/components/overlay/Sheet';
import { changeOwnership, getMembers, membersIn } from '@/domain/people/team';
import type { TeamMemberRecord } from '@/domain/people/types';
import { useAction, useLoaded } from '@/services/loading';
import { signedInUserId, updateSignedInUser } from '@/services/signedInUser';
import { space, type } from '@/theme';

/** Lets the owner hand the firm over to another member. */
export function TransferOwnership() {
  const sheet = useSheet();
  const [heir, setHeir] = useState<TeamMemberRecord>();
  return (
    <>
      <Button kind="outlined" label="Transfer Ownership" style={styles.open} onPress={sheet.open} />
      <Sheet control={sheet}>
        <Heirs heir={heir} setHeir={setHeir} sheet={sheet} />
      </Sheet>
    </>
  );
}

type Props = { heir?: TeamMemberRecord; setHeir: (heir: TeamMemberRecord) => void; sheet: SheetControl };

/** Mounted only while the sheet is open, so that each opening loads the current members. */
function Heirs({ heir, setHeir, sheet }: Props) {
  const members = useLoaded('heirs', () => getMembers(1), membersIn);
  const [transfer, transferring] = useAction(async () => {
    const userId = signedInUserId();
    if (!heir || !userId) return;
    const { error } = await changeOwnership(heir._id);
    if (error) return notStoredWithReason('Error while transferring the ownership : ', error);
    if (heir._id !== userId) updateSignedInUser(userId, { isSuperAdmin: false });
    sheet.close();
  });
  return (
    <View style={styles.content}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.title}>
          Transfer Ownership
        </Text>
        <Button label="Transfer" disabled={!heir} busy={transferring} onPress={() => void transfer()} />
      </View>
      <SelectField
        label="Enter User Name"
        rows={members.data ?? []}
        text={({ fullName }) => fullName}
        value={heir}
        search
        emptyText={emptyMenuText(members, 'No Members Found')}
        onPick={setHeir}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  open: { minHeight: 44, marginLeft: 'auto' },
  content: { gap: space.l, paddingHorizontal: space.l, paddingBottom: space.xxl },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  title: { ...type.title, flex: 1 },
});
