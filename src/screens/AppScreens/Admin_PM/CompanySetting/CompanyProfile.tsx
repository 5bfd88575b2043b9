import { type Dispatch, type Ref, type SetStateAction, useImperativeHandle } from 'react';
import { StyleSheet } from 'react-native';
import { alertLater, notStored } from '@/components/feedback/snackbar';
import { Checkbox } from '@/components/fields/Checkbox';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { Needed } from '@/components/fields/Needed';
import { SelectField } from '@/components/fields/PickerFields';
import { PictureField } from '@/components/fields/PictureField';
import { TaskField, taskLook } from '@/components/fields/TaskField';
import { NotLoaded } from '@/components/lists/ListStates';
import { allCountrys, countryFlags, currencies, currencyCode } from '@/domain/company/countries';
import { faultIn, neededInProfile, type ProfileDetails, profileOf, profileRules } from '@/domain/company/forms';
import { prepareProfileNotice } from '@/domain/company/notices';
import { editCompanySettings, type Settings } from '@/domain/company/requests';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { pickPhotos } from '@/platform/imagePicker';
import type { Loaded } from '@/services/loading';
import { after } from '@/services/timing';
import { radius } from '@/theme';
import { DetailFields } from './components/DetailFields';
import { PlaceField } from './components/PlaceField';

export type CompanyProfileHandle = { editCompanySettingDetails: () => Promise<void> };

/** Fields that the user has changed since the settings were loaded, and not saved yet. */
export type ProfileEdits = Partial<ProfileDetails>;

type Props = {
  isCompanyDetailsEditable: boolean;
  CompanyProfileFuncRef: Ref<CompanyProfileHandle>;
  settings: Loaded<Settings>;
  edits: ProfileEdits;
  setEdits: Dispatch<SetStateAction<ProfileEdits>>;
  onUploading: (running: boolean) => void;
};

/** Groups of fields that one choice fills. A group is saved as a whole, or it could mix with a colleague's choice. */
const choices: (keyof ProfileDetails)[][] = [
  ['country', 'countryCode', 'currency', 'currencySymbol'],
  ['location', 'latitude', 'longitude'],
];

const billing = ['billingAddress', 'billingCity', 'billingPincode'] as const;

const pickLogo = () => pickPhotos({ transparent: true });

/** Shows and edits the firm's profile. "Edit" and "Save" are in the header of the screen around it. */
export function CompanyProfile({ isCompanyDetailsEditable: editable, CompanyProfileFuncRef, ...props }: Props) {
  const { settings, edits, setEdits, onUploading } = props;
  const form = useForm();
  const stored = profileOf(settings.data);
  const details = { ...stored, ...edits };
  const rules = profileRules(details);

  useReloadOnFocus(settings);

  const change = (changes: ProfileEdits) =>
    setEdits((before) => {
      const all: ProfileEdits = { ...before, ...changes };
      const isEdited = (name: keyof ProfileDetails) => name in all && all[name] !== stored[name];
      const choiceOf = (name: keyof ProfileDetails) => choices.find((names) => names.includes(name)) ?? [name];
      return Object.fromEntries(Object.entries(all).filter(([name]) => choiceOf(name as keyof ProfileDetails).some(isEdited)));
    });

  const editCompanySettingDetails = async () => {
    const fault = faultIn(details, neededInProfile);
    if (fault) {
      form.check();
      return void alertLater(1000, fault, 'error');
    }
    const tell = await prepareProfileNotice(details.companyName);
    const { data: profile, error } = await editCompanySettings(edits);
    if (error) return void after(1000, () => notStored('Error while saving the company profile : ', error, 'Try Again Later !!!'));
    void tell();
    settings.setData((before) => before && { ...before, ...profile });
    setEdits({});
    void settings.reload();
  };
  useImperativeHandle(CompanyProfileFuncRef, () => ({ editCompanySettingDetails }));

  if (!settings.data) return <NotLoaded of={settings} />;

  const fields = { rules, details, needed: neededInProfile, editable, onChange: change };
  const isSame = details.billingAddress === details.address && details.billingCity === details.city && details.billingPincode === details.pincode;
  return (
    <FormScroll form={form}>
      <Needed label="Company Logo" missing={details.companyLogo === ''} style={styles.logo}>
        <PictureField
          label="company logo"
          uri={details.companyLogo}
          icon="domain"
          fit="contain"
          editable={editable}
          pick={pickLogo}
          failure="could not edit company logo !!!"
          onStored={(companyLogo) => change({ companyLogo })}
          onUploading={onUploading}
        />
      </Needed>
      <DetailFields {...fields} names={['companyName', 'about', 'email']} />
      {/* Choosing a country sets the currency. Without a currency, the country is marked as missing. */}
      <Needed label="Country" missing={details.currency === ''}>
        {editable ? (
          <SelectField
            {...taskLook}
            search
            label="Country"
            rows={allCountrys}
            text={(name) => name}
            value={details.country || undefined}
            onPick={(country) =>
              change({
                country,
                currency: currencyCode[country] || details.currency,
                currencySymbol: currencies[country] || details.currencySymbol,
                countryCode: countryFlags[country]?.code ?? details.countryCode,
              })
            }
          />
        ) : (
          <TaskField label="Country" value={details.country} editable={false} />
        )}
      </Needed>
      <DetailFields {...fields} names={['address', 'city']} />
      <PlaceField
        details={details}
        setDetails={(update) => {
          const { location, latitude, longitude } = update(details);
          change({ location, latitude, longitude });
        }}
        editable={editable}
      />
      <DetailFields {...fields} names={['pincode']} />
      <TaskField label="Currency" value={details.currency} missing={details.currency === ''} editable={false} />
      <DetailFields {...fields} names={['gstNo']} />
      <DetailFields {...fields} names={['contact']} prefix={details.countryCode} />
      {editable && (
        <Checkbox
          label="Same as Company’s Address"
          checked={isSame}
          onPress={() => {
            const { address, city, pincode } = details;
            const [billingAddress, billingCity, billingPincode] = isSame ? billing.map((name) => stored[name]) : [address, city, pincode];
            change({ billingAddress, billingCity, billingPincode });
          }}
        />
      )}
      <DetailFields {...fields} names={billing} />
    </FormScroll>
  );
}

const styles = StyleSheet.create({ logo: { alignSelf: 'center', borderRadius: radius.pill } });
