import { gateway } from '@/platform/gateway';
import type { GatewayUpiApp } from '@/platform/gateway/types';
import { SAVE_ASSET_BASE_URL } from '@/services/assets';
import { lookup } from '@/services/lookup';
import { isAndroid } from '@/services/platformChecks';

export interface UpiApp {
  /** The package name on Android, the payment service's key on iOS. */
  packageName: string;
  appName: string;
  /** A URL, or the image itself. */
  iconBase64?: string;
}

const GPAY = 'com.google.android.apps.nbu.paisa.user';
const PHONEPE = 'com.phonepe.app';
const PAYTM = 'net.one97.paytm';

export const SUPPORTED_UPI_APPS: readonly string[] = [
  GPAY,
  PHONEPE,
  'in.org.npci.upiapp',
  PAYTM,
  'in.amazon.mShop.android.shopping',
  'com.sbi.upi',
  'com.mobikwik_new',
  'com.upi.axispay',
];

/** These come first in the list, in this order. */
export const PREFERRED_UPI_APPS: readonly string[] = [GPAY, PHONEPE, PAYTM];

const icon = (name: string) => `${SAVE_ASSET_BASE_URL}/images/upi/${name}.png`;

export const UPI_APP_ICONS = { GPAY: icon('gpay'), PAYTM: icon('paytm'), PHONEPE: icon('phonepe') } as const;

export const IOS_UPI_APPS = {
  google_pay: { appName: 'GPay', iconBase64: UPI_APP_ICONS.GPAY },
  paytm: { appName: 'Paytm', iconBase64: UPI_APP_ICONS.PAYTM },
  phonepe: { appName: 'Phonepe', iconBase64: UPI_APP_ICONS.PHONEPE },
} as const;

/** The payment service may never answer. After this time, the phone counts as having no UPI app. */
const LONGEST_WAIT = 3000;

const isSupported = (app: GatewayUpiApp): app is UpiApp => SUPPORTED_UPI_APPS.includes(app.packageName ?? '');

const rank = ({ packageName }: UpiApp) => {
  const place = PREFERRED_UPI_APPS.indexOf(packageName);
  return place < 0 ? PREFERRED_UPI_APPS.length : place;
};

export const filterAndReorderAppList = (apps: readonly GatewayUpiApp[]): UpiApp[] =>
  apps.filter(isSupported).sort((a, b) => rank(a) - rank(b) || a.appName.localeCompare(b.appName));

export const formatAppsForIos = (apps: readonly GatewayUpiApp[]): UpiApp[] =>
  apps.flatMap(({ appName: key }) => {
    const app = lookup(IOS_UPI_APPS, key, undefined);
    return app ? [{ packageName: key, ...app }] : [];
  });

const installedApps = (): Promise<GatewayUpiApp[]> =>
  new Promise((resolve) => {
    setTimeout(() => resolve([]), LONGEST_WAIT);
    gateway.getAppsWhichSupportUPI(({ data }) => resolve(data ?? []));
  });

/** The apps to choose from, in the order in which they are shown. */
export async function availableUpiApps(): Promise<UpiApp[]> {
  const apps = await installedApps();
  return isAndroid() ? filterAndReorderAppList(apps) : formatAppsForIos(apps);
}

export async function checkIfUpiAppsAvailable(): Promise<{ available: boolean }> {
  const apps = await installedApps();
  return { available: isAndroid() ? apps.some(isSupported) : apps.length > 0 };
}
