import { StyleSheet, View } from 'react-native';
import { useUploading } from '@/components/attachments/useUploading';
import { AddButton } from '@/components/buttons/AddButton';
import { Screen } from '@/components/Screen';
import { TopTabs } from '@/components/TopTabs';
import type { ProfileEdits } from '@/domain/people/ownProfile';
import { useKeptEdits } from '@/navigation/keptForm';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useLeaving } from '@/navigation/useLeaving';
import { useAction } from '@/services/loading';
import { useAppSelector } from '@/store';
import { colors } from '@/theme';
import { AllCompany } from './AllCompany';
import { PersonalDetails } from './PersonalDetails';
import { Security } from './Security';

/** The signed-in user's profile, for staff and for the firm's clients. */
export function Profile() {
  const navigation = useStaffNavigation();
  const { _id = '', isClient = false } = useAppSelector(({ userInfoReducer }) => userInfoReducer.userInfo.data) ?? {};
  const [edits, setEdits, isEdited] = useKeptEdits<ProfileEdits>('profile');
  const [isUploading, onUploading] = useUploading();
  const [save, saving] = useAction((store: () => Promise<void>) => store());
  const leave = useLeaving(isUploading || isEdited, { sending: saving });

  const companies = () => (
    <View style={styles.fill}>
      <AllCompany id={_id} />
      <AddButton
        label="Add Company"
        onPress={() => navigation.navigate('MyCompany', { companyData: [], editable: false, addCompany: true })}
      />
    </View>
  );
  return (
    <Screen title="My Profile" onBack={leave} {...(isClient && { ground: colors.client, ink: colors.white })}>
      <TopTabs
        lazy
        scrollable={!isClient}
        look={{ selected: isClient ? colors.client : colors.primaryLight }}
        tabs={[
          {
            name: 'Personal Details',
            draw: () => (
              <PersonalDetails
                userId={_id}
                edits={edits}
                setEdits={setEdits}
                isUploading={isUploading}
                onUploading={onUploading}
                save={save}
                saving={saving}
              />
            ),
          },
          { name: 'Password', draw: () => <Security userData={{ _id, isClient }} /> },
          ...(isClient ? [] : [{ name: 'Companies', draw: companies }]),
        ]}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
