import assert from 'node:assert/strict';
import { globSync, readFileSync } from 'node:fs';
import { test } from 'node:test';

// `openPhone` takes away the functions that these phones lack. What their browser can't read, it can only find here.
test('no code has a lookbehind, with which iPhones before iOS 16.4 refuse the whole file', () => {
  const files = globSync('dist/**/*.js');
  assert.ok(files.length > 0);
  assert.deepEqual(files.filter((file) => /\(\?<[=!]/.test(readFileSync(file, 'utf8'))), []);
});
