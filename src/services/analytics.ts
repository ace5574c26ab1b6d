import { LeadsquaredEvents } from '@/names/constants';
import { AppModule } from '@/names/enums';
import { EVENT_API_RESPONSE, EVENT_SCREEN_CLOSED, EVENT_SCREEN_VIEW, EVENT_VALIDATION_ERROR } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { EventType, type TrackingData } from '@/names/tracking';
import { attribution } from '@/platform/attribution';
import { device } from '@/platform/device';
import { engagement } from '@/platform/engagement';
import { getCodePushVersion } from './codeUpdate';
import { createActivity, createScreenViewActivity } from './crm';
import { logError, setUserEmail } from './errors';
import { FunnelMetrics } from './funnelMetrics';
import { isiOS } from './platformChecks';
import { withoutPrivateData } from './privateData';
import { routeToScreenNames } from './screenNames';

type Properties = Record<string, unknown>;

/** The screen on view and the one before it; every event carries both. */
export const Tracker: { currentScreen?: string; previousScreen?: string } = {};

interface Sender {
  updateLabel: string;
  deviceId: string;
}

/** Read in the background before each event, so that neither a press nor a navigation waits for it. */
async function sender(): Promise<Sender> {
  const [updateLabel, deviceId] = await Promise.all([getCodePushVersion(), device.uniqueId()]);
  return { updateLabel: updateLabel ?? '', deviceId };
}

const browserVersion = ({ updateLabel }: Sender) =>
  `${isiOS() ? 'iOS_' : ''}${device.version}-${device.buildNumber}${updateLabel && `-${updateLabel}`}`;

const versionProperties = ({ updateLabel, deviceId }: Sender) => ({
  versionName: device.version,
  versionCode: device.buildNumber,
  codePushVersion: updateLabel,
  deviceId,
});

const categoryOf = (appModule?: AppModule) => (appModule === AppModule.Filing ? 'Efiling_Vontra' : 'Save_Vontra');

function inBackground(work: (from: Sender) => void) {
  sender()
    .then(work)
    .catch((error) => console.debug(error));
}

function toFunnel(source: string, send: () => void) {
  try {
    send();
  } catch (error) {
    logError(error, { message: `failed to raise funnel metrics | ${source}` });
  }
}

export function recordEvent(
  event: TrackingData,
  eventType?: EventType,
  appModule?: AppModule,
  toEngagementSdk = true,
): void {
  inBackground((from) => sendEvent(from, event, eventType, appModule, toEngagementSdk));
}

function sendEvent(
  from: Sender,
  event: TrackingData,
  eventType: EventType | undefined,
  appModule: AppModule | undefined,
  toEngagementSdk: boolean,
) {
  const eventName = event.eventName ?? '';
  const { extraInfo, metadata, metabaseData } = withoutPrivateData(event);
  toFunnel('recordEvent', () =>
    FunnelMetrics.funnelMetrics({
      action: `${eventType ?? ''}_${extraInfo?.action || eventName}`,
      label: eventName,
      browserversion: browserVersion(from),
      category: categoryOf(appModule),
      referrer: Tracker.currentScreen,
      original_referrer: Tracker.previousScreen,
      metadata: JSON.stringify({ ...extraInfo, ...metadata, ...metabaseData, deviceId: from.deviceId }),
    }),
  );
  if (!toEngagementSdk) return;
  engagement.recordEvent(eventName, {
    screen: Tracker.currentScreen,
    eventType,
    ...extraInfo,
    ...metadata,
    ...versionProperties(from),
  });
}

export const recordPress = (event: TrackingData, toEngagementSdk = true) =>
  recordEvent(event, EventType.Press, undefined, toEngagementSdk);

export const recordView = (event: TrackingData, toEngagementSdk = true) =>
  recordEvent(event, EventType.View, undefined, toEngagementSdk);

