import { StyleSheet, Text, View } from 'react-native';
import { ADD_BUTTON_PADDING, AddButton } from '@/components/buttons/AddButton';
import { Fact } from '@/components/Fact';
import { Loader2 } from '@/components/feedback/Loader';
import { notStored } from '@/components/feedback/snackbar';
import { Icon } from '@/components/Icon';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { FloatingList } from '@/components/overlay/FloatingList';
import { scaledLines, wrapIfLargeText } from '@/components/textScale';
import { notifyLocationDeleted } from '@/domain/company/notices';
import { deleteCompanyLocation, getCompanySettingDetails, settingsIn } from '@/domain/company/requests';
import type { CompanyLocation as Location } from '@/domain/company/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { formatDate } from '@/services/dates';
import { useAction, useLoaded } from '@/services/loading';
import { useRight } from '@/services/signedInUser';
import { card, colors, radius, space, touch, type } from '@/theme';

/** Lists the firm's places of work. */
export function CompanyLocation() {
  const navigation = useStaffNavigation();
  const mayEdit = useRight('companyDetails', 'edit');
  const settings = useLoaded('settings', getCompanySettingDetails, settingsIn, { atOnce: false });
  useReloadOnFocus(settings);
  const companyId = settings.data?._id ?? '';

  const [deleteLocation, deleting] = useAction(async (location: Location) => {
    const { error } = await deleteCompanyLocation(companyId, location);
    if (error) return notStored('Error while deleting a company location : ', error);
    void notifyLocationDeleted(location);
    await settings.reload();
  });
  const options = [
    {
      label: 'Edit',
      run: (locationToEdit: Location) =>
        navigation.navigate('AddOrEditLocation', { companyId, isEditingLocation: true, locationToEdit }),
    },
    { label: 'Delete', run: (location: Location) => void deleteLocation(location) },
  ];

  return (
    <View style={styles.page}>
      <LoadedList
        list={{ ...settings, data: settings.data?.companyLocation }}
        empty={<EmptyState icon="map-marker-outline" title="No Locations to Show" />}
        style={styles.list}
        drawRow={(location) => (
          <View style={styles.card}>
            <View style={styles.row}>
              <Text numberOfLines={scaledLines(1)} style={styles.name}>
                {location.locationName}
              </Text>
              {mayEdit && (
                <FloatingList
                  rows={options}
                  text={({ label }) => label}
                  onPick={({ run }) => run(location)}
                  edge="right"
                  buttonLabel={`Options of ${location.locationName}`}
                  buttonStyle={styles.more}
                  button={() => <Icon name="dots-vertical" />}
                />
              )}
            </View>
            <View style={styles.panel}>
              <Fact numberOfLines={1} label="Created on" text={formatDate(location.createdDate, 'D MMM, YY')} />
              <Fact numberOfLines={1} label="Created By" text={location.createdName} />
              <Fact numberOfLines={1} label="City" text={location.city} />
            </View>
            <Fact numberOfLines={1} label="Address" text={location.location} />
          </View>
        )}
      />
      {mayEdit && settings.data && (
        <AddButton
          label="Add Location"
          onPress={() => navigation.navigate('AddOrEditLocation', { companyId, isEditingLocation: false })}
        />
      )}
      <Loader2 loading={deleting} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  list: { gap: space.m, padding: space.m, paddingBottom: ADD_BUTTON_PADDING },
  card: { gap: space.s, padding: space.m, ...card },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: touch },
  name: { ...type.heading, flex: 1 },
  more: { width: touch, height: touch, alignItems: 'center', justifyContent: 'center', marginRight: -space.s },
  panel: { flexDirection: 'row', rowGap: space.s, ...wrapIfLargeText(), padding: space.m, borderRadius: radius.field, backgroundColor: colors.surface },
});
