import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface WebViewHandle {
  goBack(): void;
  /** Loads the address that was asked for last. */
  reload(): void;
}

export interface WebViewProps {
  ref?: Ref<WebViewHandle>;
  /** Only http and https addresses are loaded. */
  uri: string;
  /** The platform's own unless given. A browser cannot change it. */
  userAgent?: string;
  /** Runs in every page once it is loaded. */
  script?: string;
  onLoadEnd?: () => void;
  /** Instead of a page there is nothing to see. A browser tells it only of a device without a connection. */
  onFailed?: () => void;
  onNavigated?: (page: { canGoBack: boolean; address: string }) => void;
  /** Asked before a page is loaded; false keeps the present one. In a browser only links can be held back. */
  onRequest?: (address: string) => boolean;
  /** A text that a page posts, with that page's address. A browser hears pages of its own origin only. */
  onMessage?: (text: string, address: string) => void;
  style?: StyleProp<ViewStyle>;
}

export const isWebAddress = (address: string) => /^https?:\/\//i.test(address);
