import type { ScrollViewInstance, ViewInstance } from 'react-native';
import { after } from '@/services/timing';

// Height of the part of the list that stays visible above the target.
const ABOVE = 120;

/** Scrolls a list to the task that the user was sent to, as soon as it is rendered. */
export function createLanding() {
  let scroll: ScrollViewInstance | null = null;
  let content: ViewInstance | null = null;
  let expected = false;
  return {
    holdScroll: (view: ScrollViewInstance | null) => void (scroll = view),
    holdContent: (view: ViewInstance | null) => void (content = view),
    scrollTo(view: ViewInstance | null) {
      if (!view || !expected) return;
      expected = false;
      // Measure later: the list around the task is rendered in the same step.
      after(0, () => content && view.measureLayout(content, (_x, y) => scroll?.scrollTo({ y: y - ABOVE, animated: false })));
    },
    arm: () => void (expected = true),
    /** Cancels the scrolling, because the user has moved on. */
    cancel: () => void (expected = false),
  };
}
