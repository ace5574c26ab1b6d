import { device } from '@/platform/device';
import { isAndroid } from '@/services/platformChecks';

/** How a page is shown, by the title of its screen. `lift` hides the site's own header under the app's header. */
export function pageRules(title = '') {
  if (title.startsWith('ITR')) {
    const platform = isAndroid() ? 'Android' : 'iOS';
    const userAgent = `${platform} webview-vontra-itr/${device.version}-${device.buildNumber}`;
    return { hasHeader: !isAndroid(), lift: 60, userAgent };
  }
  return { hasHeader: true, lift: liftOf(title), userAgent: undefined };
}

function liftOf(title: string): number {
  if (title.startsWith('HRA')) return 180;
  if (title.startsWith('Rent')) return 60;
  return title.includes('Orders') ? 200 : 0;
}
