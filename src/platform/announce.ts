import { AccessibilityInfo } from 'react-native';

/** Has a screen reader say a text, after those that it is saying already. */
export const announce = (text: string) => AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
