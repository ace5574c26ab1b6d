import { ERRORS_TO_IGNORE } from '@/names/constants';
import { device } from '@/platform/device';
import { errorReporter } from '@/platform/errorReporter';
import { getCodePushVersion } from './codeUpdate';
import { withoutPrivateData } from './privateData';
import { settings } from './settings';

const UNKNOWN_USER = 'UNKNOWN';
let userEmail = UNKNOWN_USER;

/** Starts error reporting. Reports name the running build and, if there is one, its over-the-air update. */
export async function initSentry(): Promise<void> {
  const label = await getCodePushVersion().catch(() => null);
  const release = `${device.bundleId}@${device.version.replace('-staging', '')}`;
  errorReporter.start({
    dsn: settings.SENTRY_DSN,
    release: label ? `${release}+codepush:${label}` : `${release}+${device.buildNumber}`,
    environment: 'production',
    ignoreErrors: ERRORS_TO_IGNORE,
    clean: withoutPrivateData,
    ...(label ? { dist: device.buildNumber, tags: { codepush: label } } : { tags: {} }),
  });
}

export function setUserEmail(email: string): string {
  if (email) userEmail = email;
  return email;
}

/** Call on sign-out: later reports must contain neither the user's e-mail nor their last steps. */
export function resetUserEmail() {
  userEmail = UNKNOWN_USER;
  errorReporter.clearBreadcrumbs();
}

export function logError(error: unknown, extras: Record<string, unknown> = {}) {
  const texts = Object.entries(withoutPrivateData(extras)).map(([name, value]) => [name, String(value)]);
  errorReporter.report({ error, level: 'error', userEmail, extras: Object.fromEntries(texts) });
}

/** Kept, although nothing calls it today. */
export function logWarning(event: unknown, moduleName: string) {
  errorReporter.report({ error: event, level: 'warning', userEmail, extras: {}, tags: { module: moduleName } });
}
