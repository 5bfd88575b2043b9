import type { ScrollViewInstance, ViewInstance } from 'react-native';
import { after } from '@/services/timing';

// So much of the list stays in sight above it.
const ABOVE = 120;

/** Scrolls a list to what somebody was sent there for, as soon as that is drawn. */
export function createLanding() {
  let scroll: ScrollViewInstance | null = null;
  let content: ViewInstance | null = null;
  let expected = false;
  return {
    holdScroll: (view: ScrollViewInstance | null) => void (scroll = view),
    holdContent: (view: ViewInstance | null) => void (content = view),
    arrive(view: ViewInstance | null) {
      if (!view || !expected) return;
      expected = false;
      // The list around it is drawn with it.
      after(0, () => content && view.measureLayout(content, (_x, y) => scroll?.scrollTo({ y: y - ABOVE, animated: false })));
    },
    expect: () => void (expected = true),
    /** The person has gone on by then. */
    forget: () => void (expected = false),
  };
}
