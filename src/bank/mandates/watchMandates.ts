import type { ApolloClient } from '@apollo/client';
import { GetMandatesDocument } from '@/api/documents/mandates.generated';

/** Nothing when the server cannot be asked. */
async function standing(client: ApolloClient): Promise<string[] | undefined> {
  try {
    const { data } = await client.query({ query: GetMandatesDocument, fetchPolicy: 'no-cache' });
    const { APPROVED = [], INITIATED = [] } = data?.mandates ?? {};
    return [...APPROVED, ...INITIATED].flatMap(({ externalId }) => externalId ?? []);
  } catch {
    return undefined;
  }
}

/** Tells what became of a mandate whose checkout never answered. It is known by not having been there before. */
export function watchMandates(client: ApolloClient) {
  const atFirst = standing(client);
  return {
    /** The mandate that has come since, if the server knows of one. */
    async find(): Promise<string | undefined> {
      const [before, now] = await Promise.all([atFirst, standing(client)]);
      return before && now?.find((id) => !before.includes(id));
    },
  };
}
