import { httpFetch } from '@/platform/http';
import { settings } from './settings';

type FunnelEvent = Record<string, string | number | boolean | null | undefined>;

const PATH = '/funnelmetrics';

let endpoint = settings.FUNNEL_METRICS_URL + PATH;
let product = 'Vontra';
let sid: string | null = null;
let loggedOutEmail = '';

export function initFunnelMetrics(productName: string, baseUrl: string, sessionId?: string | null) {
  endpoint = baseUrl + PATH;
  product = productName;
  sid = sessionId || null;
}

export function setLoggedOutFlowEmail(email: string) {
  loggedOutEmail = email;
}

export function resetSid() {
  sid = null;
}

/** The address of one event: its fields in their order, then the e-mail that a visitor has typed to sign in. */
function funnelAddress(base: string, event: FunnelEvent, email: string): string {
  const fields = Object.entries(email ? { ...event, email } : event)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`);
  return fields.length === 0 ? base : `${base}?${fields.join('&')}`;
}

/** Sends one event and forgets it: a lost event is not repeated, and no failure reaches the caller. */
export function raiseFunnelMetricsEvent(event: FunnelEvent) {
  const address = funnelAddress(endpoint, event, sid ? '' : loggedOutEmail);
  httpFetch(address, {
    method: 'GET',
    credentials: 'omit',
    headers: {
      'User-Agent': `${product} tallix-filing-${product}/${event.browserversion}`,
      Cookie: sid ? `sid=${sid}` : '',
    },
  })
    .then((answer) => {
      if (answer.ok) console.debug(`FunnelMetricsEvent: Action ${event.action} | Label: ${event.label}`);
    })
    .catch((error) => console.debug(error));
}

export const FunnelMetrics = {
  init: initFunnelMetrics,
  funnelMetrics: raiseFunnelMetricsEvent,
  setLoggedOutFlowEmail,
  reset: resetSid,
};
