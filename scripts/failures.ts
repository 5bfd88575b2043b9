import type { AggregatedResult, Reporter, Test, TestResult } from '@jest/reporters';

/** Prints what failed, with what it logged, and nothing of what passed. */
export default class Failures implements Pick<Reporter, 'onTestResult'> {
  onTestResult(_test: Test, { failureMessage, console: logged }: TestResult, _all: AggregatedResult) {
    if (!failureMessage) return;
    console.log(failureMessage);
    for (const { message, origin } of logged ?? []) console.log(`logged: ${message}\n${origin.split('\n')[0]}`);
  }
}
