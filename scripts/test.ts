// Every check: types, lint, unit and screen tests, both bundles, browser journeys.
import { existsSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { ensureBrowser } from './browser.ts';
import { build, bundle } from './build.ts';
import { type Outcome, run } from './run-command.ts';

type Count = { passed: number; failed: number };

const total: Count = { passed: 0, failed: 0 };

// Whatever the checks leave behind goes with this folder, also when one of them had to be stopped.
const folder = mkdtempSync(join(tmpdir(), 'checks-'));
process.env.TMPDIR = folder;
process.on('exit', () => rmSync(folder, { recursive: true, force: true, maxRetries: 5 }));

/** Runs a check and says how it went; its output shows only if it failed. Without a count it is one test. */
async function check(name: string, work: () => Promise<Outcome & { count?: Count }>): Promise<boolean> {
  const started = Date.now();
  const failure = (error: Error) => ({ ok: false, output: error.message, count: undefined });
  const { ok, output, count = { passed: 0, failed: 0 } } = await work().catch(failure);
  const passed = ok ? count.passed || 1 : count.passed;
  const failed = ok ? 0 : count.failed || 1;
  total.passed += passed;
  total.failed += failed;
  console.log(`${ok ? '✓' : '✗'} ${name}: ${passed} passed, ${failed} failed (${Math.round((Date.now() - started) / 1000)} s)`);
  if (!ok) console.log(`${output.trim()}\n`);
  return ok;
}

async function unitAndScreenTests() {
  // Several workers would each build the code that all of them need.
  if (!existsSync('.cache/jest')) await run('jest', ['--ci', 'src/navigation/redirect.test.tsx']);
  const { ok, output } = await run('jest', ['--ci', '--maxWorkers=70%']);
  const [, passed, failed] = output.match(/^(\d+) passed, (\d+) failed$/m) ?? [];
  return { ok, output, count: passed ? { passed: Number(passed), failed: Number(failed) } : undefined };
}

async function journeys() {
  const { ok, output } = await run('node', ['--test', '--test-concurrency=3', '--test-timeout=180000', 'e2e/*.test.ts']);
  const number = (word: string) => Number(output.match(new RegExp(`^ℹ ${word} (\\d+)`, 'm'))?.[1] ?? 0);
  const failures = output.slice(Math.max(0, output.indexOf('✖ failing tests:')));
  return { ok, output: failures, count: { passed: number('pass'), failed: number('fail') + number('cancelled') } };
}

async function bundles() {
  const built = await check('browser bundle', async () => {
    await build();
    return { ok: true, output: '' };
  });
  await Promise.all([
    check('Android bundle', () => bundle('android', join(folder, 'android'))),
    check('browser journeys', async () => {
      if (!built) throw new Error('There is nothing to walk through.');
      await browser;
      return journeys();
    }),
  ]);
}

const browser = ensureBrowser();
// Reported by the journeys, which wait for it.
browser.catch(() => {});
await Promise.all([
  check('types', () => run('tsc', [])),
  check('lint', () => run('oxlint', ['--deny-warnings'])),
  check('unit and screen tests', unitAndScreenTests),
  bundles(),
]);

console.log(`${total.passed} passed, ${total.failed} failed`);
process.exit(total.failed === 0 ? 0 : 1);
