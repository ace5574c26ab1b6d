import { isValidElement, type ReactNode } from 'react';
import { Loader } from '@/ui/kit/Loader';
import { SlowNote } from '@/ui/kit/SlowNote';
import { ErrorLoading } from './ErrorLoading';
import { ErrorLoadingPage } from './ErrorLoadingPage';
import { LoadingIndicator } from './LoadingIndicator';

/** What the query hooks and `useLatest` give. */
export interface Query<T> {
  /** Nothing until the first answer; null for an answer that lacks what was asked for. */
  data?: T | null;
  loading: boolean;
  error?: unknown;
  failed?: boolean;
  refetch?: () => unknown;
}

export interface QueryViewProps<T, Part> {
  query: Query<T>;
  /** The part of the answer that is drawn. An answer without it has failed. */
  pick?: (data: T) => Part | null | undefined;
  children: (part: Part) => ReactNode;
  /** Shapes as high as the content; a spinner unless given. */
  waiting?: ReactNode;
  /** In place of a "page" or of a "card" in one, or a view of the caller's own. */
  failure?: 'card' | 'page' | ((retry: () => void) => ReactNode);
  /** Of a screen that draws its own with its content: until then, and after a failure, it stands over a "page". */
  header?: ReactNode;
  /** On a "page": said where the server has answered, but knows no such thing. An old link may name one. */
  missing?: string;
  /** Where asking again is more than the query's own `refetch`. */
  onRetry?: () => void;
}

/** What stands in for content that is on its way. After a while it says that this takes longer. */
export const Waiting = ({ children }: { children: ReactNode }) => (
  <>
    {children}
    <SlowNote />
  </>
);

/** A loader for a whole screen says so itself. */
const isLoader = (view: ReactNode) => isValidElement(view) && view.type === Loader;

/**
 * Draws what a query brings. Its placeholder stands only while there is nothing to draw: data that are there stay
 * while newer ones are on their way, and when these fail. A failure without data offers to ask again.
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
