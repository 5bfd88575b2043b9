import { randomUUID } from 'expo-crypto';
import { useRef } from 'react';
import { notStoredOrLate } from '@/components/feedback/snackbar';
import { type Verdict, mayDecide, verdicts } from '@/domain/quotations/decisions';
import { editQuotation, saveWorkOrder } from '@/domain/quotations/requests';
import { calculateTotal2, ordered } from '@/domain/quotations/totals';
import type { QuoData } from '@/domain/quotations/types';
import { useAction } from '@/services/loading';
import type { RequestResult } from '@/services/requests';
import { isLate } from '@/services/requests';
import { useSignedInUserId } from '@/services/signedInUser';

type Steps = (() => Promise<RequestResult<unknown>>)[];

/** What a decision sends, one after the other: carrying a quotation out makes a work order of it. */
function stepsOf(shown: QuoData, { _id, ...loaded }: QuoData, verdict: Verdict, me: string, saveId: string): Steps {
  const decision = { ...loaded, isApprovedByTM: verdict, approverId: me };
  const decide = () => editQuotation(shown._id, 'decision', decision);
  if (verdict !== verdicts.execute) return [decide];

  const { projectId, boqUid } = shown;
  const categories = ordered(shown.categories);
  const workOrder = {
    projectId,
    quotationId: shown._id,
    boqUid,
    categories,
    isDraft: false,
    workOrderValue: calculateTotal2(categories),
  };
  return [
    decide,
    () => saveWorkOrder(workOrder, saveId),
    () => editQuotation(shown._id, 'execution', { ...decision, categories }),
  ];
}

type Progress = { of: string; done: number; saveId: string };

/**
 * Decides on a quotation. When a later step fails, the next press goes on from there.
 * `onLate` follows when somebody else was faster.
 */
export function useDecision({ shown, loaded }: Record<'shown' | 'loaded', QuoData>, onDone: () => void, onLate: () => void) {
  const me = useSignedInUserId();
  const progress = useRef<Progress>(undefined);
  return useAction(async (verdict: Verdict) => {
    if (!mayDecide(shown, me)) return;
    const of = `${shown._id} ${verdict}`;
    const at = progress.current?.of === of ? progress.current : { of, done: 0, saveId: randomUUID() };
    progress.current = at;
    const steps = stepsOf(shown, loaded, verdict, me, at.saveId);
    while (at.done < steps.length) {
      const { error } = await steps[at.done]();
      if (error) {
        notStoredOrLate('Error while deciding on a quotation : ', error);
        if (isLate(error)) onLate();
        return;
      }
      at.done += 1;
    }
    onDone();
  });
}
