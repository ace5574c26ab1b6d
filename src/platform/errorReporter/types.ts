export interface ErrorReport {
  error: unknown;
  level: 'error' | 'warning';
  userEmail: string;
  extras: Record<string, string>;
  tags?: Record<string, string>;
}

export interface ReporterOptions {
  dsn: string;
  release: string;
  environment: string;
  dist?: string;
  ignoreErrors: string[];
  tags: Record<string, string>;
  /** Applied to all that a report carries, also to what the service gathers by itself. */
  clean: <T>(value: T) => T;
}

/** The error-reporting service. Each report carries its own user and extras only. */
export interface ErrorReporter {
  start(options: ReporterOptions): void;
  report(report: ErrorReport): void;
  /** Later reports do not tell the steps that were taken until now. */
  clearBreadcrumbs(): void;
}
