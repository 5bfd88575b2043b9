import { openAddress } from '@/platform/openAddress';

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
