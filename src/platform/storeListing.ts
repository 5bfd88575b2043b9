export type VersionCheck = {
  /** Whether the store has a newer version than the installed one. */
  isNeeded: boolean;
  latestVersion: string;
};

/** Returns the version in a store's answer, which is the JSON of a lookup or the HTML of the app's page. */
export function readVersion(answer: string): string | undefined {
  try {
    const { results } = JSON.parse(answer) as { results?: { version?: string }[] };
    return results?.[0]?.version;
  } catch {
    return /\[\[\["(\d+(?:\.\d+)+)"\]\]/.exec(answer)?.[1];
  }
}

export function isNewer(version: string, than: string): boolean {
  const [latest, installed] = [version, than].map((text) => text.split('.').map(Number));
  const at = latest.findIndex((part, index) => part !== (installed[index] ?? 0));
  return at >= 0 && latest[at] > (installed[at] ?? 0);
}

/** Compares the installed version with the one that a store or our services name at this address. */
export async function compareWith(address: string, installed: string): Promise<VersionCheck> {
  const answer = await fetch(address);
  const latestVersion = answer.ok ? readVersion(await answer.text()) : undefined;
  if (!latestVersion) throw new Error('No info about this app.');
  return { isNeeded: isNewer(latestVersion, installed), latestVersion };
}
