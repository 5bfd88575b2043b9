import { AccessibilityInfo, Platform } from 'react-native';

/** Makes the screen reader say a text, after those that it hasn't finished yet. */
export const announce = (text: string) => AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });

/** Makes an iPhone's screen reader say a text in a live region. Other screen readers say such texts by themselves. */
export const announceOnIphone = (text: string) => {
  if (Platform.OS === 'ios') announce(text);
};
