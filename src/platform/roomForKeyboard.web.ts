// Safari on iPhones ignores `interactive-widget` (see public/index.html): the keyboard covers the lower part of the page, and
// Safari scrolls the whole page to show the focused field. This module makes the page end above the keyboard, as in other browsers.

import { focusedField } from './focusedField';
import { MIN_KEYBOARD_HEIGHT } from './keyboardHeight';

// On a phone held sideways, less than this is left: a header and a button would fill it. Leave the scrolling to Safari there.
const MIN_PAGE_HEIGHT = 180;

const page = document.documentElement;
const visible = window.visualViewport!;

function fitPage() {
  // Safari also reports a smaller height while the user zooms in.
  if (visible.scale > 1.01) return;
  const covered = page.clientHeight - visible.height > MIN_KEYBOARD_HEIGHT && visible.height > MIN_PAGE_HEIGHT;
  const height = covered ? `${visible.height}px` : '';
  const heightBefore = page.style.getPropertyValue('--page-height');
  if (!height && !heightBefore) return;
  page.style.setProperty('--page-height', height);
  window.scrollTo(0, 0);
  if (height === heightBefore) return;
  window.dispatchEvent(new Event('resize'));
  (focusedField() as Element | null)?.scrollIntoView({ block: 'nearest' });
}

// Only browsers on iPhones and iPads know this style.
if (CSS.supports('-webkit-touch-callout', 'none')) {
  visible.addEventListener('resize', fitPage);
  visible.addEventListener('scroll', fitPage);
}
