import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { listenToOtherTabs } from '@/platform/otherTabs';
import { storage } from '@/platform/storage';
import { latestWrite } from '@/services/latestWrite';
import { reopened, useSaveId } from '@/services/saveId';
import { useSignedInUserId } from '@/services/signedInUser';
import { navigationRef } from './navigationRef';
import { useWorksOffline } from './offline';
import { useFocused } from './useFocused';

const RECORD = 'unsentForms';

type Forms = Record<string, Record<string, unknown> | undefined>;

/** The values of all fields, by form. The key of a form contains the id of its user. */
let forms: Forms = {};
/** Forms that the user has changed. Only these are saved; all others open with fresh defaults. */
let begun = new Set<string>();
/** Begun forms that the user has filled in or seen in this tab, not only in another tab of the browser. */
const own = new Set<string>();
/** Forms that have read their stored values, but have not rendered yet. */
const opening = new Set<string>();
const save = latestWrite(storage, RECORD);

function toText() {
  const kept = Object.fromEntries(Object.entries(forms).filter(([form]) => begun.has(form)));
  // JSON turns dates into strings. Mark them, so that `fromText` can turn them back.
  return JSON.stringify(kept, function (this: Record<string, unknown>, field, value: unknown) {
    return this[field] instanceof Date ? { $day: value } : value;
  });
}
const fromText = (text: string) =>
  JSON.parse(text, (_, value: unknown) =>
    typeof value === 'object' && value !== null && '$day' in value ? new Date(value.$day as string) : value,
  ) as Forms;

/** Deletes the kept values of a form. Call this when the user closes a form whose screen stays, such as one in a dialog. */
export function forgetForm(form: string) {
  // Closing an empty form must not delete what the user has typed into the same form in another tab.
  if (!own.delete(form)) return;
  forms = { ...forms, [form]: undefined };
  begun.delete(form);
  opening.delete(form);
  save(toText);
}

/**
 * Called when a screen fails to render. Deletes the stored values of its form, which an older version of the app may have
 * saved, so that it opens with its defaults.
 */
export const forgetUnrendered = () => opening.forEach(forgetForm);

function read<Value>(form: string, field: string, initial: Value): Value {
  const fields = forms[form];
  if (fields && field in fields && begun.has(form)) {
    opening.add(form);
    own.add(form);
    return fields[field] as Value;
  }
  forms = { ...forms, [form]: { ...fields, [field]: initial } };
  return initial;
}

/** Stores a value until `forgetForm` or another value. Works also after the user has left the screen, unlike `useKept`. */
export function storeValue(form: string, field: string, value: unknown) {
  forms = { ...forms, [form]: { ...forms[form], [field]: value } };
  begun.add(form);
  own.add(form);
  save(toText);
}

export const storedValue = (form: string, field: string): unknown => forms[form]?.[field];

function keep(form: string, field: string, value: unknown) {
  const fields = forms[form] ?? {};
  // Without a value, the form has just been sent or discarded: its fields are empty again, not changed by the user.
  if (!(field in fields)) forms = { ...forms, [form]: { ...fields, [field]: value } };
  else if (fields[field] !== value) storeValue(form, field, value);
}

/** Loads the forms that were open when the app ended. Ignores unreadable data, so that the app can always start. */
export async function restoreForms() {
  let stored: Forms = {};
  try {
    stored = fromText((await storage.getItem(RECORD)) ?? '{}');
  } catch {
    // Start without them.
  }
  // Keep the defaults of the forms on the screen: when the user changes one field, the app stores the others, too.
  forms = { ...forms, ...stored };
  begun = new Set(Object.keys(stored));
}

// Each tab stores the forms of all tabs. Without this, one would delete what the user has typed in another.
listenToOtherTabs(RECORD, () => void restoreForms());

/**
 * Keeps the `useKept` fields of a form until the user leaves the form or it `isSent`, even if the system ends the app, for
 * example while the camera is open. The user can also fill in the form offline, and send it later: the page "No Internet
 * Connection" doesn't cover the screen while this is mounted.
 */
export function useKeptForm(name: string, isSent = false): string {
  useWorksOffline(useFocused());
  return useFormKey(name, isSent);
}

function useFormKey(name: string, isSent = false): string {
  const navigation = useNavigation();
  const form = `${useSignedInUserId()} ${name}`;
  useEffect(
    () =>
      navigation.addListener('beforeRemove', ({ data: { action } }) => {
        // A sign-out replaces the whole root stack. Keep the form then: the user can go on after the next sign-in.
        if (action.target !== navigationRef.getRootState()?.key) forgetForm(form);
      }),
    [navigation, form],
  );
  useEffect(() => {
    if (isSent) forgetForm(form);
  }, [form, isSent]);
  return form;
}

/** Like `useState`, for a field of a `useKeptForm`. */
export function useKept<Value>(form: string, field: string, initial: Value) {
  const [value, setValue] = useState(() => read(form, field, initial));
  useEffect(() => {
    opening.delete(form);
    keep(form, field, value);
  }, [form, field, value]);
  return [value, setValue] as const;
}

/**
 * Like `useState`, for the fields of a record that the user has changed on a screen that also shows it. The app keeps them like
 * a `useKeptForm`. Without any, the screen needs a connection.
 */
export function useKeptEdits<Edits extends object>(name: string) {
  const [edits, setEdits] = useKept(useFormKey(name), 'edits', {} as Edits);
  const isEdited = Object.keys(edits).length > 0;
  useWorksOffline(useFocused() && isEdited);
  return [edits, setEdits, isEdited] as const;
}

/** Returns a save id for a form that can come back after a restart: see `reopened`. */
export function useKeptSaveId(form: string): string {
  const newId = useSaveId();
  const [saveId, setSaveId] = useKept(form, 'saveId', newId);
  const reopen = useEffectEvent(() => {
    if (saveId !== newId) setSaveId(reopened(saveId));
  });
  useEffect(() => reopen(), []);
  return saveId;
}
