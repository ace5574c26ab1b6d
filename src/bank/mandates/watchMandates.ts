import type { ApolloClient } from '@apollo/client';
import { GetMandatesDocument } from '@/api/documents/mandates.generated';

/** Banks hide the rest of a number at times. */
const shown = (accountNo: string | null | undefined) => accountNo?.slice(-4);

/** The mandates for this account. Nothing when the server cannot be asked. */
async function mandatesFor(client: ApolloClient, accountNo: string | null | undefined): Promise<string[] | undefined> {
  try {
    const { data } = await client.query({ query: GetMandatesDocument, fetchPolicy: 'no-cache' });
    const { APPROVED = [], INITIATED = [] } = data?.mandates ?? {};
    return [...APPROVED, ...INITIATED]
      .filter(({ bankAccountNumber }) => shown(bankAccountNumber) === shown(accountNo))
      .flatMap(({ externalId }) => externalId ?? []);
  } catch {
    return undefined;
  }
}

/**
 * Tells what became of a mandate for this account whose checkout never answered. It is known by not having been there
 * before.
 */
export function watchMandates(client: ApolloClient, accountNo: string | null | undefined) {
  const atFirst = mandatesFor(client, accountNo);
  return {
    /** The mandate that has come since, if the server knows of one. */
    async find(): Promise<string | undefined> {
      const [before, now] = await Promise.all([atFirst, mandatesFor(client, accountNo)]);
      return before && now?.find((id) => !before.includes(id));
    },
  };
}
