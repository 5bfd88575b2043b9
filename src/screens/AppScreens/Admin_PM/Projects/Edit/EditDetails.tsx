import type { Dispatch, SetStateAction } from 'react';
import { Keyboard, StyleSheet, Text } from 'react-native';
import { FormFoot } from '@/components/buttons/FormFoot';
import { Loader2 } from '@/components/feedback/Loader';
import { alertLater, notStoredWithReason, SweetAlert } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { editClientData, editLocation } from '@/domain/projects/requests';
import type { ProjectEditRecord } from '@/domain/projects/types';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useAction } from '@/services/loading';
import type { RequestFailure } from '@/services/requests';
import { isSameText } from '@/services/textFilter';
import { type } from '@/theme';
import type { Details } from '../form/details';
import { DetailsFields } from '../form/DetailsFields';
import { changesIn, detailsOf, findFault, missingIn } from './rules';

export type StepProps = {
  data: ProjectEditRecord;
  setData: (project: ProjectEditRecord) => void;
  /** Called when everything in the step is saved. */
  buttonpress: () => void;
};

const fields = {
  firstName: { label: 'First Name', maxLength: 40 },
  lastName: { label: 'Last Name', maxLength: 40 },
  projectName: { label: 'Project Name', maxLength: 40 },
  location: { label: 'Address' },
  city: { label: 'City', maxLength: 40 },
  pinCode: { label: 'Zip/Postal Code', maxLength: 7 },
  phoneNumber: { label: 'Phone Number' },
  email: { label: 'Email' },
};

const fail = (what: string, error: RequestFailure) => notStoredWithReason(what, error, 'Try again later!!!');

type Props = StepProps & {
  /** The fields that the user has changed. */
  edits: Partial<Details>;
  setEdits: Dispatch<SetStateAction<Partial<Details>>>;
  update?: () => void;
};

export function EditDetails({ data, setData, edits, setEdits, update, buttonpress }: Props) {
  const moveOn = useMoveOn();
  const stored = detailsOf(data);
  const details = { ...stored, ...edits };
  // The client may have signed in since the user typed another address.
  if (!data.canCorrectEmail) details.email = stored.email;
  const form = useForm();

  const [save, saving] = useAction(async () => {
    const { projectName: name, ...changes } = changesIn(stored, details);
    const { location, city, ...contact } = changes;
    if ([name, location, city].some((text) => text !== undefined)) {
      const { error } = await editLocation(data._id, { name, location, city });
      if (error) return fail('Error while saving a project : ', error);
    }
    const clientId = data.projectMembers?.find(({ isClient }) => isClient)?._id;
    if (clientId && Object.keys(changes).length > 0) {
      const isRenamed = 'firstName' in contact || 'lastName' in contact;
      const fullName = isRenamed ? `${details.firstName} ${details.lastName}`.trim() : undefined;
      const { error } = await editClientData(clientId, { ...contact, fullName, address: location, city });
      if (error) return fail('Error while saving a client : ', error);
      // The services have invited the client again. If the user did so too, the password that was just mailed would end.
      const isMoved = !isSameText(details.email, stored.email);
      if (isMoved && data.joinStatus === 1) SweetAlert(`New invitation sent to ${details.email}`, 'success');
    }
    const { firstName, lastName, projectName, pinCode, phoneNumber, email } = details;
    setData({
      ...data,
      firstName,
      lastName,
      clientName: `${firstName} ${lastName}`.trim(),
      // The services ignore an empty name: the project keeps its old one.
      name: projectName || data.name,
      address: details.location,
      city: details.city,
      pinCode,
      phoneNumber,
      clientEmail: email,
    });
    setEdits({});
    moveOn(buttonpress);
    update?.();
  });

  const next = () => {
    Keyboard.dismiss();
    const fault = findFault(details);
    form.check();
    if (fault) alertLater(100, fault, 'error');
    else void save();
  };

  return (
    <>
      <FormScroll form={form} style={styles.fill}>
        <Text accessibilityRole="header" style={type.heading}>
          Basic Details
        </Text>
        <DetailsFields
          fields={fields}
          values={details}
          missing={missingIn(details)}
          fixedEmail={!data.canCorrectEmail}
          onChange={(field, text) => setEdits((before) => ({ ...before, [field]: text }))}
        />
      </FormScroll>
      <FormFoot label="Next" onPress={next} />
      <Loader2 loading={saving} />
    </>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