export function recordApiEvent({
  label,
  apiState,
  extraInfo,
}: {
  label: string;
  apiState?: string;
  extraInfo?: Properties;
}) {
  const event = { eventName: EVENT_API_RESPONSE, extraInfo: { label, apiState }, metabaseData: extraInfo };
  recordEvent(event, undefined, undefined, false);
}

export function recordValidationErrorEvent(details?: { extraInfo?: Properties; metabaseData?: Properties }) {
  recordEvent({ eventName: EVENT_VALIDATION_ERROR, ...details }, undefined, undefined, false);
}

export function recordScreen(
  screen: string,
  previousScreen?: string,
  appModule?: AppModule,
  label?: string,
  params?: Properties,
  toEngagementSdk = true,
): void {
  inBackground((from) => {
    const shown = withoutPrivateData(params);
    toFunnel('recordScreen', () =>
      FunnelMetrics.funnelMetrics({
        action: `ScreenView_${screen}`,
        label: label || screen,
        category: categoryOf(appModule),
        referrer: screen,
        browserversion: browserVersion(from),
        original_referrer: previousScreen,
        metadata: JSON.stringify({ ...shown, deviceId: from.deviceId }),
      }),
    );
    if (toEngagementSdk) {
      engagement.recordScreen(screen);
      recordView({
        eventName: EVENT_SCREEN_VIEW,
        extraInfo: { screen, from: previousScreen, ...shown, ...versionProperties(from) },
      });
    }
    createScreenViewActivity(screen, shown);
    Tracker.currentScreen = screen;
    Tracker.previousScreen = previousScreen;
  });
}

export interface TrackedRoute {
  routeName?: string;
  params?: Properties;
}

/** The screen name of a route in reports. The filing screen is named by the canvas that it opens. */
export function getRouteName({ routeName, params }: TrackedRoute): string | undefined {
  if (!routeName) return undefined;
  if (routeName !== RouteNames.FILING_ROUTE) return routeToScreenNames.get(routeName);
  const opened = Array.isArray(params?.initialRoute) ? params.initialRoute[0] : params?.initialRoute;
  return typeof opened === 'string' && opened ? opened : 'Filing';
}

export const getAppModuleType = ({ routeName }: TrackedRoute): AppModule =>
  routeName === RouteNames.FILING_ROUTE ? AppModule.Filing : AppModule.MutualFunds;

/** Records the screen that a navigation opened and the one that it left. */
export function raiseAnalyticsEvents(currentRoute: TrackedRoute, previousRoute: TrackedRoute): void {
  const previous = getRouteName(previousRoute);
  const current = getRouteName(currentRoute);
  if (!previous || !current) return;
  // Some screens get an e-mail address, a phone number or a whole cart as parameters, which no report needs.
  const { email: _email, phoneNo: _phoneNo, cart: _cart, ...params } = currentRoute.params ?? {};
  if (currentRoute.routeName === RouteNames.NEW_FUND_ROUTE) params.new = true;
  recordScreen(current, previous, getAppModuleType(currentRoute), undefined, params);
  const closed = { eventName: EVENT_SCREEN_CLOSED, extraInfo: { screenName: previous } };
  recordEvent(closed, undefined, undefined, false);
}

export function onLogin(email: string, userId: string, name?: string): void {
  setUserEmail(email);
  engagement.login({ ...(name ? { Name: name } : null), Identity: userId, Email: email });
  attribution.setIdentity(email);
  attribution.logStandardEvent('LOGIN');
  createActivity(LeadsquaredEvents.EVENT_LOGIN_SUCCESS, email);
}

export function onSignup(email: string): void {
  recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo: { label: 'Google Signup Success' } });
  attribution.logStandardEvent('COMPLETE_REGISTRATION');
  createActivity(LeadsquaredEvents.EVENT_SIGNUP_SUCCESS, email);
}

export const setProfileAttributes = (attributes: Properties) => engagement.setProfile(withoutPrivateData(attributes));
