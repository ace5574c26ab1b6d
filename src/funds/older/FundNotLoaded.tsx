import { type ReactNode, useEffect } from 'react';
import { EVENT_API_ERROR } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { ErrorLoadingPage } from '@/ui/widgets/ErrorLoadingPage';

const GONE = 'We could not find this fund. It may not be offered any more.';

/** The error page of a fund that could not be loaded. It also records the error in analytics. */
export function FundNotLoaded({ error, ...page }: { error?: Error; onReload: () => void; header?: ReactNode }) {
  useEffect(() => {
    recordEvent({ eventName: EVENT_API_ERROR, extraInfo: { message: 'Failed to load fund', error: error?.message } });
  }, []);
  return <ErrorLoadingPage {...page} text={error ? undefined : GONE} />;
}
