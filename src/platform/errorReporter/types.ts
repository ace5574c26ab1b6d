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
  /** Removes personal data from everything in a report, also from what the service collects itself. */
  clean: <T>(value: T) => T;
}

/** The error-reporting service. Each report carries its own user and extras only. */
export interface ErrorReporter {
  start(options: ReporterOptions): void;
  report(report: ErrorReport): void;
  /** Removes what the user has done until now from later reports. */
  clearBreadcrumbs(): void;
}
