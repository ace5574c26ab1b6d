import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface WebViewHandle {
  goBack(): void;
  /** Loads the last requested address again. */
  reload(): void;
}

export interface WebViewProps {
  ref?: Ref<WebViewHandle>;
  /** Only http and https addresses are loaded. */
  uri: string;
  /** The platform's own by default. A browser cannot change it. */
  userAgent?: string;
  /** Runs in every page once it is loaded. */
  script?: string;
  onLoadEnd?: () => void;
  /** Called if the page could not be loaded. A browser reports this only if the device is offline. */
  onFailed?: () => void;
  onNavigated?: (page: { canGoBack: boolean; address: string }) => void;
  /** Called before a page is loaded; return false to stay on the current one. A browser can only hold back links. */
  onRequest?: (address: string) => boolean;
  /**
   * Called with a text that a page posts, and the page's address. In a browser only pages of the app's own origin can
   * do so.
   */
  onMessage?: (text: string, address: string) => void;
  style?: StyleProp<ViewStyle>;
}

export const isWebAddress = (address: string) => /^https?:\/\//i.test(address);
