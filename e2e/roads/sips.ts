import type { Arranged } from '../../sandbox/domains/arranging';
import { rupees } from '../../src/services/rupeeFormat';
import { type AnyRoad, road } from './road';

const paused = (id: string, amount: number) => `paused SIP ${id} of ₹ ${amount}`;

export const sips: AnyRoad[] = [
  road<{ sip: Arranged['sips'][number]; amount: number }>({
    name: 'SIP paused',
    person: 'asha',
    has: {
      afresh: true,
      sips: [
        { fund: 648, amount: 5000, sipDate: 5 },
        { fund: 1001, amount: 3000, sipDate: 10 },
        // The list begins with the running ones, and folds the paused ones away as long as there is one.
        { fund: 433, amount: 700, sipDate: 10 },
      ],
    },
    things: ({ sips: [first, second] }) => [
      { sip: first!, amount: 5000 },
      { sip: second!, amount: 3000 },
    ],
    async way(user, { sip: { externalId: sipExternalId, productId, folioNumber } }) {
      await user.open('PORTFOLIO_DASHBOARD_MY_SIP_DETAILS', { sipExternalId, productId, folioNumber });
      await user.press('Pause SIP');
      await user.sees('Points to Note');
    },
    press: 'Pause SIP',
    sends: ['pauseOrResumeSip'],
    async holds({ book }) {
      const { sips } = await book();
      return sips.filter(({ status }) => status === 'PAUSED').map(({ id, amount }) => paused(id, amount));
    },
    effect: ({ sip, amount }) => paused(sip.externalId, amount),
    done: 'SIP Pause successful',
    offers: 'Pause SIP',
    listed: { at: ['PORTFOLIO_DASHBOARD_MY_SIPS'], undone: ({ amount }) => rupees(amount) },
    never: {
      'held: cancel': 'the question closes with its answer',
      'held: change': 'nothing is typed',
    },
  }),
];
