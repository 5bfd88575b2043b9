const SCRIPT = /\/index-\w+\.js/;

/**
 * Reloads the page if the services deliver a newer build of the app. They no longer have the code of this build, so screens
 * that haven't loaded theirs never could.
 */
export async function loadNewBuild(): Promise<void> {
  const page = await fetch('/', { cache: 'no-store' }).then((answer) => answer.text()).catch(() => '');
  const [latest] = page.match(SCRIPT) ?? [];
  if (latest && !document.querySelector(`script[src*="${latest}"]`)) window.location.reload();
}
