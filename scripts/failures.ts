import { writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { stripVTControlCharacters } from 'node:util';
import type { AggregatedResult, Reporter, Test, TestResult } from '@jest/reporters';

export type Report = { passed: number; failed: number; output: string };
/** In the folder for passing files. */
export const REPORT = 'jest.json';

/** Leaves a report of what failed, with what it logged, and nothing of what passed. */
export default class Failures implements Pick<Reporter, 'onTestResult' | 'onRunComplete'> {
  private output = '';

  onTestResult({ path }: Test, { failureMessage, console: logged = [] }: TestResult) {
    if (!failureMessage) return;
    this.output += `${path}\n${stripVTControlCharacters(failureMessage).replace(SCREEN, textsOf)}\n`;
    for (const { message } of logged) this.output += `  logged: ${message}\n`;
  }

  onRunComplete(_tests: unknown, results: AggregatedResult) {
    const report: Report = {
      passed: results.numPassedTests,
      failed: results.numFailedTests + results.numRuntimeErrorTestSuites,
      output: this.output,
    };
    writeFileSync(join(tmpdir(), REPORT), JSON.stringify(report));
  }
}

// Drawn as hundreds of lines, of which few say anything.
const SCREEN = /^ {4}<\w[^]*?^ {4}<\/\w+>$/gm;

function textsOf(screen: string) {
  const lines = screen.split('\n').map((line) => line.trim().replace(/^accessibilityLabel="(.*)"$/, '$1'));
  const texts = lines.filter((line) => /^[^<>{}"/\p{Co}]/u.test(line) && !/^[\w-]+=/.test(line));
  return `    On the screen: ${texts.join(' · ')}`;
}
