import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import type { SheetControl } from '@/components/overlay/Sheet';

// Both sheets stay open until the user closes them, or until the screen that has opened them closes them.

export const NewRoleConfirmationSheet = ({ newRoleConfirmationSheetRef }: { newRoleConfirmationSheetRef: SheetControl }) => (
  <SuccessSheet sheetRef={newRoleConfirmationSheetRef} height={240} duration={Infinity} lines={['New Role Added', 'Successfully']} />
);

export const NewUserConfirmationSheet = ({ newUserConfirmationSheetRef }: { newUserConfirmationSheetRef: SheetControl }) => (
  <SuccessSheet sheetRef={newUserConfirmationSheetRef} height={240} duration={Infinity} lines={['New Member Added', 'Successfully']} />
);
