import { useEffect } from 'react';
import { EVENT_API_ERROR } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { ErrorLoadingPage } from '@/ui/widgets/ErrorLoadingPage';

/** Reports once that a fund did not load, and offers to ask again. */
export function FundNotLoaded({ error, onReload }: { error?: Error; onReload: () => void }) {
  useEffect(() => {
    recordEvent({ eventName: EVENT_API_ERROR, extraInfo: { message: 'Failed to load fund', error: error?.message } });
  }, []);
  return <ErrorLoadingPage onReload={onReload} />;
}
