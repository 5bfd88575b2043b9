const preset = require('jest-expo/jest-preset');

// In this time zone the clocks change, and midnight belongs to another day in UTC: tests find mistakes with dates.
process.env.TZ = 'Europe/Berlin';

// Packages whose modules Jest can't load without transforming them.
const alsoTransformed = '@noble/hashes|react-redux|@reduxjs/toolkit|immer|redux|reselect|redux-thunk|uuid';

// Use the React Compiler in tests, too: without it each render creates new functions, and effects run again.
const SCRIPTS = '\\.[jt]sx?$';
const [babel, options] = preset.transform[SCRIPTS];
const compiled = [babel, { ...options, caller: { ...options.caller, supportsReactCompiler: true } }];

/** @type {import('jest').Config} */
module.exports = {
  preset: 'jest-expo',
  testEnvironment: '<rootDir>/src/testing/environment.js',
  setupFilesAfterEnv: ['<rootDir>/src/testing/setup.ts'],
  testMatch: ['<rootDir>/{src,backend,companyDetails,scripts}/**/*.test.{ts,tsx}'],
  moduleNameMapper: {
    // Tests load the fake of a platform module if there is one beside it.
    '^@/platform/(.*)$': ['<rootDir>/src/platform/$1.fake.ts', '<rootDir>/src/platform/$1'],
    '^@/(.*)$': ['<rootDir>/src/$1', '<rootDir>/$1'],
  },
  transform: { ...preset.transform, [SCRIPTS]: compiled },
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) =>
    pattern.replace('(?!(', `(?!(${alsoTransformed}|`),
  ),
  cacheDirectory: '<rootDir>/.cache/jest',
  testTimeout: 60000,
  // Fail on a mistyped path: the preset lets a run without any test pass.
  passWithNoTests: false,
  reporters: ['<rootDir>/scripts/failures.ts'],
  // Otherwise Jest prints the logs of a single test file itself, beside the reporter.
  verbose: false,
  // Workers need more than the default half second to free the memory of many screens. One that still runs after this time
  // has something left open.
  workerGracefulExitTimeout: 10000,
};
