import { createElement, useEffect, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { network } from '@/platform/network';
import { isWebAddress, type WebViewProps } from './types';

type Page = Window & { ReactNativeWebView?: { postMessage(text: string): void } };

/** The page in the frame, or null if it is from another origin: browsers give no access to that. */
function sameOriginPage(frame: HTMLIFrameElement | null): Page | null {
  try {
    return frame?.contentDocument ? (frame.contentWindow as Page) : null;
  } catch {
    return null;
  }
}

function run(page: Page, script: string) {
  const element = page.document.createElement('script');
  element.textContent = script;
  page.document.body.append(element);
}

/** Shows a web page within a screen, in a frame that it cannot break out of. */
export function WebView(props: WebViewProps) {
  const { ref, uri, style } = props;
  const frame = useRef<HTMLIFrameElement>(null);
  const latest = useRef(props);
  latest.current = props;
  const lastUri = useRef(uri);

  // The history of the frame. `history` would continue with that of the window, and leave the app.
  const goBack = () => {
    const steps = sameOriginPage(frame.current)?.navigation;
    if (steps?.canGoBack) steps.back();
  };
  const reload = () => {
    if (frame.current) frame.current.src = lastUri.current;
  };
  useImperativeHandle(ref, () => ({ goBack, reload }), []);

  // The frame's history entries stay in the window's history after the frame is gone. Without a new entry on top, the
  // next press of the back button would have no effect.
  useEffect(() => {
    const entries = window.history.length;
    return () => {
      if (window.history.length > entries) window.history.pushState(null, '');
    };
  }, []);

  const prepare = (page: Page) => {
    const address = page.location.href;
    page.ReactNativeWebView = { postMessage: (text) => latest.current.onMessage?.(text, address) };
    page.document.addEventListener('click', (event) => {
      const link = (event.target as Element | null)?.closest('a');
      if (!link || !isWebAddress(link.href)) return;
      if (latest.current.onRequest?.(link.href) === false) event.preventDefault();
      else lastUri.current = link.href;
    });
    if (latest.current.script) run(page, latest.current.script);
  };

  const loaded = () => {
    const page = sameOriginPage(frame.current);
    // In this case the frame shows the browser's error page.
    if (!page && network.current() === 'offline') return latest.current.onFailed?.();
    if (page) prepare(page);
    latest.current.onNavigated?.({
      canGoBack: page?.navigation?.canGoBack ?? false,
      address: page?.location.href ?? uri,
    });
    latest.current.onLoadEnd?.();
  };

  if (!isWebAddress(uri)) return null;
  return (
    <View style={style}>
      {createElement('iframe', {
        ref: frame,
        src: uri,
        title: 'Web page',
        onLoad: loaded,
        sandbox: 'allow-scripts allow-same-origin allow-forms allow-popups',
        style: { flex: 1, width: '100%', border: 0 },
      })}
    </View>
  );
}
