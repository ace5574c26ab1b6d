import { device } from '@/platform/device';
import { settings } from './settings';

export const isiOS = () => device.os === 'ios';
export const isAndroid = () => device.os === 'android';

/** Gives a closing sheet on iOS the time it needs before the next one opens; elsewhere runs at once. */
export function iosExecuteWithDelay(run: () => void, delay = 300) {
  if (isiOS()) return setTimeout(run, delay);
  run();
  return undefined;
}

/** True in builds for testers: either the application id or the environment's name says so. */
export const isNonProd = () => /(debug|staging)$/.test(device.bundleId) || settings.ENV !== 'prod';
