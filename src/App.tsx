import { NavigationContainer } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { PaperProvider } from 'react-native-paper';
import { SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { OverlayHost } from '@/components/overlay/OverlayHost';
import { Navs } from '@/navigation/Navs';
import { navigationRef } from '@/navigation/navigationRef';
import { storage } from '@/platform/storage';
import { after } from '@/services/timing';
import { getStore } from '@/store';
import { theme } from '@/theme';

const SPLASH_TIME = 3000;

export function App() {
  const [designerAccessTokenFound, setDesigner] = useState(false);
  const [clientAccessTokenFound, setClient] = useState(false);
  const [splashOver, setSplashOver] = useState(false);

  useEffect(() => {
    void storage.getItem('@accessTokenDesigner').then((token) => setDesigner(token !== null));
    void storage.getItem('@accessTokenClient').then((token) => setClient(token !== null));
    return after(SPLASH_TIME, () => setSplashOver(true));
  }, []);

  if (!splashOver) return null;
  return (
    <SafeAreaProvider>
      <SafeAreaView style={{ flex: 1 }}>
        <Provider store={getStore()}>
          <NavigationContainer ref={navigationRef}>
            <PaperProvider theme={theme}>
              <OverlayHost>
                <Navs
                  designerAccessTokenFound={designerAccessTokenFound}
                  clientAccessTokenFound={clientAccessTokenFound}
                />
              </OverlayHost>
            </PaperProvider>
          </NavigationContainer>
        </Provider>
      </SafeAreaView>
    </SafeAreaProvider>
  );
}
