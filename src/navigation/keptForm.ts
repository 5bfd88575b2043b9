import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { storage } from '@/platform/storage';
import { latestWrite } from '@/services/latestWrite';
import { useSaveId } from '@/services/saveId';
import { useSignedInUserId } from '@/services/signedInUser';
import { navigationRef } from './navigationRef';
import { useWorksOffline } from './offline';
import { useFocused } from './useFocused';

const RECORD = 'unsentForms';

type Forms = Record<string, Record<string, unknown> | undefined>;

/** What stands in the fields, by user and form. */
let forms: Forms = {};
/** In these something was entered. Others open as new ones, with the day and the like of then. */
let begun = new Set<string>();
/** What was kept of these is read, and not on the screen yet. */
const opening = new Set<string>();
const save = latestWrite(storage, RECORD);

function toText() {
  const kept = Object.fromEntries(Object.entries(forms).filter(([form]) => begun.has(form)));
  // JSON makes texts of days, and these would stay texts.
  return JSON.stringify(kept, function (this: Record<string, unknown>, field, value: unknown) {
    return this[field] instanceof Date ? { $day: value } : value;
  });
}
const fromText = (text: string) =>
  JSON.parse(text, (_, value: unknown) =>
    typeof value === 'object' && value !== null && '$day' in value ? new Date(value.$day as string) : value,
  ) as Forms;

function forget(form: string) {
  forms = { ...forms, [form]: undefined };
  begun.delete(form);
  opening.delete(form);
  save(toText);
}

/** After a screen could not be drawn: perhaps an older version of the app kept its form, which now opens as a new one. */
export const forgetUndrawn = () => opening.forEach(forget);

function read<Value>(form: string, field: string, initial: Value): Value {
  const fields = forms[form];
  if (!fields || !(field in fields)) return initial;
  opening.add(form);
  return fields[field] as Value;
}

function keep(form: string, field: string, value: unknown) {
  const fields = forms[form] ?? {};
  const opens = !(field in fields);
  if (!opens && fields[field] === value) return;
  forms = { ...forms, [form]: { ...fields, [field]: value } };
  if (opens) return;
  begun.add(form);
  save(toText);
}

/** Finds the forms that were open when the app ended. Whatever is stored, the app starts. */
export async function restoreForms() {
  try {
    forms = fromText((await storage.getItem(RECORD)) ?? '{}');
  } catch {
    forms = {};
  }
  begun = new Set(Object.keys(forms));
}

/**
 * The system may end the app at any moment, as while its camera is open. What stands in the fields of this form, those
 * of `useKept`, is there again when it is opened next; until people leave it or it `isSent`. So people can also write
 * it where there is no connection, as in a basement, and send it later.
 */
export function useKeptForm(name: string, isSent = false): string {
  const navigation = useNavigation();
  useWorksOffline(useFocused());
  const form = `${useSignedInUserId()} ${name}`;
  useEffect(
    () =>
      navigation.addListener('beforeRemove', ({ data: { action } }) => {
        // Who was signed out in the middle of it goes on after the next sign-in.
        if (action.target !== navigationRef.getRootState()?.key) forget(form);
      }),
    [navigation, form],
  );
  useEffect(() => {
    if (isSent) forget(form);
  }, [form, isSent]);
  return form;
}

/** As `useState`, for a field of a `useKeptForm`. */
export function useKept<Value>(form: string, field: string, initial: Value) {
  const [value, setValue] = useState(() => read(form, field, initial));
  useEffect(() => {
    opening.delete(form);
    keep(form, field, value);
  }, [form, field, value]);
  return [value, setValue] as const;
}

/** What was sent before the app ended, and is sent again after that, counts once. */
export const useKeptSaveId = (form: string) => useKept(form, 'saveId', useSaveId())[0];
