// Every check: types, lint, unit and screen tests, both bundles, browser journeys.
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { build } from './build.ts';
import { ensureBrowser } from './browser.ts';
import { run } from './run-command.ts';

const total = { passed: 0, failed: 0 };

function report(name: string, started: number, { passed, failed }: typeof total, output: string) {
  total.passed += passed;
  total.failed += failed;
  const time = `${Math.round((Date.now() - started) / 1000)} s`;
  console.log(`${failed === 0 ? '✓' : '✗'} ${name}: ${passed} passed, ${failed} failed (${time})`);
  if (failed > 0) console.log(output);
}

/** A check that passes or fails as a whole. */
async function check(name: string, work: () => Promise<{ ok: boolean; output: string }>) {
  const started = Date.now();
  const { ok, output } = await work().catch((error: unknown) => ({ ok: false, output: String(error) }));
  report(name, started, { passed: ok ? 1 : 0, failed: ok ? 0 : 1 }, output);
  return ok;
}

async function unitAndScreenTests() {
  const started = Date.now();
  const file = '.cache/jest.json';
  rmSync(file, { force: true });
  const { ok, output } = await run('jest', ['--ci', '--maxWorkers=5', '--json', `--outputFile=${file}`]);
  const result = JSON.parse(readFileSync(file, 'utf8')) as {
    numPassedTests: number;
    numFailedTests: number;
    numRuntimeErrorTestSuites: number;
  };
  const failed = result.numFailedTests + result.numRuntimeErrorTestSuites;
  report('unit and screen tests', started, { passed: result.numPassedTests, failed: ok ? failed : failed || 1 }, output);
}

async function journeys() {
  const started = Date.now();
  await ensureBrowser();
  const { ok, output } = await run('node', ['--test', '--test-reporter=spec', 'e2e/*.test.ts']);
  const count = (word: string) => Number(output.match(new RegExp(`^ℹ ${word} (\\d+)`, 'm'))?.[1] ?? 0);
  const failed = count('fail') + count('cancelled');
  report('browser journeys', started, { passed: count('pass'), failed: ok ? failed : failed || 1 }, output);
}

mkdirSync('.cache', { recursive: true });
await Promise.all([
  check('types', () => run('tsc', [])),
  check('lint', () => run('oxlint', ['--deny-warnings'])),
]);
const built = check('browser bundle', async () => {
  await build();
  return { ok: true, output: '' };
});
await Promise.all([
  unitAndScreenTests(),
  built.then((ok) => (ok ? journeys() : undefined)),
  built.then(() => check('Android bundle', () => run('expo', ['export', '--platform', 'android', '--output-dir', '.cache/android']))),
]);

console.log(`${total.passed} passed, ${total.failed} failed`);
process.exit(total.failed === 0 ? 0 : 1);
