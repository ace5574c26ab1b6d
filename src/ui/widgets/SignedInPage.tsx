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
  /** Where the session is needed when the first page is not one of the maker's own: a broker's page leads back there. */
  sessionFor?: string;
  /**
   * Told every address that the page goes to, once and before it loads; false keeps the present page. What the platform
   * does not let be held back (a form that is sent, in a browser also a redirect) is told as it loads.
   */
  onRequest?: (address: string) => boolean | undefined;
  onNavigated?: (page: { canGoBack: boolean }) => void;
  /** Texts that the maker's own pages post; nobody else is heard. */
  onMessage?: (text: string) => void;
  /** Runs in every page once it is loaded. */
  script?: string;
  userAgent?: string;
  /** How much of the page's top lies under the screen's header. */
  lift?: number;
}

const styles = StyleSheet.create({ frame: { flex: 1, overflow: 'hidden' }, page: { flex: 1 } });

const isSame = (one: string, other: string) => new URL(one).href === new URL(other).href;

/** True once the page may load. */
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
 * A web page that knows the user, for a place on any screen, with a bar while it loads first. The session stands before
 * the first request, goes to the maker's own sites alone, and is gone with the page. The back button is the screen's
 * own: `ref.goBack()` steps back within the page.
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
  /** The last address that was told and let through. */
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
