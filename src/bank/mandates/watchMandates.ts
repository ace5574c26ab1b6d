import type { ApolloClient } from '@apollo/client';
import { GetMandatesDocument } from '@/api/documents/mandates.generated';

/** Banks hide the rest of a number at times. */
const shown = (accountNo: string | null | undefined) => accountNo?.slice(-4);

export interface WatchedMandate {
  accountNo?: string | null;
  /** Another screen may have set up one with another limit meanwhile. */
  limit: number;
}

/** The mandates for this account with this limit. Nothing when the server cannot be asked. */
async function mandatesLike(client: ApolloClient, { accountNo, limit }: WatchedMandate): Promise<string[] | undefined> {
  try {
    const { data } = await client.query({ query: GetMandatesDocument, fetchPolicy: 'no-cache' });
    const { APPROVED = [], INITIATED = [] } = data?.mandates ?? {};
    return [...APPROVED, ...INITIATED]
      .filter(({ mandateAmount }) => mandateAmount === limit)
      .filter(({ bankAccountNumber }) => shown(bankAccountNumber) === shown(accountNo))
      .flatMap(({ externalId }) => externalId ?? []);
  } catch {
    return undefined;
  }
}

/** Tells what became of a mandate whose checkout never answered. It is known by not having been there before. */
export function watchMandates(client: ApolloClient, wanted: WatchedMandate) {
  const atFirst = mandatesLike(client, wanted);
  return {
    /** The mandate that has come since, if the server knows of one. */
    async find(): Promise<string | undefined> {
      const [before, now] = await Promise.all([atFirst, mandatesLike(client, wanted)]);
      return before && now?.find((id) => !before.includes(id));
    },
  };
}
