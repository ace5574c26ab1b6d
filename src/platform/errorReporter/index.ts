import * as Sentry from '@sentry/react-native';
import { quietly } from '@/platform/recorded/quietly';
import type { ErrorReporter } from './types';

const call = (run: () => void) => void quietly('Error reporting', run);

type Exception = Sentry.ErrorEvent['exception'];

const withCleanMessages = (exception: Exception, clean: <T>(value: T) => T): Exception => ({
  values: exception?.values?.map((one) => ({ ...one, value: clean(one.value) })),
});

/** The query of some addresses contains a code or the fields of an event. */
const withoutQuery = (data: Sentry.Breadcrumb['data']) =>
  typeof data?.url === 'string' ? { ...data, url: data.url.split('?')[0] } : data;

export const errorReporter: ErrorReporter = {
  start: ({ tags, clean, ...options }) =>
    call(() => {
      if (!options.dsn) return;
      Sentry.init({
        ...options,
        enableAutoSessionTracking: true,
        beforeSend: (event) => ({ ...event, exception: withCleanMessages(event.exception, clean) }),
        beforeBreadcrumb: (breadcrumb) => clean({ ...breadcrumb, data: withoutQuery(breadcrumb.data) }),
      });
      Sentry.setTags(tags);
    }),
  clearBreadcrumbs: () => call(() => Sentry.getIsolationScope().clearBreadcrumbs()),
  report: ({ error, level, userEmail, extras, tags }) =>
    call(() =>
      Sentry.withScope((scope) => {
        scope.setUser({ email: userEmail });
        scope.setLevel(level);
        scope.setExtras(extras);
        if (tags) scope.setTags(tags);
        Sentry.captureException(error);
      }),
    ),
};
