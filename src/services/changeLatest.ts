import { isConflict, type RequestResult } from './requests';
import { versionOf } from './versions';

const MOST_TRIES = 5;

/**
 * Saves the user's edits without undoing those of others. `load` gets the latest version of the record. `store` merges the
 * edits into it and sends `seen`, so that the services can report a conflict; then both run again. Services that don't know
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
    const seen = versionOf(latest.data);
    const answer = await store(latest.data, seen);
    // If the record hasn't changed since the last conflict, the services refuse it for another reason: a retry can't help.
    if (!answer.error || !isConflict(answer.error) || seen === refused || tries === MOST_TRIES) return answer;
    refused = seen;
  }
}
