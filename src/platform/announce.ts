import { AccessibilityInfo, Platform } from 'react-native';

/** Has a screen reader say a text, after those that it is saying already. */
export const announce = (text: string) => AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });

/** Does the same for a text in a live region, which screen readers say by themselves except on iPhones. */
export const announceOnIphone = (text: string) => {
  if (Platform.OS === 'ios') announce(text);
};
