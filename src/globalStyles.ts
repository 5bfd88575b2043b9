import { StyleSheet } from 'react-native';

// Not only for iOS: `boxShadow` looks the same on every device.
export const GlobalStyles = StyleSheet.create({
  iosElevation: { boxShadow: '0px 2px 4px rgba(0,0,0,0.2)' },
});

/** The shadow of cards and round icon buttons. */
export const HybridElevation = { boxShadow: '0px 2px 4px rgba(154,170,207,0.2)', elevation: 5 } as const;
