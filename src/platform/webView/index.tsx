import { useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import type { WebView as NativeWebView } from 'react-native-webview';
import { RecoveringWebView } from './RecoveringWebView';
import { isWebAddress, type WebViewProps } from './types';

const WEB_ONLY = ['http://*', 'https://*'];
/** Replaces the platform's error page, which shows error codes. */
const nothing = () => <View />;

/** Shows a web page within a screen. */
export function WebView(props: WebViewProps) {
  const { ref, uri, userAgent, script, onFailed, onLoadEnd, onNavigated, onRequest, onMessage, style } = props;
  const view = useRef<NativeWebView>(null);
  useImperativeHandle(ref, () => ({ goBack: () => view.current?.goBack(), reload: () => view.current?.reload() }), []);
  if (!isWebAddress(uri)) return null;
  return (
    <RecoveringWebView
      injectedJavaScript={script}
      javaScriptEnabled
      onError={onFailed}
      onLoadEnd={onLoadEnd}
      onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data, nativeEvent.url)}
      onNavigationStateChange={({ canGoBack, url }) => onNavigated?.({ canGoBack, address: url })}
      onShouldStartLoadWithRequest={({ url }) => onRequest?.(url) ?? true}
      originWhitelist={WEB_ONLY}
      ref={view}
      renderError={nothing}
      // Links that ask for a new window open here, too, since the phone's browser has no session.
      setSupportMultipleWindows={false}
      sharedCookiesEnabled
      source={{ uri }}
      style={style}
      userAgent={userAgent}
    />
  );
}
