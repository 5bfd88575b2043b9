import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import type { SheetControl } from '@/components/overlay/Sheet';

type Props = { sheetRef: SheetControl; msg: string; update?: () => void };

/** Says for a second that an action has succeeded, then calls `update`. */
export const ProjectOptionsUpdatedSheet = ({ sheetRef, msg, update }: Props) => (
  <SuccessSheet sheetRef={sheetRef} lines={[msg]} duration={1000} delay={200} isFunction next={update} pictureSize={84} />
);
