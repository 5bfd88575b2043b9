import { StyleSheet, View } from 'react-native';
import { ADD_BUTTON_PADDING, AddButton } from '@/components/buttons/AddButton';
import { Button } from '@/components/buttons/Button';
import { Fact } from '@/components/Fact';
import { Loader2 } from '@/components/feedback/Loader';
import { notStored } from '@/components/feedback/snackbar';
import { Icon } from '@/components/Icon';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { FloatingList } from '@/components/overlay/FloatingList';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { wrapIfLargeText } from '@/components/textScale';
import { deleteHoliday, getCompanySettingDetails, settingsIn } from '@/domain/company/requests';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { useAction, useLoaded } from '@/services/loading';
import { useRight } from '@/services/signedInUser';
import { card, space, touch } from '@/theme';
import { AddOrEditHolidayBottomSheet } from './components/AddOrEditHolidayBottomSheet';

export function CompanyHolidaysScreen() {
  const mayEdit = useRight('companyDetails', 'edit');
  const sheet = useSheet();
  const settings = useLoaded('settings', getCompanySettingDetails, settingsIn, { atOnce: false });
  useReloadOnFocus(settings);
  const holidays = settings.data?.holidays;

  const [remove, removing] = useAction(async (holidayId: string) => {
    const { error } = await deleteHoliday(holidayId);
    if (error) return notStored('Error while deleting a holiday : ', error);
    await settings.reload();
  });

  return (
    <Screen title="Holidays">
      <View style={styles.page}>
        <LoadedList
          list={{ ...settings, data: holidays }}
          empty={
            <EmptyState icon="calendar-star" title="No Holidays to Show">
              {mayEdit && <Button label="Add Holiday" onPress={sheet.open} />}
            </EmptyState>
          }
          style={styles.list}
          drawRow={({ _id, event, date, day }) => (
            <View style={styles.card}>
              <View style={styles.facts}>
                <Fact numberOfLines={2} label="Name" text={event} />
                <Fact share={1.4} numberOfLines={1} label="Date & Day" text={[date, day].filter(Boolean).join(' . ')} />
              </View>
              {mayEdit && (
                <FloatingList
                  rows={['Delete']}
                  text={(label) => label}
                  onPick={() => void remove(_id)}
                  edge="right"
                  buttonLabel={`Options of ${event}`}
                  buttonStyle={styles.more}
                  button={() => <Icon name="dots-vertical" />}
                />
              )}
            </View>
          )}
        />
        {mayEdit && holidays && holidays.length > 0 && <AddButton label="Add Holiday" onPress={sheet.open} />}
      </View>
      {mayEdit && (
        <AddOrEditHolidayBottomSheet addOrEditHolidayBottomSheetRef={sheet} getAllHolidays={() => void settings.reload()} />
      )}
      <Loader2 loading={removing} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  list: { gap: space.m, padding: space.m, paddingBottom: ADD_BUTTON_PADDING },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 60,
    paddingVertical: space.s,
    paddingLeft: space.m,
    ...card,
  },
  facts: { flex: 1, flexDirection: 'row', alignItems: 'center', rowGap: space.s, ...wrapIfLargeText() },
  more: { width: touch, height: touch, alignItems: 'center', justifyContent: 'center' },
});
