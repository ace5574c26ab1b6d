import type { ApolloClient } from '@apollo/client';
import { GetMandatesDocument } from '@/api/documents/mandates.generated';
import { queryUnfilled } from '@/api/queryUnfilled';

/** Some banks mask the rest of a number. */
const lastDigits = (accountNo: string | null | undefined) => accountNo?.slice(-4);

export interface WatchedMandate {
  accountNo?: string | null;
  /** Tells it from a mandate with another limit, which another screen may have set up meanwhile. */
  limit: number;
}

/** The ids of the mandates for this account with this limit; undefined if the server doesn't tell. */
async function mandatesLike(client: ApolloClient, { accountNo, limit }: WatchedMandate): Promise<string[] | undefined> {
  try {
    const { data } = await queryUnfilled(client, GetMandatesDocument);
    if (!data?.mandates) return undefined;
    // The server may send null for an empty group, as before the first mandate.
    const { APPROVED, INITIATED } = data.mandates;
    return [...(APPROVED ?? []), ...(INITIATED ?? [])]
      .filter(({ mandateAmount }) => mandateAmount === limit)
      .filter(({ bankAccountNumber }) => lastDigits(bankAccountNumber) === lastDigits(accountNo))
      .flatMap(({ externalId }) => externalId ?? []);
  } catch {
    return undefined;
  }
}

/** Finds a mandate whose checkout never returned a result: it did not exist when this was called. */
export function watchMandates(client: ApolloClient, wanted: WatchedMandate) {
  const initial = mandatesLike(client, wanted);
  return {
    /** The id of the new mandate, if the server has one. */
    async find(): Promise<string | undefined> {
      const [before, now] = await Promise.all([initial, mandatesLike(client, wanted)]);
      return before && now?.find((id) => !before.includes(id));
    },
  };
}
