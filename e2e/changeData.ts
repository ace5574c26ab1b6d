import type { Journey } from './journey';
import { INVESTOR } from './screens';

/** Changes nearly everything that this person has. */
export async function changeData(journey: Journey, turn: number): Promise<void> {
  const isOdd = turn % 2 === 1;
  await journey.arrange(INVESTOR, {
    name: isOdd ? 'Kabir Anand' : 'Kabir Bose',
    holdings: [{ fund: 68, amount: 20_000 + turn, daysAgo: 5 }],
    orders: [{ fund: 648, amount: 700 + turn, status: 'ORDER_COMPLETE' }],
    sips: [{ fund: 648, amount: 900 + turn, dueInDays: 7, daysAgo: 60 }],
    practice: { holdings: [{ fund: 68, units: 10, daysAgo: 30 }] },
    mandate: 30_000 + 1000 * turn,
    imports: [{ status: 'IMPORTED', email: `kabir${turn}@mail.example` }],
  });
  const [city, pincode] = isOdd ? ['Bengaluru', '560034'] : ['Mumbai', '400001'];
  await journey.sandbox.ask('details', { person: INVESTOR, city, pincode, nomineeName: isOdd ? 'Leela' : 'Ishaan' });
}
