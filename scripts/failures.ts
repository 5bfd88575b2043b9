import { stripVTControlCharacters } from 'node:util';
import type { AggregatedResult, Reporter, Test, TestResult } from '@jest/reporters';

/** Prints the failed tests with their logs. Only counts the passed ones. */
export default class Failures implements Pick<Reporter, 'onTestResult' | 'onRunComplete'> {
  onTestResult({ path }: Test, { failureMessage, console: logged = [] }: TestResult) {
    if (!failureMessage) return;
    console.log(`${path}\n${stripVTControlCharacters(failureMessage).replace(SCREEN, textsOf)}`);
    for (const { message } of logged) console.log(`  logged: ${message}`);
  }

  onRunComplete(_tests: unknown, results: AggregatedResult) {
    const failed = results.numFailedTests + results.numRuntimeErrorTestSuites;
    console.log(`${results.numPassedTests} passed, ${failed} failed`);
  }
}

// Matches the rendered screen in a failure message: hundreds of lines, of which `textsOf` keeps the texts.
const SCREEN = /^ {4}<\w[^]*?^ {4}<\/\w+>$/gm;

function textsOf(screen: string) {
  const lines = screen.split('\n').map((line) => line.trim().replace(/^accessibilityLabel="(.*)"$/, '$1'));
  const texts = lines.filter((line) => /^[^<>{}"/\p{Co}]/u.test(line) && !/^[\w-]+=/.test(line));
  return `    On the screen: ${texts.join(' · ')}`;
}
