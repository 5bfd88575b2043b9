import { useState } from 'react';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { useSheet } from '@/components/overlay/Sheet';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useLater } from '@/services/timing';

/** Shows a sheet such as "File Successfully Archived", unless the user has left the screen. */
export function useSuccess() {
  const control = useSheet();
  const moveOn = useMoveOn();
  const later = useLater();
  const [lines, setLines] = useState<string[]>([]);
  const tell = (what: 'File' | 'Folder', done: string) => {
    setLines([`${what} Successfully`, done]);
    later(300, () => moveOn(control.open));
  };
  return { tell, sheet: <SuccessSheet sheetRef={control} lines={lines} duration={1000} height={270} /> };
}
