import '@/platform/gestures';
import { registerRootComponent } from 'expo';
import { App } from '@/App';

if (__DEV__) require('@/testing/door');

registerRootComponent(App);
