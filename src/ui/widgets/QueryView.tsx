import { isValidElement, type ReactNode } from 'react';
import { Loader } from '@/ui/kit/Loader';
import { SlowNote } from '@/ui/kit/SlowNote';
import { ErrorLoading } from './ErrorLoading';
import { ErrorLoadingPage } from './ErrorLoadingPage';
import { LoadingIndicator } from './LoadingIndicator';

/** The result of a query hook or of `useLatestResponse`. */
export interface Query<T> {
  /** Undefined until the first response; null if that lacks the requested data. */
  data?: T | null;
  loading: boolean;
  error?: unknown;
  failed?: boolean;
  refetch?: () => unknown;
}

export interface QueryViewProps<T, Part> {
  query: Query<T>;
  /** Selects the part of the response to render. A response without it counts as failed. */
  pick?: (data: T) => Part | null | undefined;
  children: (part: Part) => ReactNode;
  /** Shown while loading: placeholders with the height of the content. A spinner by default. */
  waiting?: ReactNode;
  /** What is shown after a failure: a whole "page", a "card" on a page, or a view of the caller's own. */
  failure?: 'card' | 'page' | ((retry: () => void) => ReactNode);
  /**
   * The header of a screen that renders it as part of the content. With the failure "page" it is also shown while
   * loading and after a failure.
   */
  header?: ReactNode;
  /** The text of a failure "page" if the server has answered that the item does not exist, as for an old link. */
  missing?: string;
  /** Replaces the query's `refetch` when the user tries again. */
  onRetry?: () => void;
}

/** A loading state that says after a while that loading takes longer than usual. */
export const Waiting = ({ children }: { children: ReactNode }) => (
  <>
    {children}
    <SlowNote />
  </>
);

/** A `Loader` says this itself. */
const isLoader = (view: ReactNode) => isValidElement(view) && view.type === Loader;

/**
 * Renders the result of a query: a loading state, a failure with a button to try again, or the data. Data stay visible
 * while they are refetched, and when that fails.
 */
export function QueryView<T, Part = T>(props: QueryViewProps<T, Part>) {
  const { query, pick, children, failure = 'card', onRetry, header, missing } = props;
  const { data, loading, error, failed, refetch } = query;
  const part = pick && data ? (pick(data) ?? null) : (data as Part | null | undefined);
  if (part !== undefined && part !== null) return children(part);

  if (loading || !(error || failed || part === null)) {
    const waiting = props.waiting ?? (failure === 'page' ? <Loader header={header} /> : <LoadingIndicator />);
    return isLoader(waiting) ? waiting : <Waiting>{waiting}</Waiting>;
  }
  const retry = onRetry ?? (() => void Promise.resolve(refetch?.()).catch(console.debug));
  if (typeof failure === 'function') return failure(retry);
  if (failure === 'card') return <ErrorLoading onReload={retry} />;
  return <ErrorLoadingPage header={header} onReload={retry} text={error || failed ? undefined : missing} />;
}
