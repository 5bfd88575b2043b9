// Runs every check: types, lint, unit and screen tests, all bundles, browser journeys, and a walk through the Android app.
import { existsSync, globSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { ensureBrowser } from './browser.ts';
import { build, bundle } from './build.ts';
import { settingsForPhones } from './ports.ts';
import { type Outcome, run } from './run-command.ts';

type Count = { passed: number; failed: number };

const total: Count = { passed: 0, failed: 0 };

// The checks put their temporary files into this folder. It is deleted at the end, even if a check had to be stopped.
const folder = mkdtempSync(join(tmpdir(), 'checks-'));
process.env.TMPDIR = folder;
process.on('exit', () => rmSync(folder, { recursive: true, force: true, maxRetries: 5 }));

/** Runs a check and prints its result. Prints its output only if it fails. A check without a count is one test. */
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
  // Run one test first to fill the cache: otherwise several workers would each compile the code that they share.
  if (!existsSync('.cache/jest')) await run('jest', ['--ci', 'src/navigation/redirect.test.tsx']);
  const { ok, output } = await run('jest', ['--ci', '--maxWorkers=70%']);
  const [, passed, failed] = output.match(/^(\d+) passed, (\d+) failed$/m) ?? [];
  return { ok, output, count: passed ? { passed: Number(passed), failed: Number(failed) } : undefined };
}

async function journeys(files: string, env = {}) {
  await browser;
  const { ok, output } = await run('node', ['--test', '--test-concurrency=3', '--test-timeout=600000', files], { env });
  const number = (word: string) => Number(output.match(new RegExp(`^ℹ ${word} (\\d+)`, 'm'))?.[1] ?? 0);
  const failures = output.slice(Math.max(0, output.indexOf('✖ failing tests:')));
  return { ok, output: failures, count: { passed: number('pass'), failed: number('fail') + number('cancelled') } };
}

/** Builds the app for phones as users get it, but as readable code, and the settings file that the Android build adds. */
async function buildForPhones(app: string) {
  const built = await bundle('android', app, '--no-bytecode', '--no-minify');
  if (!built.ok) return built;
  const [code] = globSync(`${app}/_expo/static/js/android/*.js`);
  const compiler = `node_modules/hermes-compiler/hermesc/${process.platform === 'darwin' ? 'osx' : 'linux64'}-bin/hermesc`;
  const env = await settingsForPhones(4000, 'android');
  const steps = await Promise.all([
    run('node', ['node_modules/expo-constants/scripts/getAppConfig.js', '.', app], { env }),
    // Fails if the phones' engine doesn't accept the code.
    run(compiler, ['-O0', '-w', '-emit-binary', '-out', join(app, 'code'), code]),
  ]);
  return steps.find(({ ok }) => !ok) ?? built;
}

async function phones() {
  const app = join(folder, 'android');
  if (await check('Android bundle', () => buildForPhones(app))) {
    await check('walk through the Android app', () => journeys('e2e/phone/*.test.ts', { ANDROID_APP: app }));
  }
  await check('Android bundle for development', () => bundle('android', join(folder, 'development'), '--dev'));
}

async function bundles() {
  const built = await check('browser bundle', async () => {
    await build();
    return { ok: true, output: '' };
  });
  await Promise.all([
    phones(),
    check('browser journeys', async () => {
      if (!built) throw new Error('There is nothing to walk through.');
      return journeys('e2e/*.test.ts');
    }),
  ]);
}

const browser = ensureBrowser();
// Ignore a failure here: the journeys wait for the browser, and report if it is missing.
browser.catch(() => {});
await Promise.all([
  check('types', () => run('tsc', [])),
  check('lint', () => run('oxlint', ['--deny-warnings'])),
  check('unit and screen tests', unitAndScreenTests),
  bundles(),
]);

console.log(`${total.passed} passed, ${total.failed} failed`);
process.exit(total.failed === 0 ? 0 : 1);
