import { type ComponentPropsWithRef, useState } from 'react';
import { WebView } from 'react-native-webview';

/**
 * A web view that loads again after Android has ended the process of all web views, as may happen while the user is in
 * another app. The old view would stay blank, so a new one replaces it.
 */
export function RecoveringWebView(props: ComponentPropsWithRef<typeof WebView>) {
  const [lost, setLost] = useState(0);
  return <WebView {...props} key={lost} onRenderProcessGone={() => setLost((count) => count + 1)} />;
}
