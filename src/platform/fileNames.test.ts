import { safeFileName } from './fileNames';

test.each([
  ['Küche 1.OG – ₹ 200.pdf', 'Küche 1.OG – ₹ 200.pdf'],
  ['Kitchen 12/4: doors?_File.pdf', 'Kitchen 12-4- doors-_File.pdf'],
  ['Plan #2, 50% done.pdf', 'Plan -2, 50- done.pdf'],
  [`${'न'.repeat(100)}.pdf`, `${'न'.repeat(76)}.pdf`],
  ['../../etc/passwd', '-..-etc-passwd'],
  ['..\\..\\boot.ini', '-..-boot.ini'],
  ['..', 'file'],
])('"%s" is kept as "%s"', (name, kept) => expect(safeFileName(name)).toBe(kept));
