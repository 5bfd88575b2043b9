import { StyleSheet } from 'react-native';

// `boxShadow` is drawn alike on every device.
export const GlobalStyles = StyleSheet.create({
  iosElevation: { boxShadow: '0px 2px 4px rgba(0,0,0,0.2)' },
});

/** For cards and round icon buttons. */
export const HybridElevation = { boxShadow: '0px 2px 4px rgba(154,170,207,0.2)', elevation: 5 } as const;
