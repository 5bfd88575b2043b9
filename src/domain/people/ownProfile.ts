import { changeLatest } from '@/services/changeLatest';
import { sameDayEverywhere } from '@/services/dates';
import { storedPhone } from '@/services/inputChecks';
import { readAnswer } from '@/services/requests';
import type { UserRecord } from '@/services/userLookup';
import { editUserDetails, getUserById } from './requests';

/** The fields of their own profile that users can edit. */
export type ProfileEdits = Partial<Pick<UserRecord, 'fullName' | 'address' | 'dateOfBirth' | 'phoneNumber' | 'imageUrl'>>;

export const readUser = ({ data }: { data: UserRecord | null }) => data ? { ...data, phoneNumber: storedPhone(data.phoneNumber) } : undefined;

/** Saves what the user has edited in their own profile. Keeps what an administrator has changed in it meanwhile. */
export const editOwnProfile = (userId: string, edits: ProfileEdits) =>
  changeLatest(
    async () => readAnswer(await getUserById(userId), readUser),
    (latest, seen) => {
      const { fullName, email, dateOfBirth, phoneNumber, address, imageUrl } = { ...latest, ...edits };
      const picture = { original: imageUrl?.original, thumbnail: imageUrl?.thumbnail };
      const day = sameDayEverywhere(dateOfBirth) ?? null;
      return editUserDetails(userId, { fullName, email, dateOfBirth: day, phoneNumber, address, imageUrl: picture }, seen);
    },
  );
