import { type ComponentPropsWithRef, useState } from 'react';
import { WebView } from 'react-native-webview';

/**
 * Android may end the process of all web views while the user is in another app. Such a view stays blank, so that
 * another one takes its place and loads again.
 */
export function RecoveringWebView(props: ComponentPropsWithRef<typeof WebView>) {
  const [lost, setLost] = useState(0);
  return <WebView {...props} key={lost} onRenderProcessGone={() => setLost((count) => count + 1)} />;
}
