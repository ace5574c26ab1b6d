import { deviceControl } from '@/platform/control';
import { CheckoutError } from './CheckoutError';
import type { CheckoutResult, Gateway, GatewayCheckoutOptions, GatewayUpiApp } from './types';

type Answer = { gateway: 'paid'; result: CheckoutResult } | { gateway: 'failed'; description: string };

/** Above every sheet of the app. */
const FRAME = 'position:fixed;inset:0;width:100%;height:100%;border:0;z-index:100000;background:#fcfbf8';

/** The checkout page of the sandbox, in a frame over the app. */
function showCheckout(options: GatewayCheckoutOptions): HTMLIFrameElement {
  const frame = document.createElement('iframe');
  frame.title = 'Secure payment';
  // While it is open, the checkout handles the back button, as on a phone.
  frame.ariaModal = 'true';
  frame.style.cssText = FRAME;
  frame.src = `/pages/gateway#${encodeURIComponent(JSON.stringify(options))}`;
  document.body.append(frame);
  return frame;
}

const TILES = ['#2f6b4f', '#5b3f8c', '#1f5f8b', '#9a4a2f', '#7a3b5e', '#4d5a2a'];

/** A tile with the app's first letter, instead of the icon that a phone returns. */
function iconOf(name: string, place: number): string {
  const tile = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><rect width="24" height="24" rx="6" fill="${
    TILES[place % TILES.length]
  }"/><text x="12" y="16.5" fill="#fff" font-family="sans-serif" font-size="13" font-weight="700" text-anchor="middle">${
    name[0]?.replace(/[^\w]/, '') ?? ''
  }</text></svg>`;
  return `data:image/svg+xml;base64,${btoa(tile)}`;
}

const simulatedApps = (): GatewayUpiApp[] =>
  (deviceControl.current()?.upiApps ?? []).map((app, place) => ({ ...app, iconBase64: iconOf(app.appName, place) }));

export const gateway: Gateway = {
  open: (options) =>
    new Promise((resolve, reject) => {
      const frame = showCheckout(options);
      const onKeyUp = ({ key }: KeyboardEvent) => {
        if (key === 'Escape') frame.contentDocument?.getElementById('close')?.click();
      };
      const onMessage = ({ origin, source, data }: MessageEvent<Answer>) => {
        if (origin !== window.location.origin || source !== frame.contentWindow || !data?.gateway) return;
        window.removeEventListener('message', onMessage);
        document.removeEventListener('keyup', onKeyUp);
        frame.remove();
        if (data.gateway === 'paid') resolve(data.result);
        else reject(new CheckoutError(data.description));
      };
      window.addEventListener('message', onMessage);
      document.addEventListener('keyup', onKeyUp);
    }),
  getAppsWhichSupportUPI: (callback) => callback({ data: simulatedApps() }),
};
