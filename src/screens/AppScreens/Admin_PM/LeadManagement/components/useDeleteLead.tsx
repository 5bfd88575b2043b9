import { notStored } from '@/components/feedback/snackbar';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { useSheet } from '@/components/overlay/Sheet';
import { askBefore } from '@/components/overlay/systemDialog';
import { deleteLead } from '@/domain/leads/requests';
import type { LeadRecord } from '@/domain/leads/types';
import { useAction } from '@/services/loading';

type Steps = { /** At once. */ onDeleted?: (lead: LeadRecord) => void; /** Once that has been said. */ next?: () => void };

/** Asks and deletes; its sheet says that it is done. */
export function useDeleteLead({ onDeleted, next }: Steps) {
  const success = useSheet();
  const [deletelead] = useAction(async (lead: LeadRecord) => {
    const { error } = await deleteLead(lead._id);
    if (error) return notStored('Error while deleting a lead : ', error);
    success.open();
    onDeleted?.(lead);
  });
  const ask = (lead: LeadRecord) =>
    askBefore({ title: 'Delete Lead', text: 'Are you sure you want to delete the lead from system?' }, 'Confirm', () => void deletelead(lead));
  const sheet = (
    <SuccessSheet
      sheetRef={success}
      lines={['Lead Successfully Deleted']}
      duration={next ? 1000 : Infinity}
      delay={0}
      isFunction={next !== undefined}
      next={next}
    />
  );
  return { ask, sheet };
}
