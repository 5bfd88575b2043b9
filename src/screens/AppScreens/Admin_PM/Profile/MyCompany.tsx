import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useUploading } from '@/components/attachments/useUploading';
import { Button } from '@/components/buttons/Button';
import { alertLater, ErrorAlert, notStored } from '@/components/feedback/snackbar';
import { Checkbox } from '@/components/fields/Checkbox';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { Needed } from '@/components/fields/Needed';
import { PictureField } from '@/components/fields/PictureField';
import { TaskField } from '@/components/fields/TaskField';
import { Screen } from '@/components/Screen';
import { fillRow, wrapIfLargeText } from '@/components/textScale';
import { changedCompany, type CompanyDraft, draftOf, faultInCompany } from '@/domain/company/companies';
import { addCompany, editCompany } from '@/domain/company/requests';
import type { CompanyType } from '@/domain/company/types';
import { useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { isValidEmail, phoneDigits } from '@/services/inputChecks';
import { useAction } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { after, useLater } from '@/services/timing';
import { colors, space, type } from '@/theme';
import { TypeChips } from './components/TypeChips';

/** Adds, shows or edits one of the user's own companies. */
export function MyCompany() {
  const { companyData, editable, addCompany: isNew } = useRoute<RouteProp<StaffRoutes, 'MyCompany'>>().params;
  const company = Array.isArray(companyData) ? undefined : companyData;
  const isEditing = isNew || editable;
  const navigation = useNavigation();
  const moveOn = useMoveOn();
  const later = useLater();
  const form = useForm();
  const [isSaved, setSaved] = useState(false);
  const kept = useKeptForm(`company ${company?._id ?? ''}`, isSaved);
  const saveId = useKeptSaveId(kept);
  const userId = useSignedInUserId();
  const [stored] = useKept(kept, 'stored', draftOf(company));
  const [draft, setDraft] = useKept(kept, 'draft', stored);
  const [isUploading, onUploading] = useUploading();
  const change = (changes: Partial<CompanyDraft>) => setDraft((before) => ({ ...before, ...changes }));

  const finish = (said: string, from: number, back: number) => {
    setSaved(true);
    alertLater(from, said, 'success');
    later(back, () => moveOn(() => navigation.goBack()));
  };
  const addNewComapny = async () => {
    const fault = faultInCompany(draft);
    if (fault) {
      form.check();
      return void after(300, () => ErrorAlert(fault));
    }
    const { error } = await addCompany({ ...draft, userId, isDefault: true }, saveId);
    if (error) return notStored('Error while adding a company : ', error, 'Error ! Try Later');
    finish('Successfully Added', 100, 200);
  };
  const editComapny = async (_id: string) => {
    const { error } = await editCompany(_id, changedCompany(stored, draft));
    if (error) return notStored('Error while editing a company : ', error, 'Error ! Try Later');
    finish('Successfully Updated', 300, 300);
  };
  const [save, saving] = useAction(async () => (company ? editComapny(company._id) : addNewComapny()));
  const leave = useLeaving((draft !== stored || isUploading) && !isSaved, { sending: saving });

  const isPresentInCompanyType = (kind: CompanyType) =>
    setDraft((before) => {
      const { companyType } = before;
      const isPresent = companyType.includes(kind);
      return { ...before, companyType: isPresent ? companyType.filter((one) => one !== kind) : [...companyType, kind] };
    });

  /** Only a new company needs all fields: an edit keeps the stored values. */
  const needs = (isMissing: boolean) => isNew && isMissing;
  return (
    <Screen oneLine title={company?.companyName ?? 'ADD COMPANY'} onBack={leave}>
      <FormScroll form={form}>
        <PictureField
          label="company logo"
          uri={draft.companyLogo}
          icon="domain"
          fit="contain"
          editable={isEditing}
          onStored={(companyLogo) => change({ companyLogo })}
          onUploading={onUploading}
        />
        <View style={styles.row}>
          <Text accessibilityRole="header" style={[type.heading, styles.fill]}>
            My Company
          </Text>
          {isEditing && (
            <>
              <Button kind="text" label="CANCEL" disabled={saving} onPress={leave} />
              <Button label=" SAVE " busy={saving} disabled={isUploading || isSaved} onPress={() => void save()} />
            </>
          )}
        </View>
        <Needed label="Company Type" missing={needs(draft.companyType.length === 0)} style={styles.types}>
          <Text style={type.label}>
            Company Type
            {isNew && <Text style={styles.star}> *</Text>}
          </Text>
          <TypeChips chosen={draft.companyType} onPress={isEditing ? isPresentInCompanyType : undefined} />
        </Needed>
        {draft.companyType.includes('Manufacturing') && (
          <Checkbox
            label="  Mark this as Vendor"
            checked={draft.isVendorCompany ?? false}
            onPress={() => {
              if (isEditing) change({ isVendorCompany: !draft.isVendorCompany });
            }}
          />
        )}
        <TaskField
          required={isNew}
          label="Company Name"
          value={draft.companyName}
          missing={needs(draft.companyName === '')}
          maxLength={40}
          editable={isEditing}
          onChangeText={(companyName) => change({ companyName })}
        />
        <TaskField multiline label="About" value={draft.about} editable={isEditing} onChangeText={(about) => change({ about })} />
        <TaskField
          required={isNew}
          label="Company Email ID"
          value={draft.companyEmail}
          missing={needs(!isValidEmail(draft.companyEmail))}
          keyboardType="email-address"
          autoCapitalize="none"
          editable={isNew}
          onChangeText={(companyEmail) => change({ companyEmail })}
        />
        <TaskField
          multiline
          required={isNew}
          label="Permanent Address"
          value={draft.permanentAddress}
          missing={needs(draft.permanentAddress === '')}
          editable={isEditing}
          onChangeText={(permanentAddress) => change({ permanentAddress })}
        />
        <TaskField
          required={isNew}
          label="GST Number"
          value={draft.gstNumber}
          missing={needs(draft.gstNumber.length !== 15)}
          maxLength={15}
          autoCapitalize="characters"
          editable={isEditing}
          onChangeText={(gstNumber) => change({ gstNumber: gstNumber.toUpperCase() })}
        />
        <TaskField
          required={isNew}
          label="Contact Number"
          value={draft.companyNumber}
          missing={needs(draft.companyNumber.length !== 10)}
          keyboardType="number-pad"
          editable={isEditing}
          onChangeText={(text) => change({ companyNumber: phoneDigits(text) ?? draft.companyNumber })}
        />
      </FormScroll>
    </Screen>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: 48, ...wrapIfLargeText() },
  fill: fillRow(),
  star: { color: colors.error },
  // Keeps the outline that marks a missing value off the text.
  types: { margin: -space.xs, padding: space.xs },
});
