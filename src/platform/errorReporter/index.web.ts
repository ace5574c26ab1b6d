import { keepRecord } from '@/platform/recorded';
import type { ErrorReporter } from './types';

const text = (error: unknown) => (error instanceof Error ? `${error.name}: ${error.message}` : String(error));

export const errorReporter: ErrorReporter = {
  start: ({ release, environment, dist, tags }) => keepRecord('errors', 'start', { release, environment, dist, tags }),
  report: ({ error, ...rest }) => keepRecord('errors', 'report', { error: text(error), ...rest }),
};
