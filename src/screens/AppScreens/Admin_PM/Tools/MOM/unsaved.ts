import { useEffect } from 'react';
import type { MomDetails } from '@/domain/minutes/types';
import { after } from '@/services/timing';
import { getState, useAppDispatch } from '@/store';
import { dropMinutes, keepMinutes } from '@/store/minutes/actions';
import type { UnsavedMinutes } from '@/store/minutes/types';

/** What the device has kept under the key; nothing once the draft was stored anew. */
export function unsavedMinutes(key: string, { updatedAt }: MomDetails): UnsavedMinutes | undefined {
  const kept = getState().minutesReducer.unsaved[key];
  return kept?.momDetails.updatedAt === updatedAt ? kept : undefined;
}

/** Phones close apps, most of all while the camera is open: what is written outlasts that. Gives what forgets it. */
export function useKeptMinutes(key: string, isTyped: boolean, { momDetails, projectName }: UnsavedMinutes) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    const minutes = { momDetails, projectName };
    return after(500, () => void dispatch(isTyped ? keepMinutes({ key, minutes }) : dropMinutes(key)));
  }, [dispatch, key, isTyped, momDetails, projectName]);
  return () => void dispatch(dropMinutes(key));
}
