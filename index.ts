import '@/platform/missingFunctions';
import '@/platform/gestures';
import '@/platform/growingFields';
import '@/platform/roomForKeyboard';
import '@/platform/spaceKey';
import { registerRootComponent } from 'expo';
import { App } from '@/App';
import { analytics } from '@/platform/analytics';

if (__DEV__) require('@/testing/door');

analytics.start();
registerRootComponent(App);
