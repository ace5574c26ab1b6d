import * as Sentry from '@sentry/react-native';
import { quietly } from '@/platform/recorded/quietly';
import type { ErrorReporter } from './types';

const call = (run: () => void) => void quietly('Error reporting', run);

export const errorReporter: ErrorReporter = {
  start: ({ tags, ...options }) =>
    call(() => {
      if (!options.dsn) return;
      Sentry.init({ ...options, enableAutoSessionTracking: true });
      Sentry.setTags(tags);
    }),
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
