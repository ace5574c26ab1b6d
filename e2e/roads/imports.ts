/*
 * Plays the request to import a statement forwarded by email, and finds it again in the import
 * history by its address.
 */
import { type AnyRoad, road } from './road';

const forwarded = (email: string) => `statement to be forwarded from ${email}`;

export const imports: AnyRoad[] = [
  road<string>({
    name: 'statement forwarded',
    person: 'asha',
    // There is no second thing, so a play that asked for the other one would get undefined.
    things: () => ['asha@example.in'],
    // The address is not typed here: the effect matches only if the history names this same one.
    async way(user) {
      await user.open('IMPORT_FUNDS_INPUTS_SCREEN', { mode: 'FORWARD_EMAIL' });
      await user.sees('PAN Number');
    },
    press: 'Submit',
    sends: ['forwardCas'],
    async holds({ ask }) {
      const { externalFundsHistory } = await ask('{ externalFundsHistory { email source } }');
      // Imports from other sources are left out, so they can't pass for this effect.
      return externalFundsHistory
        .filter(({ source }: { source: string }) => source === 'FORWARD_EMAIL')
        .map(({ email }: { email: string }) => forwarded(email));
    },
    effect: forwarded,
    done: /Your import has begun|Request received|We are generating CAS/,
    listed: { at: ['IMPORT_FUNDS_TRACKER'], done: 'Request received', undone: 'No imports yet' },
    never: {
      'held: cancel': 'there is no question',
      'held: change': 'the page is held still meanwhile',
      'held: other': 'the server takes one at a time',
    },
  }),
];
