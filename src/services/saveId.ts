import { randomUUID } from 'expo-crypto';
import { useState } from 'react';

/** A form's own id, sent with its save: after a lost answer the same save counts once, as sent last. */
export const useSaveId = () => useState(randomUUID)[0];

export const saveHeader = (saveId: string) => ({ 'Idempotency-Key': saveId });
