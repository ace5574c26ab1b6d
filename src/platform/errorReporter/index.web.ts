import { keepRecord } from '@/platform/recorded';
import type { ErrorReporter, ReporterOptions } from './types';

let clean: ReporterOptions['clean'] = (value) => value;

const text = (error: unknown) => (error instanceof Error ? `${error.name}: ${error.message}` : String(error));

export const errorReporter: ErrorReporter = {
  start({ clean: given, ...options }) {
    clean = given;
    keepRecord('errors', 'start', options);
  },
  clearBreadcrumbs: () => keepRecord('errors', 'forgotten', null),
  report: ({ error, ...rest }) => keepRecord('errors', 'report', { error: clean(text(error)), ...rest }),
};
