import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { Text } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { notStored } from '@/components/feedback/snackbar';
import { FormScroll } from '@/components/fields/FormScroll';
import { TimeField } from '@/components/fields/PickerFields';
import { TaskField, taskLook } from '@/components/fields/TaskField';
import { useAmountText } from '@/components/fields/useAmountText';
import { Screen } from '@/components/Screen';
import { notifyAttendanceSaved } from '@/domain/company/notices';
import { editWorkTiming } from '@/domain/company/requests';
import type { AttendanceSettings } from '@/domain/company/types';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { formatDate } from '@/services/dates';
import { readWhole } from '@/services/inputChecks';
import { useAction } from '@/services/loading';
import { mergeFields } from '@/services/mergeEdits';
import { useRight } from '@/services/signedInUser';
import { type } from '@/theme';

const rulesOf = ({ attendanceRadius, attendanceClockIn, attendancePunchOut }: Partial<AttendanceSettings> = {}) => ({
  attendanceRadius,
  attendanceClockIn,
  attendancePunchOut,
});

/** Edits the rules for clocking in: how near people must be to a place of work, and at which times. */
export function CompanyAttendance() {
  const { companySettingDetails } = useRoute<RouteProp<StaffRoutes, 'CompanyAttendance'>>().params;
  const navigation = useNavigation();
  const moveOn = useMoveOn();
  const mayEdit = useRight('companyDetails', 'edit');
  const stored = rulesOf(companySettingDetails);
  const [values, setValues] = useState(stored);
  const [isSaved, setSaved] = useState(false);
  const change = (changes: Partial<AttendanceSettings>) => setValues((before) => ({ ...before, ...changes }));
  const radiusText = useAmountText(String(values.attendanceRadius ?? ''), (attendanceRadius) => change({ attendanceRadius }), readWhole);
  const isChanged = Object.entries(values).some(([name, value]) => value !== stored[name as keyof AttendanceSettings]);

  const [editAttendanceDetails, saving] = useAction(async () => {
    const { error } = await editWorkTiming((latest) => mergeFields(rulesOf(latest), stored, values));
    if (error) return notStored('Error while saving the attendance settings : ', error);
    setSaved(true);
    void notifyAttendanceSaved(stored, values);
    moveOn(() => navigation.goBack());
  });
  const leave = useLeaving(isChanged && !isSaved, { sending: saving });

  const time = (name: 'attendanceClockIn' | 'attendancePunchOut', title: string) =>
    mayEdit ? (
      <TimeField
        {...taskLook}
        label="Select Time"
        spoken={`Select Time, ${title}`}
        icon="chevron-down"
        value={values[name]}
        onPick={(picked) => change({ [name]: formatDate(picked, 'h:mm A') })}
      />
    ) : (
      <TaskField label="Time" value={values[name] ?? ''} editable={false} />
    );
  return (
    <Screen
      title="Attendance"
      onBack={leave}
      right={
        isChanged && (
          <Button kind="text" label="Save" busy={saving} disabled={isSaved} onPress={() => void editAttendanceDetails()} />
        )
      }
    >
      <FormScroll>
        <Text style={type.heading}>Attendance Radius</Text>
        <TaskField
          label="Select Distance"
          unit="Meters"
          keyboardType="number-pad"
          editable={mayEdit}
          {...radiusText}
        />
        <Text style={type.heading}>Clock in Time</Text>
        {time('attendanceClockIn', 'Clock in Time')}
        <Text style={type.heading}>Punch Out Time</Text>
        {time('attendancePunchOut', 'Punch Out Time')}
      </FormScroll>
    </Screen>
  );
}
