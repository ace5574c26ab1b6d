/*
 * Plays a change of the yearly rent of one of two let houses in a tax return. The old rent is what
 * finds the house on the dashboard and tells which one the effect is about; the return held by the
 * server then shows the new figure.
 */
import { rupees } from '../../src/services/rupeeFormat';
import { enter } from '../filing/filing';
import { type AnyRoad, road } from './road';

/**
 * These two must differ, or neither the press nor the effect could tell the houses apart.
 */
const rent = { first: 100_000, second: 240_000 };

export const filing: AnyRoad[] = [
  road<{ before: number; rent: number }>({
    name: 'rent of a house',
    person: 'vikram',
    async has(journey) {
      const rented = (index: number, annualRent: number): [string, object] => [
        'updateHouseProperty',
        { index, houseProperty: { houseOccupanyType: 'RENTED', annualRent: String(annualRent) } },
      ];
      await enter(journey, 'vikram', [rented(0, rent.first), rented(1, rent.second)]);
      return journey.arrange('vikram', {});
    },
    things: () => [
      { before: rent.first, rent: 120_000 },
      { before: rent.second, rent: 260_000 },
    ],
    async way(user, { before, rent }) {
      await user.open('FILING_ROUTE', { initialRoute: 'IncomeSourceDashboard' });
      await user.press(rupees(before));
      await user.type('Annual rent received by you', String(rent));
    },
    press: 'DONE',
    sends: ['updateHouseProperty'],
    holds: async ({ taxReturn }) =>
      (await taxReturn()).houses.map(({ annualRent }, index) => `house ${index + 1} brings ₹ ${annualRent}`),
    // Renamed to reach the outer rents: before 100000 and now 120000 give "house 1 brings ₹
    // 120000", worded exactly as in holds.
    effect: ({ before, rent: now }) => `house ${before === rent.first ? 1 : 2} brings ₹ ${now}`,
    done: 'Your House Address',
    isSilent: true,
    change: (user) => user.type('Annual rent received by you', '180000'),
    listed: {
      at: ['FILING_ROUTE', { initialRoute: 'IncomeSourceDashboard' }],
      done: ({ rent }) => rupees(rent),
      undone: ({ before }) => rupees(before),
    },
    never: { 'held: cancel': 'nothing on view can cancel it' },
  }),
];
