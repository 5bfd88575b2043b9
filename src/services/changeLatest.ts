import { isConflict, type RequestResult } from './requests';

const MOST_TRIES = 5;

/**
 * Changes a record as it is by now: `store` merges the user's edits into what `load` gives, and sends it with `seen`. The
 * services refuse it when somebody else was faster; then it is loaded, merged and sent again. Services that don't know
 * `seen` store the first try.
 */
export async function changeLatest<Stored extends { updatedAt?: string }, Answer>(
  load: () => Promise<RequestResult<Stored>>,
  store: (latest: Stored, seen?: string) => Promise<RequestResult<Answer>>,
): Promise<RequestResult<Answer>> {
  let refused: string | undefined;
  for (let tries = 1; ; tries++) {
    const latest = await load();
    if (latest.error) return latest;
    const { updatedAt: seen } = latest.data;
    const answer = await store(latest.data, seen);
    // If nobody has changed the record since the last try, the services refuse it for another reason.
    if (!answer.error || !isConflict(answer.error) || seen === refused || tries === MOST_TRIES) return answer;
    refused = seen;
  }
}
