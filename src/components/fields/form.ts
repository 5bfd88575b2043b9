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
import { createObservable } from '@/services/observable';

type Gap = { id: string; label: string; place: RefObject<ComponentRef<typeof View> | null> };

function createForm() {
  /** Empty fields that must be filled. */
  const gaps = createObservable<readonly Gap[]>([]);
  /** Those that were empty when somebody wanted to go on. */
  const marked = createObservable<readonly Gap[]>([]);
  return {
    gaps,
    marked,
    /** Marks what is missing and scrolls to the first of it. Tells whether the form is complete. */
    check() {
      marked.set([...gaps.get()]);
      return gaps.get().length === 0;
    },
  };
}

export type Form = ReturnType<typeof createForm>;

/** Knows what is `missing` in the fields of the `FormScroll` that it is given to. */
export const useForm = () => useState(createForm)[0];

/** For fields that no form asks. */
export const noForm = createForm();
export const FormContext = createContext(noForm);

type Place = ComponentRef<typeof View>;
/** Scrolls to a part of the form, unless all of it is in sight. */
export const ScrollContext = createContext<(place: Place) => void>(() => undefined);

/** For a part of a `FormScroll` that people come for: it is scrolled to as it appears. */
export function useScrolledTo(wanted = true) {
  const scrollTo = use(ScrollContext);
  const place = useRef<Place>(null);
  const scrollHere = useEffectEvent(() => {
    if (wanted && place.current) scrollTo(place.current);
  });
  useEffect(() => scrollHere(), []);
  return place;
}

/** For fields: tells their form of a gap, and them whether to show it. */
export function useMissingMark(label: string, missing = false) {
  const { gaps, marked } = use(FormContext);
  const id = useId();
  const place = useRef<ComponentRef<typeof View>>(null);
  useLayoutEffect(() => {
    if (!missing || gaps === noForm.gaps) return undefined;
    const gap = { id, label, place };
    gaps.set([...gaps.get(), gap]);
    return () => gaps.set(gaps.get().filter((other) => other !== gap));
  }, [gaps, id, label, missing]);
  const isMarked = () => missing && marked.get().some((gap) => gap.id === id);
  return { place, marked: useSyncExternalStore(marked.subscribe, isMarked, isMarked) };
}

// "TASK NAME" and "Due Date*" in the middle of a sentence.
const named = ({ label }: Gap) => label.replace(/[*:]/g, '').trim().replace(/\B[A-Z]{3,}/g, (end) => end.toLowerCase());

/** The names of what is missing. */
export const useMissing = ({ gaps }: Form = noForm) => [
  ...new Set(useSyncExternalStore(gaps.subscribe, gaps.get, gaps.get).map(named)),
];
