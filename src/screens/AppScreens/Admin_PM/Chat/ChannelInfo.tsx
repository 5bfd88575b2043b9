import { useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { CommonMessageRbSheet } from '@/components/chat/CommonMessageRbSheet';
import { staffChat } from '@/components/chat/staffChat';
import { useChatEvent } from '@/components/chat/useChat';
import { notStored } from '@/components/feedback/snackbar';
import { FormScroll } from '@/components/fields/FormScroll';
import { TextField } from '@/components/fields/TextField';
import { Icon } from '@/components/Icon';
import { NotLoaded } from '@/components/lists/ListStates';
import { Dialog } from '@/components/overlay/Dialog';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { scaledLines } from '@/components/textScale';
import { notifiedMembers, notifyChannelDeleted, notifyMemberRemoved } from '@/domain/chat/notices';
import { deleteRoom, editRoom, getChannels, getRoomData, removeMember } from '@/domain/chat/requests';
import type { MemberDetails, RoomData } from '@/domain/chat/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { formatDate } from '@/services/dates';
import { listOf, recordWith, useAction, useLoaded } from '@/services/loading';
import { firstLetter, shortened } from '@/services/names';
import { useSignedInUserId } from '@/services/signedInUser';
import { useLater } from '@/services/timing';
import { colors, radius, space, touch, type } from '@/theme';
import { AddMembers } from './components/AddMembers';

const NAME = 18;

type Texts = Pick<RoomData, 'roomName' | 'description'>;

/** Shows and edits the description and members of a channel. */
export function ChannelInfo() {
  const { channelId, currentProject: project } = useRoute().params as StaffRoutes['ChannelInfo'];
  const channel = useLoaded(channelId, () => getRoomData(channelId), recordWith<RoomData>('memberDetails'));
  const channels = useLoaded(project._id, () => getChannels(project._id), listOf);
  const [textsBeforeEdit, setTextsBeforeEdit] = useState<Texts>();
  const [editedTexts, setEditedTexts] = useState<Texts>();
  const [removing, setRemoving] = useState<MemberDetails>();
  const [deleting, setDeleting] = useState(false);
  const [addMembers, notice] = [useSheet(), useSheet()];
  const userId = useSignedInUserId();
  const navigation = useStaffNavigation();
  const later = useLater();
  const { data: room } = channel;

  const isChanged = editedTexts !== undefined && (editedTexts.roomName !== room?.roomName || editedTexts.description !== room.description);
  const leave = useLeaving(isChanged);
  // Returns to the chat, even if a sheet is open: the channel was deleted, or the user was removed from it.
  const moveOn = useMoveOn();
  const goBack = () => moveOn(() => navigation.navigate('Single_Chat', { project: { _id: project._id } }, { pop: true }));

  useChatEvent(staffChat, 'deleteroomsuccessful', ({ roomId }) => {
    if (roomId === channelId) goBack();
  });
  useChatEvent(staffChat, 'removeMemberSuccessful', ({ removedMemberId, roomId }) => {
    if (roomId !== channelId) return;
    if (removedMemberId === userId) goBack();
    else void channel.reload();
  });

  const begin = ({ roomName, description }: Texts) => {
    setTextsBeforeEdit({ roomName, description });
    setEditedTexts({ roomName, description });
  };
  const [save, saving] = useAction(async () => {
    if (!editedTexts || !textsBeforeEdit) return;
    const { data, error } = await editRoom(channelId, textsBeforeEdit, editedTexts);
    if (error) return notStored('Error while editing a channel : ', error);
    channel.setData((before) => before && { ...before, ...data });
    setEditedTexts(undefined);
  });
  const [remove, isRemoving] = useAction(async () => {
    if (!removing || !room) return;
    const { error } = await removeMember(channelId, removing._id);
    setRemoving(undefined);
    if (error) return notStored('Error while removing a member : ', error);
    void notifyMemberRemoved(project, removing, room.roomName);
    staffChat.emit('removeMember', channelId, project._id, removing._id);
    await channel.reload();
  });
  const [removeRoom, isDeleting] = useAction(async () => {
    if (!room) return;
    const { error } = await deleteRoom(channelId);
    setDeleting(false);
    if (error) return notStored('Error while deleting a channel : ', error);
    void notifyChannelDeleted(project, room.memberDetails, room.roomName);
    staffChat.emit('deleteRoom', channelId, project._id);
    goBack();
  });

  const edit = editedTexts ? (
    <Button kind="text" label="Save" busy={saving} onPress={() => void save()} />
  ) : (
    room && <Button kind="text" icon="pencil" label="Edit" onPress={() => begin(room)} />
  );
  return (
    <Screen title=" Channel Info " right={edit} onBack={leave}>
      {room ? (
        <FormScroll>
          <Heading text="ABOUT CHANNEL" />
          {editedTexts ? (
            <TextField
              label="Channel Name"
              placeholder="Design Discussion"
              maxLength={25}
              value={editedTexts.roomName}
              onChangeText={(roomName) => setEditedTexts({ ...editedTexts, roomName })}
            />
          ) : (
            <View style={styles.card}>
              <Badge text={room.roomName} />
              <View style={styles.texts}>
                <Text numberOfLines={scaledLines(1)} style={type.heading}>
                  {shortened(room.roomName, NAME)}
                </Text>
                <Text numberOfLines={scaledLines(1)} style={type.small}>{`Created by: ${room.createdByName}`}</Text>
              </View>
              <View style={styles.date}>
                <Text style={type.small}>Created on</Text>
                <Text style={type.label}>{formatDate(room.createdAt, 'DD-MM-YYYY')}</Text>
              </View>
            </View>
          )}
          <Heading text="DESCRIPTION" />
          {editedTexts ? (
            <TextField
              label="Channel Description"
              placeholder="Channel Description"
              value={editedTexts.description}
              onChangeText={(description) => setEditedTexts({ ...editedTexts, description })}
            />
          ) : (
            <Text numberOfLines={scaledLines(1)} style={type.body}>
              {room.description}
            </Text>
          )}
          <Heading text="PARTICIPANTS" />
          {editedTexts && (
            <Pressable accessibilityRole="button" style={({ pressed }) => [styles.row, pressed && styles.pressed]} onPress={addMembers.open}>
              <Icon name="account-plus" color={colors.primary} />
              <Text style={styles.add}>Add Member</Text>
            </Pressable>
          )}
          {room.memberDetails.length === 0 && <Text style={styles.none}>NO USER FOUND</Text>}
          {notifiedMembers(room).map((member) => (
            <View key={member._id} style={styles.row}>
              <Badge text={member.fullName} />
              <View style={styles.texts}>
                <Text numberOfLines={scaledLines(1)} style={type.body}>
                  {member.fullName}
                </Text>
                <Text numberOfLines={scaledLines(1)} style={type.small}>
                  {member.designationName}
                </Text>
              </View>
              {editedTexts && <Button kind="text" label="Remove" spoken={`Remove ${member.fullName}`} onPress={() => setRemoving(member)} />}
            </View>
          ))}
          <Button
            kind="outlined"
            icon="logout"
            label="Delete Group"
            disabled={(channels.data?.length ?? 0) < 2}
            style={styles.delete}
            onPress={() => setDeleting(true)}
          />
        </FormScroll>
      ) : (
        <NotLoaded of={channel} />
      )}
      <Question
        visible={deleting}
        title="Delete Channel"
        text="Are you sure you want to delete"
        name={room?.roomName}
        busy={isDeleting}
        onConfirm={() => void removeRoom()}
        onCancel={() => setDeleting(false)}
      />
      <Question
        visible={removing !== undefined}
        title="Remove Member"
        text="Are you sure you want to remove "
        name={removing?.fullName}
        busy={isRemoving}
        onConfirm={() => void remove()}
        onCancel={() => setRemoving(undefined)}
      />
      {room && (
        <AddMembers
          addMembersRef={addMembers}
          project={project}
          channel={{ ...room, _id: channelId, members: notifiedMembers(room) }}
          onAdded={() => {
            void channel.reload();
            later(700, notice.open);
          }}
        />
      )}
      <CommonMessageRbSheet
        CommonMessageRbSheetRef={notice}
        message="Selected Members has been added"
        onPressBackButton={() => later(600, notice.close)}
      />
    </Screen>
  );
}

const Heading = ({ text }: { text: string }) => (
  <Text accessibilityRole="header" style={styles.heading}>
    {text}
  </Text>
);

const Badge = ({ text }: { text: string }) => (
  <View style={styles.badge}>
    <Text style={styles.letter}>{firstLetter(text)}</Text>
  </View>
);

type QuestionProps = {
  visible: boolean;
  title: string;
  text: string;
  name?: string;
  busy: boolean;
  onConfirm: () => void;
  onCancel: () => void;
};

const Question = ({ visible, title, text, name = '', busy, onConfirm, onCancel }: QuestionProps) => (
  <Dialog visible={visible} title={title} onDismiss={onCancel}>
    <Text style={type.body}>{text}</Text>
    <Text style={type.heading}>{`“${name}” ?`}</Text>
    <View style={styles.buttons}>
      <Button kind="text" label="Cancel" onPress={onCancel} />
      <Button kind="danger" label="Confirm" busy={busy} onPress={onConfirm} />
    </View>
  </Dialog>
);

const styles = StyleSheet.create({
  heading: { ...type.label, color: colors.textSoft, paddingTop: space.s },
  card: { flexDirection: 'row', alignItems: 'center', gap: space.m, padding: space.m, borderRadius: radius.card, backgroundColor: colors.surface },
  texts: { flex: 1 },
  date: { alignItems: 'flex-end' },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: touch },
  pressed: { backgroundColor: colors.selected },
  add: { ...type.label, color: colors.primary },
  none: { ...type.body, color: colors.textSoft, textAlign: 'center' },
  badge: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 20, backgroundColor: colors.selected },
  letter: { ...type.heading, color: colors.onSelected },
  delete: { marginTop: space.l },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s, paddingTop: space.l },
});
