import { openAddress } from '@/platform/openAddress';
import { downloadLink } from './addresses';

test.each([
  ['https://example.com/a', undefined, true],
  ['HTTP://example.com', undefined, true],
  ['tel:+911234567890', 'phone' as const, true],
  ['mailto:a@b.example', 'mail' as const, true],
  ['whatsapp://send?text=plan', 'whatsapp' as const, true],
  ['tel:+911234567890', undefined, false],
  ['whatsapp://send?text=plan', 'phone' as const, false],
  ['javascript:alert(1)', undefined, false],
  [' javascript:alert(1)//https://', undefined, false],
  ['file:///etc/passwd', undefined, false],
])('%s as %s opens: %s', async (address, kind, opens) => {
  const opening = openAddress(address, kind);
  if (opens) await expect(opening).resolves.toBeUndefined();
  else await expect(opening).rejects.toThrow();
});

test.each([
  ['https://files.example/a/Plan [2], 50% done.pdf', 'https://files.example/a/Plan%20%5B2%5D,%2050%25%20done.pdf'],
  ['https://files.example/a/Plan%20%5B2%5D%20%232.pdf?key=a%2Fb', 'https://files.example/a/Plan%20%5B2%5D%20%232.pdf?key=a%2Fb'],
  ['http://[fe80::1]:4000/नक्शा.pdf', 'http://[fe80::1]:4000/%E0%A4%A8%E0%A4%95%E0%A5%8D%E0%A4%B6%E0%A4%BE.pdf'],
])('phones download %s as %s', (address, link) => expect(downloadLink(address)).toBe(link));
