import { after, afterReading } from '@/services/timing';

const HIDDEN = 'position: absolute; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%); white-space: pre';

export function announce(text: string) {
  const region = document.createElement('div');
  region.setAttribute('aria-live', 'polite');
  region.style.cssText = HIDDEN;
  // While a dialog is open, screen readers skip everything outside.
  (document.activeElement?.closest('[role=dialog]') ?? document.body).append(region);
  // Wait a moment: screen readers only say changes in a region that they have noticed before.
  after(100, () => (region.textContent = text));
  afterReading(5000, () => region.remove());
}

export const announceOnIphone = () => {};
