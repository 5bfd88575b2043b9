import {
  type ComponentRef,
  createContext,
  type RefObject,
  use,
  useEffect,
  useEffectEvent,
  useId,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import type { View } from 'react-native';
import { announce } from '@/platform/announce';
import { createObservable } from '@/services/observable';

type MissingField = { id: string; label: string; place: RefObject<ComponentRef<typeof View> | null> };

function createForm() {
  /** The required fields that are empty now. */
  const missingFields = createObservable<readonly MissingField[]>([]);
  /** The fields that were missing when the user last tried to go on. They are drawn red until they are filled. */
  const marked = createObservable<readonly MissingField[]>([]);
  return {
    missingFields,
    marked,
    /** Marks and names the missing fields, and scrolls to the first one. Returns whether the form is complete. */
    check() {
      const missing = missingFields.get();
      marked.set([...missing]);
      if (missing.length > 0) announce(stillNeeded(namesOf(missing)));
      return missing.length === 0;
    },
  };
}

export type Form = ReturnType<typeof createForm>;

/** Creates a form that knows its missing fields. Pass it to a `FormScroll`, whose fields then report to it. */
export const useForm = () => useState(createForm)[0];

/** The default for fields outside a form: nobody checks them. */
export const noForm = createForm();
export const FormContext = createContext(noForm);

type Place = ComponentRef<typeof View>;
/** Scrolls a part of the form into view, unless all of it is visible. */
export const ScrollContext = createContext<(place: Place) => void>(() => undefined);

/** Scrolls the `FormScroll` to the view with the returned ref, as soon as this component mounts. */
export function useScrolledTo(wanted = true) {
  const scrollTo = use(ScrollContext);
  const place = useRef<Place>(null);
  const scrollHere = useEffectEvent(() => {
    if (wanted && place.current) scrollTo(place.current);
  });
  useEffect(() => scrollHere(), []);
  return place;
}

/** Tells the form that a field is missing, and returns whether the field should mark itself. */
export function useMissingMark(label: string, missing = false) {
  const { missingFields, marked } = use(FormContext);
  const id = useId();
  const place = useRef<ComponentRef<typeof View>>(null);
  useLayoutEffect(() => {
    if (!missing || missingFields === noForm.missingFields) return undefined;
    const field = { id, label, place };
    missingFields.set([...missingFields.get(), field]);
    return () => missingFields.set(missingFields.get().filter((other) => other !== field));
  }, [missingFields, id, label, missing]);
  const isMarked = () => missing && marked.get().some((field) => field.id === id);
  return { place, marked: useSyncExternalStore(marked.subscribe, isMarked, isMarked) };
}

// Writes a label such as "TASK NAME" or "Due Date*" as it reads in the middle of a sentence.
const named = ({ label }: MissingField) => label.replace(/[*:]/g, '').trim().replace(/\B[A-Z]{3,}/g, (end) => end.toLowerCase());

const namesOf = (fields: readonly MissingField[]) => [...new Set(fields.map(named))];

/** Returns the names of the missing fields. */
export const useMissing = ({ missingFields }: Form = noForm) =>
  namesOf(useSyncExternalStore(missingFields.subscribe, missingFields.get, missingFields.get));

export const stillNeeded = (names: string[]) => `Still needed: ${names.join(', ')}`;
