/*
 * Plays the removal of one of two bank accounts and checks the server for it. Both accounts are
 * first added over GraphQL; the removal is then confirmed in the app, and the accounts left at the
 * server are compared with the table.
 */
import { type AnyRoad, road } from './road';

const BANKS = { 'State Bank of India': ['778899001122', 'SBIN0000003'], 'ICICI Bank': ['998877665544', 'ICIC0000002'] };
type Bank = keyof typeof BANKS;

export const bank: AnyRoad[] = [
  road<Bank>({
    name: 'bank account removed',
    person: 'meera',
    async has(journey) {
      for (const [nameOfBank, [accountNo, ifscCode]] of Object.entries(BANKS)) {
        // Written by hand because GraphQL takes bare keys in an inline object, which JSON would
        // quote.
        const account = `{ accountNo: "${accountNo}", ifscCode: "${ifscCode}", nameOfBank: "${nameOfBank}", verified: true }`;
        const query = `mutation { addBank(bankDetails: ${account}) { success } }`;
        await journey.sandbox.ask('graphql', { person: 'meera', query });
      }
      return journey.arrange('meera', {});
    },
    things: () => ['State Bank of India', 'ICICI Bank'],
    async way(user, name) {
      await user.open('BANK_AND_MANDATE_DETAILS_ROUTE');
      await user.press(`Menu of ${name}`);
      await user.press('Delete');
    },
    press: 'Yes',
    sends: ['deleteBank'],
    async holds({ ask }) {
      const { getAllBankAccounts } = await ask('{ getAllBankAccounts { nameOfBank } }');
      const left = getAllBankAccounts.map(({ nameOfBank }: { nameOfBank: string }) => nameOfBank);
      // An absence has to become a line of its own, since a play counts only lines that are new.
      // With only ICICI Bank left, this gives "removed State Bank of India".
      return Object.keys(BANKS).flatMap((name) => (left.includes(name) ? [] : `removed ${name}`));
    },
    effect: (name) => `removed ${name}`,
    done: 'Bank account deleted',
    offers: (name) => name,
    listed: { at: ['BANK_AND_MANDATE_DETAILS_ROUTE'], undone: (name) => name },
    never: {
      'held: cancel': 'the question closes with its answer',
      'held: change': 'nothing is typed',
    },
  }),
];
