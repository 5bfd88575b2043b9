import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useFonts } from 'expo-font';
import { StatusBar } from 'expo-status-bar';
import { useEffect, useState } from 'react';
import { LogBox, StyleSheet, View } from 'react-native';
import { PaperProvider } from 'react-native-paper';
import { SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { restoreComments } from '@/components/comments/drafts';
import { NotificationBanner } from '@/components/feedback/NotificationBanner';
import { OverlayHost } from '@/components/overlay/OverlayHost';
import { Plane } from '@/components/overlay/Plane';
import { appFonts } from '@/fonts';
import { restoreForms } from '@/navigation/keptForm';
import { preloadScreen } from '@/navigation/lazyScreen';
import { navigationRef } from '@/navigation/navigationRef';
import { Navs } from '@/navigation/Navs';
import { ClientPortal, StaffApp } from '@/navigation/stacks';
import { prepareNotifications } from '@/platform/localNotification';
import { keepLatePhoto } from '@/platform/photoLibrary';
import { listenToPush } from '@/platform/push';
import { followScreens } from '@/platform/screenFocus';
import { splashShownFor } from '@/platform/splash';
import { storage } from '@/platform/storage';
import { showPushMessage, storePushToken } from '@/services/pushMessages';
import { after } from '@/services/timing';
import { getPersistor, getStore } from '@/store';
import { PersistGate } from '@/store/PersistGate';
import { colors, theme } from '@/theme';
import { SplashScreen } from '../splashScreen/SplashScreen';

const SPLASH_TIME = 3000;

// Warnings that point to no fault in the app. The last two come from the check for a newer version.
const HARMLESS = [
  'new NativeEventEmitter',
  "Parse Error. Your app's play store page doesn't seem to have latest app version info.",
  'No info about this app.',
];

const navigationTheme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: colors.white } };

// A stored token counts even if it is an empty string.
const isStored = (key: string) =>
  storage.getItem(key).then(
    (value) => value !== null,
    (error: unknown) => {
      console.log('Error to get', error);
      return false;
    },
  );

async function findTokens() {
  const [designerAccessTokenFound, clientAccessTokenFound] = await Promise.all([
    isStored('@accessTokenDesigner'),
    isStored('@accessTokenClient'),
  ]);
  return { designerAccessTokenFound, clientAccessTokenFound };
}

// Ignores errors: the app must start even without a permission or while a service doesn't answer.
const ignoreErrors = (task: Promise<unknown>) => void task.catch(() => {});

export function App() {
  const [tokens, setTokens] = useState<Awaited<ReturnType<typeof findTokens>>>();
  const [loaded, setLoaded] = useState(false);
  const [splashOver, setSplashOver] = useState(false);
  const [fontsLoaded, fontsFailed] = useFonts(appFonts);

  useEffect(() => {
    followScreens();
    ignoreErrors(prepareNotifications());
    LogBox.ignoreLogs(HARMLESS);
    void Promise.all([findTokens(), restoreForms(), restoreComments()]).then(async ([found]) => {
      setTokens(found);
      if (found.designerAccessTokenFound) await preloadScreen(StaffApp);
      else if (found.clientAccessTokenFound) await preloadScreen(ClientPortal);
      setLoaded(true);
    });
    const endSplash = after(Math.max(SPLASH_TIME - splashShownFor(), 0), () => setSplashOver(true));
    ignoreErrors(storePushToken());
    ignoreErrors(keepLatePhoto());
    const stopListening = listenToPush((message) => ignoreErrors(showPushMessage(message)));
    return () => {
      endSplash();
      stopListening();
    };
  }, []);

  const splash = !splashOver || !tokens;
  return (
    <>
      <StatusBar style="dark" />
      {tokens && ((loaded && (fontsLoaded || fontsFailed)) || splashOver) && (
        // Render the app behind the splash screen, so that the first screen is complete when the splash ends. Wait for the
        // code of the home screen first: a screen that a notification opens must lie on top of it.
        <Plane covered={splash} style={styles.page}>
          <SafeAreaProvider>
            <SafeAreaView role="main" style={styles.page}>
              <Provider store={getStore()}>
                <PersistGate persistor={getPersistor()}>
                  <NavigationContainer ref={navigationRef} theme={navigationTheme} documentTitle={{ enabled: false }}>
                    <PaperProvider theme={theme}>
                      <OverlayHost>
                        <Navs {...tokens} />
                      </OverlayHost>
                      <NotificationBanner />
                    </PaperProvider>
                  </NavigationContainer>
                </PersistGate>
              </Provider>
            </SafeAreaView>
          </SafeAreaProvider>
        </Plane>
      )}
      {splash && (
        <View style={StyleSheet.absoluteFill}>
          <SplashScreen />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
