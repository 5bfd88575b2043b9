import { enableScreens } from 'react-native-screens';

// Without this, users could reach the fields and buttons of hidden tabs by keyboard.
enableScreens();
