import { Loader2 } from '@/components/feedback/Loader';
import { notStoredWithReason } from '@/components/feedback/snackbar';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { useSheet } from '@/components/overlay/Sheet';
import { askBefore } from '@/components/overlay/systemDialog';
import { deleteLead } from '@/domain/leads/requests';
import type { LeadRecord } from '@/domain/leads/types';
import { useAction } from '@/services/loading';

type Steps = { /** Called right after the deletion. */ onDeleted?: (lead: LeadRecord) => void; /** Called once the success sheet has closed. */ next?: () => void };

/** Returns `ask`, which asks before it deletes a lead, and what shows its progress and success. */
export function useDeleteLead({ onDeleted, next }: Steps) {
  const success = useSheet();
  const [deletelead, deleting] = useAction(async (lead: LeadRecord) => {
    const { error } = await deleteLead(lead._id);
    if (error) return notStoredWithReason('Error while deleting a lead : ', error);
    success.open();
    onDeleted?.(lead);
  });
  const ask = (lead: LeadRecord) =>
    askBefore({ title: 'Delete Lead', text: 'Are you sure you want to delete the lead from system?' }, 'Confirm', () => void deletelead(lead));
  const sheet = (
    <>
      <Loader2 loading={deleting} />
      <SuccessSheet
        sheetRef={success}
        lines={['Lead Successfully Deleted']}
        duration={next ? 1000 : Infinity}
        delay={0}
        isFunction={next !== undefined}
        next={next}
      />
    </>
  );
  return { ask, sheet };
}
