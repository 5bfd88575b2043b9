import dayjs from 'dayjs';
import { useState } from 'react';
import { Keyboard, Pressable, StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native';
import { alertLater } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { Needed } from '@/components/fields/Needed';
import { DayPicker } from '@/components/fields/PickerFields';
import { Icon } from '@/components/Icon';
import { ScreenHeader } from '@/components/ScreenHeader';
import { askForCallBack, type CallBackRequest } from '@/domain/people/requests';
import { GlobalStyles } from '@/globalStyles';
import { today } from '@/services/days';
import { phoneDigits, plainDigits } from '@/services/inputChecks';
import { useAction } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { colors, fonts, radius, space, type } from '@/theme';
import { CallBackPromised } from './components/CallBackPromised';
import { SignInButton } from './components/SignInButton';

type Field = Exclude<keyof CallBackRequest, 'dateToConnect'>;

const fields: ({ name: Field; label: string; required?: boolean; read?: (text: string) => string | undefined } & TextInputProps)[] = [
  {
    name: 'fullName',
    label: 'Full Name',
    required: true,
    placeholder: 'Enter your Full name',
    autoCapitalize: 'words',
    autoComplete: 'name',
    maxLength: 50,
  },
  { name: 'email', label: 'Email Address', required: true, placeholder: 'Enter your email address', autoComplete: 'email' },
  {
    name: 'mobileNumber',
    label: 'Mobile Number',
    placeholder: 'Enter your mobile number',
    read: phoneDigits,
    keyboardType: 'number-pad',
  },
  { name: 'address', label: 'Address', placeholder: 'Enter your complete Address' },
  { name: 'propertyType', label: 'Property Type', placeholder: 'Enter your property type' },
  { name: 'renovationType', label: 'Renovation Type', placeholder: 'Enter the type of renovation' },
  { name: 'budget', label: 'Budget', placeholder: 'Enter your overall  budget', read: plainDigits, keyboardType: 'numeric', maxLength: 9 },
];

const asTyped = (text: string) => text;

const empty: Record<Field, string> = {
  fullName: '',
  email: '',
  mobileNumber: '',
  address: '',
  propertyType: '',
  renovationType: '',
  budget: '',
};

/** A form in which people without an account ask to be called back. */
export function SignUp() {
  const [typed, setTyped] = useState(empty);
  const [date, setDate] = useState(today);
  const [promised, setPromised] = useState(false);
  const form = useForm();

  const [submitData, sending] = useAction(async () => {
    Keyboard.dismiss();
    if (!form.check()) {
      alertLater(100, 'Please Fill The Form!!!', 'warning');
      return;
    }
    const { error } = await askForCallBack({ ...typed, dateToConnect: date.toISOString() });
    if (error) {
      logFailure('Call-back request failed', error);
      alertLater(100, 'Error!!! Try Later!', 'error');
    } else setPromised(true);
  });

  const day = dayjs(date).format('MMMM D, YYYY');
  return (
    <View style={styles.page}>
      <View style={[GlobalStyles.iosElevation, styles.header]}>
        <ScreenHeader title="Register" />
      </View>
      <FormScroll form={form} style={styles.fill} contentStyle={styles.form}>
        {fields.map(({ name, label, required, read = asTyped, ...input }) => (
          <View key={name} style={styles.field}>
            <Text style={type.label}>
              {label}
              {required && <Text style={styles.required}> *</Text>}
            </Text>
            <Needed label={label} missing={required === true && typed[name] === ''}>
              <TextInput
                accessibilityLabel={label}
                placeholderTextColor={colors.textFaint}
                maxFontSizeMultiplier={1.3}
                style={styles.box}
                value={typed[name]}
                onChangeText={(text) => setTyped((before) => ({ ...before, [name]: read(text) ?? before[name] }))}
                {...input}
              />
            </Needed>
          </View>
        ))}
        <View style={styles.field}>
          <Text style={type.label}>Date to connect</Text>
          <DayPicker value={date} min="today" onPick={setDate}>
            {(open) => (
              <Pressable
                accessibilityRole="button"
                accessibilityLabel={`Date to connect ${day}`}
                style={[styles.box, styles.date]}
                onPress={open}
              >
                <Text style={styles.day}>{day}</Text>
                <Icon name="calendar-blank-outline" size={20} />
              </Pressable>
            )}
          </DayPicker>
        </View>
      </FormScroll>
      <SignInButton bar label="Submit" busy={sending} onPress={submitData} />
      <CallBackPromised visible={promised} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  header: { zIndex: 1 },
  fill: { flex: 1 },
  form: { gap: space.l },
  field: { gap: space.xs },
  required: { color: colors.error },
  box: {
    height: 48,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
    fontFamily: fonts.regular,
    fontSize: 16,
    color: colors.text,
  },
  date: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  day: { fontFamily: fonts.regular, fontSize: 16, color: colors.text },
});
