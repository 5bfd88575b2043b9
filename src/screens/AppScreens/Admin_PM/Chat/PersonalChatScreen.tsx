import { useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { Attach } from '@/components/chat/Attach';
import { Conversation } from '@/components/chat/Conversation';
import { staffChat } from '@/components/chat/staffChat';
import { SweetAlert } from '@/components/feedback/snackbar';
import { NotLoaded } from '@/components/lists/ListStates';
import { Notice } from '@/components/Notice';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { createRoom, getPrivateRoom } from '@/domain/chat/requests';
import type { PersonalChatParams } from '@/domain/chat/types';
import { useUser, useUserName } from '@/domain/people/useUser';
import { useLoaded } from '@/services/loading';
import { readAnswer, type RequestResult } from '@/services/requests';
import { userIdParam, useSignedInUserId } from '@/services/signedInUser';
import { getNameByUserId } from '@/services/userLookup';

type Room = { _id: string };

/** Returns the private room of the user and `memberId`. Creates it if there is none. */
async function findRoom(memberId: string): Promise<RequestResult<Room>> {
  const found = readAnswer(await getPrivateRoom(memberId), (rooms) => (Array.isArray(rooms) ? rooms : undefined));
  if (found.error) return found;
  const [room] = found.data;
  if (room) return { ...found, data: room };
  return createRoom({ members: [userIdParam().userId, memberId], roomName: (await getNameByUserId(memberId)) ?? '' });
}

const memberOf = ({ personalChatRoom, currentUserToChat, senderId }: PersonalChatParams) =>
  personalChatRoom?.memberId ?? currentUserToChat?._id ?? senderId ?? '';

/** A private chat between the user and one colleague or client. */
export function PersonalChatScreen() {
  const params = useRoute().params as PersonalChatParams;
  const memberId = memberOf(params);
  const known = params.personalChatRoom?._id;
  const room = useLoaded(memberId, () => findRoom(memberId), ({ _id }: Room) => _id, { atOnce: known === undefined });
  const roomId = known ?? room.data;
  const { failed } = room;
  useEffect(() => {
    if (failed) SweetAlert('could not connect !!!', 'error');
  }, [failed]);
  const name = useUserName(memberId);
  const member = useUser(memberId);
  const userId = useSignedInUserId();
  const attachments = useSheet();
  return (
    <Screen title={params.personalChatRoom?.memberName || name} oneLine>
      {roomId === undefined ? (
        <NotLoaded of={room} />
      ) : (
        <>
          {(member?.isDeactivated || member?.isDeleted) && <Notice text={`${member.fullName} can’t sign in any more, and won’t read what you write.`} />}
          <Conversation key={roomId} chat={staffChat} roomId={roomId} reader={{ userId, isPersonal: true }} onAttach={attachments.open} />
          <Attach chat={staffChat} control={attachments} roomId={roomId} memberId={memberId} params={params} />
        </>
      )}
    </Screen>
  );
}
