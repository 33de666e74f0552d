/*
 * Puts the running application together around its first page. Error reports, list drawing and
 * touch tracking are set up once, as the module loads; the component then draws the providers,
 * with the navigator innermost. Once mounted, it listens to the shell, reports the splash page as
 * loaded one frame later, and prepares a few pages when the opening steps are done. The error
 * boundary encloses all providers, so an error while drawing one of them replaces the lot, while
 * the outer view with its touch handlers stays.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { NavigationService } from '#/navigation/service';
import { drawListsWhileBusy } from '#/platform/busyLists';
import { watchTouches } from '#/platform/touches';
import { onUncaughtError } from '#/platform/uncaughtErrors';
import { buildInfo } from '#/shell/buildInfo';
import { crashClient } from '#/shell/crashClient';
import { reportUncaught } from '#/shell/crashReports';
import { toLogText } from '#/shell/mask';
import nativeBridge from '#/shell/nativeBridge';
import { store } from '#/store';
import { DialogProvider } from '#/ui/Dialog';
import { LuMiModalProvider } from '#/ui/LuMiModal';
import { AppNavigator } from './AppNavigator';
import { DebugFloating } from './DebugFloating';
import { ErrorBoundary } from './ErrorFallback';
import { FloatingWindow } from './FloatingWindow';
import { LoadingHOC } from './LoadingHOC';
import { nextFrame, runOpeningSteps } from './openingSteps';
import { preparePage } from './pages';
import { PhoneCrash } from './phone';
import { RootCombinedProvider } from './RootCombinedProvider';
import { listenToShell } from './shellEvents';

// The report goes out first and apart from the log: should writing or uploading throw, it has
// already been made. The upload waits for the write, so that the line just written is not left
// behind.
onUncaughtError(async (error, isFatal) => {
  reportUncaught(error);
  try {
    const logMessage = toLogText({ globalRNError: isFatal, error });
    await nativeBridge.writeAppLogger({ logMessage, logLevel: 1, logPlatform: 1, tag: '[error]' });
    await nativeBridge.uploadAppLogger();
  } catch {
    // An error of its own would come back here, and again.
  }
});

drawListsWhileBusy();

const touches = watchTouches((label) => crashClient.addBreadcrumb('touch', label));

/** Pages that must not keep anybody waiting at their first visit. */
const opensAtOnce = ['Login', 'Welcome', 'Card'];

/** The application behind the first page. It lives until the process ends. */
function App({ initialRoute }: { initialRoute: string }) {
  const [isDebugPageShown, setDebugPageShown] = useState(false);

  useEffect(() => {
    // Comes before the splash report below, so that whatever the shell sends in return finds a
    // listener. It is handed the state setter itself, and what it sets decides whether the debug
    // button is drawn.
    const stopListening = listenToShell(setDebugPageShown);
    // The shell keeps a tapped notification back until it hears of this, so no reply is waited for.
    void nextFrame().then(() => nativeBridge.didLoadSplashPage().catch(() => {}));
    void runOpeningSteps()
      .then(nextFrame)
      .then(() => {
        for (const name of opensAtOnce) void preparePage(name);
      });
    return stopListening;
  }, []);

  return (
    <View style={styles.fill} {...touches}>
      <ErrorBoundary>
        <PhoneCrash />
        <RootCombinedProvider>
          <Provider store={store}>
            <DialogProvider overlay={<FloatingWindow />}>
              <LuMiModalProvider>
                <AppNavigator initialRouteName={initialRoute} />
                {buildInfo.env === 'dev' && !isDebugPageShown && (
                  <DebugFloating onPress={() => NavigationService.navigate('DebugPage')} />
                )}
              </LuMiModalProvider>
            </DialogProvider>
          </Provider>
        </RootCombinedProvider>
      </ErrorBoundary>
    </View>
  );
}

export default LoadingHOC(App);

const styles = StyleSheet.create({ fill: { flex: 1 } });
