import { type Dispatch, type SetStateAction, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { alertLater, notStored } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { DayPicker } from '@/components/fields/PickerFields';
import { PictureField } from '@/components/fields/PictureField';
import { TaskField } from '@/components/fields/TaskField';
import { NotLoaded } from '@/components/lists/ListStates';
import { fillRow, wrapIfLargeText } from '@/components/textScale';
import { editOwnProfile, type ProfileEdits, readUser } from '@/domain/people/ownProfile';
import { getUserById } from '@/domain/people/requests';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { convertDateToDayMonthYear } from '@/services/dates';
import { phoneDigits } from '@/services/inputChecks';
import { useLoaded } from '@/services/loading';
import { updateSignedInUser } from '@/services/signedInUser';
import { colors, space, type } from '@/theme';
import { DeleteAccount } from './components/DeleteAccount';

type Props = {
  userId: string;
  /** Fields that the user has changed and not saved yet. */
  edits: ProfileEdits;
  setEdits: Dispatch<SetStateAction<ProfileEdits>>;
  isUploading: boolean;
  onUploading: (running: boolean) => void;
  save: (store: () => Promise<void>) => Promise<void>;
  saving: boolean;
};

const PHONE_LENGTH = 10;

export function PersonalDetails({ userId, edits, setEdits, isUploading, onUploading, save, saving }: Props) {
  const form = useForm();
  const user = useLoaded(userId, () => getUserById(userId), readUser, { atOnce: false });
  useReloadOnFocus(user);
  const [isEditing, setEditing] = useState(Object.keys(edits).length > 0);
  const { data: record } = user;
  const change = (changes: ProfileEdits) => setEdits((before) => ({ ...before, ...changes }));

  const { fullName, address, dateOfBirth, phoneNumber = '', imageUrl } = { ...record, ...edits };
  const isPhone = phoneNumber.length === PHONE_LENGTH;
  // A user whose profile has no address yet can save it without one.
  const lacksAddress = address === '' && Boolean(record?.address);

  const onSave = async () => {
    if (fullName === '' || lacksAddress || !isPhone) {
      form.check();
      return void alertLater(100, 'Please Fill Details!!!', 'error');
    }
    const { data, error } = await editOwnProfile(userId, edits);
    if (error) return notStored('Error while saving the profile : ', error);
    const { data: saved } = data;
    const news = {
      fullName: saved.fullName,
      email: saved.email,
      dateOfBirth: saved.dateOfBirth,
      phoneNumber: saved.phoneNumber,
      address: saved.address,
      imageUrl: saved.imageUrl,
    };
    user.setData((before) => before && { ...before, ...news });
    setEdits({});
    updateSignedInUser(userId, news);
    setEditing(false);
    alertLater(100, 'Updated Successfully', 'success');
  };

  if (!record) return <NotLoaded of={user} />;
  // If no date is stored yet, a picked one shows below the field until it is saved.
  const day = record.dateOfBirth ? convertDateToDayMonthYear(dateOfBirth) : isEditing ? 'Select Date of Birth' : '-';
  return (
    <FormScroll form={form}>
      <PictureField
        label="profile picture"
        uri={imageUrl?.original}
        icon="account"
        editable={isEditing}
        onStored={(link) => change({ imageUrl: { original: link, thumbnail: link } })}
        onUploading={onUploading}
      />
      <View style={styles.row}>
        <Text accessibilityRole="header" style={[type.heading, styles.fill]}>
          Personal Details
        </Text>
        {isEditing ? (
          <>
            <Button kind="text" label="CANCEL" disabled={saving} onPress={() => setEditing(false)} />
            <Button label=" SAVE " busy={saving} disabled={isUploading} onPress={() => void save(onSave)} />
          </>
        ) : (
          <Button kind="text" icon="pencil" label=" Edit " onPress={() => setEditing(true)} />
        )}
      </View>
      <TaskField
        label="Full Name "
        value={fullName ?? ''}
        missing={fullName === ''}
        editable={isEditing}
        onChangeText={(text) => change({ fullName: text })}
      />
      <TaskField label="Email" value={record.email} editable={false} color={isEditing ? colors.textFaint : colors.text} />
      <TaskField
        multiline
        label="Address"
        value={address ?? ''}
        missing={lacksAddress}
        editable={isEditing}
        onChangeText={(text) => change({ address: text })}
      />
      {isEditing ? (
        <DayPicker value={dateOfBirth} max="today" onPick={(picked) => change({ dateOfBirth: picked.toISOString() })}>
          {(open) => (
            <Pressable accessibilityRole="button" accessibilityLabel={`Date of Birth ${day}`} onPress={open}>
              <TaskField inButton label="Date of Birth" value={day} icon="calendar-blank-outline" />
              {!record.dateOfBirth && edits.dateOfBirth && (
                <Text style={styles.picked}>{`${convertDateToDayMonthYear(edits.dateOfBirth)}, not saved yet`}</Text>
              )}
            </Pressable>
          )}
        </DayPicker>
      ) : (
        <TaskField label="Date of Birth" value={day} editable={false} />
      )}
      <TaskField
        label="Mobile Number"
        value={phoneNumber}
        missing={!isPhone}
        error={phoneNumber !== '' && !isPhone}
        message="Note : Phone Number Invalid!!!"
        keyboardType="phone-pad"
        editable={isEditing}
        onChangeText={(text) => change({ phoneNumber: phoneDigits(text) ?? phoneNumber })}
      />
      <DeleteAccount userId={userId} isClient={record.isClient} />
    </FormScroll>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: space.s, minHeight: 48, ...wrapIfLargeText() },
  fill: fillRow(),
  picked: { ...type.small, paddingTop: space.xs, paddingHorizontal: space.l },
});
