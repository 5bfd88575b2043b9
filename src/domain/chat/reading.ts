import { getMemberProfiles } from '@/domain/projects/requests';
import { listInData, listOf } from '@/services/loading';
import { logFailure, readAnswer, type RequestResult } from '@/services/requests';
import { signedInUserId, userIdParam } from '@/services/signedInUser';
import { getUnreadMsgCountFunction } from '@/services/storeLoaders';
import { findUser } from '@/services/userLookup';
import { getRoomEntries, markRoomRead } from './requests';
import { isPersonal, otherMemberOf } from './rules';
import type { ListedRoom, RoomEntry } from './types';

let marking: Promise<unknown> = Promise.resolve();

/** Marks a room's messages as read, then loads the total of unread messages again. */
export function readRoom(roomId: string) {
  const before = marking;
  marking = markRoomRead(roomId).then(async ({ error }) => {
    if (error) logFailure('Error while marking a room as read : ', error);
    await before;
    return getUnreadMsgCountFunction(signedInUserId());
  });
}

/** Loads the user's rooms with the names of their people, once the rooms that the user has just seen are marked as read. */
export async function getListedRooms(): Promise<RequestResult<ListedRoom[]>> {
  await marking;
  const asked = getRoomEntries();
  // Update the total of unread messages from the same answer: the user may have read some on another device.
  void getUnreadMsgCountFunction(signedInUserId(), asked);
  const rooms = readAnswer(await asked, listOf);
  if (rooms.error) return rooms;
  const { userId } = userIdParam();
  const wanted = (room: RoomEntry) => (isPersonal(room) ? otherMemberOf(room, userId) : room.latestMessage.sender);
  const ids = [...new Set(rooms.data.flatMap((room) => wanted(room) ?? []))];
  const people = ids.length > 0 ? readAnswer(await getMemberProfiles(ids), listInData) : undefined;
  if (people?.error) logFailure('Error while loading the people of the chats : ', people.error);
  const known = new Map<string, Awaited<ReturnType<typeof findUser>>>(people?.data?.map((person) => [person._id, person]));
  // A firm's own services return these profiles without ids, so load each user separately.
  await Promise.all(ids.filter((id) => !known.has(id)).map(async (id) => known.set(id, await findUser(id))));

  const listed = rooms.data.map((room): ListedRoom => {
    const id = wanted(room);
    const { fullName = '', email = '', imageUrl } = known.get(id ?? '') ?? {};
    if (!isPersonal(room)) return { ...room, isItPersonalChat: false, senderName: fullName };
    return { ...room, isItPersonalChat: true, memberId: id, memberName: fullName, memberEmail: email, memberImage: imageUrl?.original };
  });
  // Without its other member, a private room is of use only for the messages in it.
  const isOfUse = ({ isItPersonalChat, memberId, latestMessage }: ListedRoom) => !isItPersonalChat || memberId || latestMessage.sender;
  return { ...rooms, data: listed.filter(isOfUse) };
}
