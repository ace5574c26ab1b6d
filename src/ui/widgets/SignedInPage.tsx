import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAuthTokenFetch } from '@/api/useAuthTokenFetch';
import { WebView } from '@/platform/webView';
import type { WebViewHandle } from '@/platform/webView/types';
import { isOwnHost } from '@/services/ownHost';
import { webSession } from '@/services/webSession';
import { ErrorLoadingPage } from './ErrorLoadingPage';
import { LoadingBar } from './LoadingBar';

export interface SignedInPageProps {
  ref?: Ref<WebViewHandle>;
  /** The first address; http or https. */
  uri: string;
  /**
   * The page that needs the session, if the first address is on another company's site: a broker's page leads back to
   * ours.
   */
  sessionFor?: string;
  /**
   * Called once for each address before it loads; return false to stay on the current page. Some platforms cannot hold
   * back a submitted form or a redirect: then it is called while the page loads.
   */
  onRequest?: (address: string) => boolean | undefined;
  onNavigated?: (page: { canGoBack: boolean }) => void;
  /** Called with a text that one of our own pages posts. Texts of other sites are ignored. */
  onMessage?: (text: string) => void;
  /** Runs in every page once it is loaded. */
  script?: string;
  userAgent?: string;
  /** How much of the page's top is hidden under the screen's header. */
  lift?: number;
}

const styles = StyleSheet.create({ frame: { flex: 1, overflow: 'hidden' }, page: { flex: 1 } });

const isSame = (one: string, other: string) => new URL(one).href === new URL(other).href;

/** Sets the session cookie for web pages; true once the page may load. */
function useSession(address: string): boolean {
  const { loading, userToken } = useAuthTokenFetch();
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    if (loading) return undefined;
    webSession.open(address, userToken).then(() => setReady(true));
    return () => void webSession.close();
  }, [address, loading, userToken]);
  return isReady;
}

/**
 * A web page on which the user is signed in, with a progress bar during the first load. The session cookie is set
 * before the first request, goes only to our own hosts, and is removed with the page. The screen handles the back
 * button; `ref.goBack()` goes back within the page.
 */
export function SignedInPage({
  ref,
  uri,
  sessionFor = uri,
  onRequest,
  onNavigated,
  onMessage,
  lift = 0,
  ...view
}: SignedInPageProps) {
  const isReady = useSession(sessionFor);
  const [isLoaded, setLoaded] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  const page = useRef<WebViewHandle>(null);
  useImperativeHandle(ref, () => page.current!, [isReady]);
  /** The last address that was reported and allowed. */
  const lastAllowed = useRef(uri);

  const mayLoad = (address: string): boolean => {
    if (!isLoaded && isSame(address, uri)) return true;
    if (onRequest?.(address) === false) return false;
    lastAllowed.current = address;
    return true;
  };
  const reportLate = (address: string) => {
    if (isSame(address, lastAllowed.current)) return;
    lastAllowed.current = address;
    onRequest?.(address);
  };
  return (
    <View style={styles.frame}>
      {isReady && (
        <WebView
          {...view}
          onFailed={() => setFailed(true)}
          onLoadEnd={() => setLoaded(true)}
          onMessage={(text, address) => isOwnHost(address) && onMessage?.(text)}
          onNavigated={({ canGoBack, address }) => {
            reportLate(address);
            onNavigated?.({ canGoBack });
          }}
          onRequest={mayLoad}
          ref={page}
          style={[styles.page, { marginTop: -lift }]}
          uri={uri}
        />
      )}
      {hasFailed ? (
        <View style={StyleSheet.absoluteFill}>
          <ErrorLoadingPage
            onReload={() => {
              setFailed(false);
              page.current?.reload();
            }}
          />
        </View>
      ) : null}
      {isLoaded || hasFailed ? null : <LoadingBar />}
    </View>
  );
}
