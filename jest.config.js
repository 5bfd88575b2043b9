const preset = require('jest-expo/jest-preset');

// A zone whose clocks change, and whose midnight is another day's in UTC.
process.env.TZ = 'Europe/Berlin';

// Packages that ship modules in a form that Jest can't load as it is.
const alsoTransformed = '@noble/hashes|react-redux|@reduxjs/toolkit|immer|redux|reselect|redux-thunk|uuid';

// Screens rely on the compiler also in tests: without it each drawing makes new functions, and effects run again.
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
    // A device ability that tests drive has a fake beside it.
    '^@/platform/(.*)$': ['<rootDir>/src/platform/$1.fake.ts', '<rootDir>/src/platform/$1'],
    '^@/(.*)$': ['<rootDir>/src/$1', '<rootDir>/$1'],
  },
  transform: { ...preset.transform, [SCRIPTS]: compiled },
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) =>
    pattern.replace('(?!(', `(?!(${alsoTransformed}|`),
  ),
  cacheDirectory: '<rootDir>/.cache/jest',
  testTimeout: 60000,
  reporters: ['<rootDir>/scripts/failures.ts'],
  // Or a file that runs alone logs past the report.
  verbose: false,
  // Workers take over half a second to free what many screens have used. Only one that stays was left something open.
  workerGracefulExitTimeout: 10000,
};
