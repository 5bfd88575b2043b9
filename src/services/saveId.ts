import { randomUUID } from 'expo-crypto';
import { useState } from 'react';

/**
 * Returns an id for a form, which the app sends with each save. If the user saves again after a lost answer, the services
 * store the form only once, as it was sent last.
 */
export const useSaveId = () => useState(randomUUID)[0];

export const saveHeader = (saveId: string) => ({ 'Idempotency-Key': saveId });
