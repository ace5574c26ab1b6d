import { useApolloClient } from '@apollo/client/react';
import {
  DeleteBankDocument,
  GetAllBankAccountsDocument,
  MakePrimaryBankDocument,
} from '@/api/documents/banks.generated';
import { AnsweredError } from '@/api/failure';
import { queryUnfilled } from '@/api/queryUnfilled';
import type { UserBankDetailsInput } from '@/api/schema.generated';
import { writeAccepted } from '@/api/writeAccepted';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { accountKey } from '../form/accountRecord';
import type { ListedAccount } from './accountStatus';

/** The account as an input for the server, without the field that the cache adds. */
const asInput = ({ __typename, ...account }: ListedAccount): UserBankDetailsInput => account;

export type AccountChange = 'primary' | 'delete';

/**
 * Deletes an account or makes it the primary one, one change at a time. Accepted changes show at once, then `refresh`
 * reads the list again. After a lost response the list tells whether the change was made.
 */
export function useAccountChange(refresh: () => Promise<unknown>) {
  const client = useApolloClient();

  async function found(account: ListedAccount): Promise<ListedAccount | undefined> {
    const { data } = await queryUnfilled(client, GetAllBankAccountsDocument);
    if (!data?.getAllBankAccounts) throw new AnsweredError('The answer holds no accounts');
    return data.getAllBankAccounts.find((one) => accountKey(one) === accountKey(account));
  }

  return useSendOnce((change: AccountChange, account: ListedAccount) => ({
    name: 'bank accounts',
    isIdempotent: true,
    acceptsExisting: true,
    async send() {
      const variables = { bankDetails: asInput(account) };
      if (change === 'delete') {
        return (await client.mutate({ mutation: DeleteBankDocument, variables })).data?.deleteBank;
      }
      return (await client.mutate({ mutation: MakePrimaryBankDocument, variables })).data?.makePrimaryBank;
    },
    async findResult() {
      const listed = await found(account);
      return (change === 'delete' ? !listed : listed?.primary) ? { success: true } : undefined;
    },
    // There is only one primary account, so the last choice replaces all earlier ones.
    subject: change === 'primary' ? change : accountKey(account),
    content: `${change} ${account.id}`,
    updateCache() {
      writeAccepted<ListedAccount>(client.cache, 'getAllBankAccounts', (one) => {
        if (change === 'primary') return { ...one, primary: one.id === account.id };
        return one.id === account.id ? null : one;
      });
      if (change !== 'primary') return;
      // The user's record also contains the primary account, for the forms that correct it.
      writeAccepted<UserBankDetailsInput>(client.cache, 'userBankDetails', (former) => ({
        ...former,
        ...asInput(account),
      }));
    },
    refresh,
  }));
}
