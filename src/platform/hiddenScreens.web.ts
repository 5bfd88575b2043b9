import { enableScreens } from 'react-native-screens';

// Or the tabs that aren't shown would stay in reach of the keyboard.
enableScreens();
