import { useApolloClient } from '@apollo/client/react';
import { useEffect } from 'react';
import { useRefetchOnReturn } from '@/api/onReturn';
import { useLatestResponse } from '@/app/reading/useLatestResponse';
import { getFormattedDate } from '@/services/dates';
import { NO_FIGURE } from '@/services/rupeeFormat';
import { GetEffectiveEditDateDocument, type GetEffectiveEditDateQueryVariables } from './documents.generated';

const PAUSE_MS = 300;

/** The date from which a SIP would have this day; "--" until the answer for this day has arrived. */
export function useEffectiveDate({ dayOfMonth, ...sip }: GetEffectiveEditDateQueryVariables) {
  const client = useApolloClient();
  const { data, loading, load, clear } = useLatestResponse(async (variables: GetEffectiveEditDateQueryVariables) => {
    const answer = await client.query({
      query: GetEffectiveEditDateDocument,
      variables,
      fetchPolicy: 'network-only',
    });
    return { of: variables.dayOfMonth, date: answer.data?.effectiveEditDate?.effectiveDate };
  });
  useEffect(() => {
    clear();
    const timer = setTimeout(() => void load({ ...sip, dayOfMonth }), PAUSE_MS);
    return () => clearTimeout(timer);
  }, [dayOfMonth]);
  // An instalment may have been debited meanwhile.
  useRefetchOnReturn({ data, refetch: () => load({ ...sip, dayOfMonth }) });
  const date = data?.of === dayOfMonth ? data.date : undefined;
  return { date, text: date ? getFormattedDate(date) : NO_FIGURE, isLoading: loading && !date };
}
