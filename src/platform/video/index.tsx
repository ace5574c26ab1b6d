import { useRef } from 'react';
import type { WebView } from 'react-native-webview';
import { RecoveringWebView } from '@/platform/webView/RecoveringWebView';
import { LISTENING, PAUSE, saysEnded, type VideoProps } from './types';
import { usePausing } from './usePausing';

/** A text as a string literal of a script inside a page. */
const quoted = (text: string) => JSON.stringify(text).replaceAll('<', '\\u003c');

/** A page around the player: the video service does not play without one, and reports to it when a video ends. */
const pageFor = (address: string) => `<!doctype html><meta name="viewport" content="width=device-width">
<body style="margin:0;background:#000"><script>
const player = document.createElement('iframe');
const host = new URL(${quoted(address)}).origin;
player.style = 'width:100vw;height:100vh;border:0';
player.allow = 'encrypted-media';
player.referrerPolicy = 'strict-origin-when-cross-origin';
player.onload = () => player.contentWindow.postMessage(${quoted(LISTENING)}, host);
player.src = ${quoted(address)};
addEventListener('message', ({ source, origin, data }) => {
  if (source === player.contentWindow && origin === host) window.ReactNativeWebView.postMessage(String(data));
});
document.body.append(player);
</script>`;

const PAUSING = `player.contentWindow.postMessage(${quoted(PAUSE)}, host); true;`;

/** Plays a video of the video service within a screen. */
export function Video({ address, title, width, height, isOnView, onEnded }: VideoProps) {
  const view = useRef<WebView>(null);
  usePausing(isOnView, () => view.current?.injectJavaScript(PAUSING));
  return (
    <RecoveringWebView
      accessibilityLabel={title || 'Video'}
      allowsFullscreenVideo={false}
      androidLayerType="hardware"
      javaScriptEnabled
      ref={view}
      onMessage={({ nativeEvent }) => {
        if (saysEnded(nativeEvent.data)) onEnded?.();
      }}
      source={{ html: pageFor(address), baseUrl: new URL(address).origin }}
      style={{ width, height, opacity: 0.99 }}
    />
  );
}
