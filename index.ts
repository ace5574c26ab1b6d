// Modules run when they are first used, but these two must run at once: they keep the splash screen up, and receive
// tapped notifications.
import '@/platform/nativeModules';
import '@/platform/notifications';
import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';
import { watchKeyboard } from '@/platform/keyboard';
import { fixClickTargets } from '@/platform/presses';
import { push } from '@/platform/push';
import { initSentry } from '@/services/errors';
import { App } from '@/shell/App';
import { preloadFirstScreen } from '@/shell/screens';
import { isMarketing, showNotification } from '@/shell/showNotification';
import { loadFonts } from '@/ui/theme/fonts';

// While the app is in the background, only marketing messages are shown. Other pushes are handled when it is open.
push.setBackgroundMessageHandler(async (message) => {
  if (isMarketing(message)) await showNotification(message);
});

initSentry();
// Both load while the first view is drawn, since the first screen waits for them.
preloadFirstScreen().catch(console.debug);
loadFonts().catch(console.debug);
watchKeyboard();
fixClickTargets();

AppRegistry.registerComponent('orvo', () => App);
registerRootComponent(App);
