import { useRef, useState } from 'react';
import { companyDetails } from '@/companyDetails';
import { Button } from '@/components/buttons/Button';
import { Screen } from '@/components/Screen';
import { TopTabs } from '@/components/TopTabs';
import { useUploading } from '@/components/attachments/useUploading';
import { getCompanySettingDetails, settingsIn } from '@/domain/company/requests';
import { useKeptEdits } from '@/navigation/keptForm';
import { useLeaving } from '@/navigation/useLeaving';
import { useAction, useLoaded } from '@/services/loading';
import { useRight } from '@/services/signedInUser';
import { BillingAndPayment } from './BillingAndPayment';
import { CompanyAndCalender } from './CompanyAndCalender';
import { CompanyLocation } from './CompanyLocation';
import { CompanyProfile, type CompanyProfileHandle, type ProfileEdits } from './CompanyProfile';

/** Only the brand's own build has the billing tab: other builds don't sell the app. */
const sellsTheApp = companyDetails.name === 'Korvane';

/** The firm's settings. Users without the right to edit can only read them. */
export function CompanySettingMainScreen() {
  const mayEdit = useRight('companyDetails', 'edit');
  const [tab, setTab] = useState(0);
  const [edits, setEdits, isTyped] = useKeptEdits<ProfileEdits>('company profile');
  const [isCompanyDetailsEditable, setIsCompanyDetailsEditable] = useState(isTyped);
  const [isUploading, onUploading] = useUploading();
  const CompanyProfileFuncRef = useRef<CompanyProfileHandle>(null);
  const settings = useLoaded('settings', getCompanySettingDetails, settingsIn, { atOnce: false });

  const [save, saving] = useAction(async () => {
    setIsCompanyDetailsEditable(false);
    await CompanyProfileFuncRef.current?.editCompanySettingDetails();
  });
  const leave = useLeaving(isTyped || isUploading, { sending: saving });

  const changeTab = (at: number) => {
    setTab(at);
    // With unsaved changes the profile stays in edit mode.
    if (at === 0 && !isTyped) setIsCompanyDetailsEditable(false);
  };

  return (
    <Screen
      title="Company Setting"
      onBack={leave}
      right={
        tab === 0 &&
        mayEdit &&
        settings.data && (
          <Button
            kind="text"
            label={isCompanyDetailsEditable ? 'Save' : 'Edit'}
            busy={saving}
            disabled={isUploading}
            onPress={() => (isCompanyDetailsEditable ? void save() : setIsCompanyDetailsEditable(true))}
          />
        )
      }
    >
      <TopTabs
        scrollable
        lazy
        onChange={changeTab}
        tabs={[
          {
            name: 'CompanyProfile',
            label: 'Company Profile',
            draw: () => (
              <CompanyProfile
                isCompanyDetailsEditable={isCompanyDetailsEditable}
                CompanyProfileFuncRef={CompanyProfileFuncRef}
                settings={settings}
                edits={edits}
                setEdits={setEdits}
                onUploading={onUploading}
              />
            ),
          },
          { name: 'Location', draw: () => <CompanyLocation /> },
          { name: 'CompanyAndCalendar', label: 'Company & Calendar', draw: () => <CompanyAndCalender /> },
          ...(sellsTheApp ? [{ name: 'BillingAndPayment', label: 'Billing & Payment', draw: () => <BillingAndPayment /> }] : []),
        ]}
      />
    </Screen>
  );
}
