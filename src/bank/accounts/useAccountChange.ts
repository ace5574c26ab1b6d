import { useApolloClient } from '@apollo/client/react';
import {
  DeleteBankDocument,
  GetAllBankAccountsDocument,
  MakePrimaryBankDocument,
} from '@/api/documents/banks.generated';
import type { UserBankDetailsInput } from '@/api/schema.generated';
import { useSendOnce } from '@/app/useSendOnce';
import type { ListedAccount } from './accountStanding';

/** The record as it was listed, without the cache's own member. */
const asInput = ({ __typename, ...account }: ListedAccount): UserBankDetailsInput => account;

/** Changes of the list that must not happen twice. After a lost answer the list tells whether one has happened. */
export function useAccountChange() {
  const client = useApolloClient();

  async function found({ id }: ListedAccount): Promise<ListedAccount | undefined> {
    const { data } = await client.query({ query: GetAllBankAccountsDocument, fetchPolicy: 'network-only' });
    if (!data?.getAllBankAccounts) throw new Error('The answer holds no accounts');
    return data.getAllBankAccounts.find((account) => account.id === id);
  }
  const done = (isDone: boolean | undefined) => (isDone ? { success: true } : undefined);

  return {
    deletion: useSendOnce({
      async send(account: ListedAccount) {
        const variables = { bankDetails: asInput(account) };
        return (await client.mutate({ mutation: DeleteBankDocument, variables })).data?.deleteBank;
      },
      look: async (account: ListedAccount) => done(!(await found(account))),
    }),
    promotion: useSendOnce({
      async send(account: ListedAccount) {
        const variables = { bankDetails: asInput(account) };
        return (await client.mutate({ mutation: MakePrimaryBankDocument, variables })).data?.makePrimaryBank;
      },
      look: async (account: ListedAccount) => done((await found(account))?.primary),
    }),
  };
}
