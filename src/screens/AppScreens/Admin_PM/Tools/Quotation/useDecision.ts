import { randomUUID } from 'expo-crypto';
import { useRef } from 'react';
import { notStoredOrConflict } from '@/components/feedback/snackbar';
import { effectiveVerdict, mayDecide, type Verdict, verdicts } from '@/domain/quotations/decisions';
import { editQuotation, saveWorkOrder } from '@/domain/quotations/requests';
import { calculateTotal2, markedAsOrdered } from '@/domain/quotations/totals';
import type { QuoData } from '@/domain/quotations/types';
import { useAction } from '@/services/loading';
import { isConflict, type RequestFailure, type RequestResult } from '@/services/requests';
import { useSignedInUserId } from '@/services/signedInUser';

type SentDecision = Pick<QuoData, 'isApprovedByTM'> & { approverId: string };

/** Returns the requests that follow an approval for execution. The first one creates the work order. */
function executionSteps(shown: QuoData, decision: SentDecision, saveId: string): (() => Promise<RequestResult<unknown>>)[] {
  const { projectId, boqUid } = shown;
  const categories = markedAsOrdered(shown.categories);
  const workOrder = {
    projectId,
    quotationId: shown._id,
    boqUid,
    categories,
    isDraft: false,
    workOrderValue: calculateTotal2(categories),
  };
  return [
    () => saveWorkOrder(workOrder, saveId),
    () => editQuotation(shown._id, 'execution', { ...decision, categories }),
  ];
}

type Progress = { of: string; saveId: string; /** How many of the requests have succeeded. */ done: number };

/**
 * Returns a function that sends the user's decision on a quotation. If a request fails, the next press repeats only that
 * one and those after it. `onDone` gets the decision as it counts: the first of two approvers can only approve. `onConflict`
 * is called when somebody else has decided first.
 */
export function useDecision(
  { shown, loaded }: Record<'shown' | 'loaded', QuoData>,
  onDone: (outcome: Verdict) => void,
  onConflict: () => void,
) {
  const me = useSignedInUserId();
  const progress = useRef<Progress>(undefined);
  const fail = (error: RequestFailure) => {
    notStoredOrConflict('Error while deciding on a quotation : ', error);
    if (isConflict(error)) onConflict();
  };
  return useAction(async (verdict: Verdict) => {
    if (!mayDecide(shown, me)) return;
    const of = `${shown._id} ${verdict}`;
    const at: Progress = progress.current?.of === of ? progress.current : { of, saveId: randomUUID(), done: 0 };
    progress.current = at;
    const { _id, ...record } = loaded;
    // If a second approver follows, an approval for execution counts as a plain approval.
    const counted = effectiveVerdict(shown, verdict, me);
    const decision = { ...record, isApprovedByTM: counted, approverId: me };
    const steps = [
      () => editQuotation(shown._id, 'decision', decision),
      ...(counted === verdicts.execute ? executionSteps(shown, decision, at.saveId) : []),
    ];
    while (at.done < steps.length) {
      const { error } = await steps[at.done]();
      if (error) return fail(error);
      at.done += 1;
    }
    onDone(counted);
  });
}
