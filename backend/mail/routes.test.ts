import type { Database } from '../database';
import { storage } from '../settings';
import { isStoredPdf } from './routes';

const bucket = 'https://My-Firm.s3.amazonaws.com';

test.each([
  [`${bucket}/uploads/1f/PO%2B1%20(new)_File.pdf`, true],
  [`${bucket.toLowerCase()}/uploads/1f/PO-1.pdf`, true],
  [`${bucket}/uploads/1f/PO-1.html`, false],
  [`${bucket}/uploads/1f/page.html?x=.pdf`, false],
  [`${bucket}/uploads/1f/page.html#.pdf`, false],
  [`${bucket}/clientChat/1f/PO-1.pdf`, false],
  [`${bucket}/uploads/%2E%2E/clientChat/PO-1.pdf`, false],
  [`${bucket}.elsewhere.example/uploads/PO-1.pdf`, false],
  ['PO-1.pdf', false],
])('with a bucket of the firm’s own, an order is mailed with the link %s: %s', (link, expected) => {
  jest.replaceProperty(storage, 'address', bucket);
  expect(isStoredPdf({} as Database, link)).toBe(expected);
});
