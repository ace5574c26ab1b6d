// Modules run when they are first used, but these two hold the splash and take tapped notifications from the first line.
import '@/platform/nativeModules';
import '@/platform/notifications';
import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';
import { listenForKeys } from '@/platform/keyboard';
import { fixClickTargets } from '@/platform/presses';
import { push } from '@/platform/push';
import { initSentry } from '@/services/errors';
import { App } from '@/shell/App';
import { preloadFirstScreen } from '@/shell/routes';
import { isMarketing, showNotification } from '@/shell/showNotification';
import { loadFonts } from '@/ui/theme/fonts';

// The app's own pushes wait for the open app; only marketing ones show while it sleeps.
push.setBackgroundMessageHandler(async (message) => {
  if (isMarketing(message)) await showNotification(message);
});

initSentry();
// They come while the first view is drawn, which waits for both.
preloadFirstScreen().catch(console.debug);
loadFonts().catch(console.debug);
listenForKeys();
fixClickTargets();

AppRegistry.registerComponent('orvo', () => App);
registerRootComponent(App);
