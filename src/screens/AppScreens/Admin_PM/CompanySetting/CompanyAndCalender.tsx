import { View } from 'react-native';
import { LoadingSpinner } from '@/components/lists/ListStates';
import { getCompanySettingDetails, settingsIn } from '@/domain/company/requests';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { useLoaded } from '@/services/loading';
import { MenuEntry, menuStyle } from './components/MenuEntry';

/** A menu that leads to working hours, attendance and holidays. */
export function CompanyAndCalender() {
  const navigation = useStaffNavigation();
  const settings = useLoaded('settings', getCompanySettingDetails, settingsIn, { atOnce: false });
  useReloadOnFocus(settings);
  if (settings.loading && !settings.data) return <LoadingSpinner />;
  return (
    <View style={menuStyle}>
      <MenuEntry icon="clock-outline" label="Work Timing" onPress={() => navigation.navigate('CompanyWorkingTimeScreen')} />
      <MenuEntry
        icon="map-marker-radius-outline"
        label="Attendance"
        onPress={() => navigation.navigate('CompanyAttendance', { companySettingDetails: settings.data })}
      />
      <MenuEntry icon="calendar-star" label="Holidays" onPress={() => navigation.navigate('CompanyHolidaysScreen')} />
    </View>
  );
}
