import { useState } from 'react';
import { Keyboard, StyleSheet, Text } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormFoot } from '@/components/buttons/FormFoot';
import { ErrorAlert } from '@/components/feedback/snackbar';
import { Checkbox } from '@/components/fields/Checkbox';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { useKeyboardOpen } from '@/platform/keyboard';
import { useLoaded } from '@/services/loading';
import { getAllCountries } from '@/services/places';
import { useLater } from '@/services/timing';
import { type } from '@/theme';
import { DetailsFields } from '../form/DetailsFields';
import { FormField } from '../form/FormField';
import { AdditionalDetails } from './components/AdditionalDetails';
import { Attachments } from './components/Attachments';
import { CountryField } from './components/CountryField';
import { KindChips } from './components/KindChips';
import { type Draft, clientNameOf, findCountries, findFault, missingIn } from './draft';
import { useNameTaken } from './useNameTaken';

type Props = {
  draft: Draft;
  change: (changes: Partial<Draft>) => void;
  onUpload: () => void;
  onNext: () => void;
};

const fields = {
  firstName: { label: 'First Name*', maxLength: 24 },
  lastName: { label: 'Last Name*', maxLength: 24 },
  projectName: { label: 'Project Name*', maxLength: 32 },
  location: { label: 'Address*', maxLength: 150 },
  city: { label: 'City*', maxLength: 50 },
  pinCode: { label: 'Zip/Postal Code', maxLength: 7 },
  phoneNumber: { label: 'Phone Number' },
  email: { label: 'Email address*' },
};

const loadCountries = async () => ({ data: await getAllCountries(), status: 200, headers: {} });

/** The first step: who the client is, what the project is called and where it is. */
export function BasicDetails({ draft, change, onUpload, onNext }: Props) {
  const later = useLater();
  const nameTaken = useNameTaken(draft.projectName);
  const countries = useLoaded('countries', loadCountries, (found) => (found.length > 0 ? found : undefined));
  const [typingCountry, setTypingCountry] = useState(false);
  const [showsMore, setShowsMore] = useState(false);
  const form = useForm();
  const missing = missingIn(draft);
  const suggestions = typingCountry ? findCountries(countries.data ?? [], draft.country) : [];
  const listOpen = suggestions.length > 0;
  // On a small phone the suggestions above the keyboard need the room of the bottom bar.
  const crowded = useKeyboardOpen() && listOpen;

  const next = () => {
    Keyboard.dismiss();
    const clientName = clientNameOf(draft);
    change({ clientName });
    const fault = findFault({ ...draft, clientName }, nameTaken);
    form.check();
    if (fault) later(100, () => ErrorAlert(fault));
    else onNext();
  };

  return (
    <>
      <FormScroll form={form} style={styles.fill} listOpen={listOpen}>
        <Text accessibilityRole="header" style={type.heading}>
          Basic Details
        </Text>
        <KindChips kind={draft.kycType} onPick={(kycType) => change({ kycType })} />
        {draft.kycType === 1 && (
          <FormField
            label="Company Name*"
            maxLength={24}
            value={draft.companyName}
            onChangeText={(companyName) => change({ companyName })}
          />
        )}
        <DetailsFields
          fields={fields}
          values={draft}
          missing={missing}
          nameTaken={nameTaken && draft.projectName !== ''}
          onChange={(field, text) => change({ [field]: text })}
          onFocus={() => setTypingCountry(false)}
        >
          <CountryField
            value={draft.country}
            missing={missing.includes('country')}
            suggestions={suggestions}
            onChangeText={(country) => {
              setTypingCountry(true);
              if (countries.failed) void countries.reload();
              change({ country });
            }}
            onPick={(pickedCountry) => {
              setTypingCountry(false);
              change({ country: pickedCountry.name, pickedCountry });
            }}
            onDone={() => setTypingCountry(false)}
          />
          <FormField label="Currency" value={draft.pickedCountry?.currency ?? ''} editable={false} />
        </DetailsFields>
        <Button
          kind="outlined"
          icon={showsMore ? 'minus-circle-outline' : 'plus-circle-outline'}
          label={showsMore ? 'Hide Additional Details' : 'Add Additional Details'}
          style={styles.more}
          onPress={() => setShowsMore(!showsMore)}
        />
        {showsMore && <AdditionalDetails draft={draft} change={change} />}
        <Attachments
          attachments={draft.attachments}
          onUpload={onUpload}
          onRemove={(link) => change({ attachments: draft.attachments.filter((attachment) => attachment.link !== link) })}
        />
      </FormScroll>
      {!crowded && (
        <FormFoot form={form} label="Next" disabled={nameTaken} onPress={next}>
          <Checkbox label="Send email to client" checked={draft.invited} onPress={() => change({ invited: !draft.invited })} />
        </FormFoot>
      )}
    </>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, more: { alignSelf: 'flex-start' } });
