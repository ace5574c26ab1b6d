import type { Arranged, Arrangement } from '../../sandbox/domains/arranging';
import type { Journey } from '../journey';
import type { AnyFlow } from './flow';

/** Arranges the data of one person for two flows at the same time. */

const LISTS = ['holdings', 'sips', 'orders'] as const;
type Lists = Pick<Arrangement, (typeof LISTS)[number]>;

const isPlain = ({ has = {} }: AnyFlow) => typeof has !== 'function';
const wishes = ({ has = {} }: AnyFlow) => has as Arrangement;

/** Whether each needs data that the other one would replace. */
function needConflictingData(first: AnyFlow, second: AnyFlow): boolean {
  if (first.has === second.has) return false;
  if (!isPlain(first) && !isPlain(second)) return true;
  const [one, other] = [wishes(first), wishes(second)];
  const mandates = [one.mandate, other.mandate].filter((mandate) => mandate !== undefined);
  if (isPlain(first) !== isPlain(second)) return mandates.length > 0;
  // The SIPs of both flows would look alike in their list.
  return new Set(mandates).size > 1 || Boolean(one.sips && other.sips);
}

/** Whether one person can be in both flows at the same time. */
export const canRunTogether = (first: AnyFlow, second: AnyFlow): boolean =>
  first !== second &&
  first.person === second.person &&
  ![first, second].some(({ alone, isVisitor }) => alone || isVisitor) &&
  !(first.shares && first.shares === second.shares) &&
  !needConflictingData(first, second);

const joined = <Wishes extends Lists>(one: Wishes, other: Wishes): Wishes => {
  const lists = LISTS.filter((list) => one[list] || other[list]);
  const both = lists.map((list) => [list, [...(one[list] ?? []), ...(other[list] ?? [])]]);
  return { ...one, ...other, ...Object.fromEntries(both) };
};

/** What was arranged for the second of two flows. */
const rest = (arranged: Omit<Arranged, 'practice'>, { holdings = [], sips = [], orders = [] }: Lists) => ({
  holdings: arranged.holdings.slice(holdings.length),
  sips: arranged.sips.slice(sips.length),
  orders: arranged.orders.slice(orders.length),
});

/** Arranges the data for both flows, and returns the part of each. */
export async function arrangePair(journey: Journey, first: AnyFlow, second: AnyFlow): Promise<[Arranged, Arranged]> {
  if (isPlain(first) && isPlain(second)) {
    const [one, other] = [wishes(first), wishes(second)];
    const practice = (one.practice || other.practice) && joined(one.practice ?? {}, other.practice ?? {});
    const arranged = await journey.arrange(first.person, { ...joined(one, other), ...(practice && { practice }) });
    const left = arranged.practice && { practice: rest(arranged.practice, one.practice ?? {}) };
    return [arranged, { ...rest(arranged, one), ...left }];
  }
  const own = isPlain(first) ? second : first;
  const special = await (own.has as (journey: Journey) => Promise<Arranged>)(journey);
  if (first.has === second.has) return [special, special];
  const plain = isPlain(first) ? first : second;
  // The investments of the other flow stay.
  const { afresh, ...more } = wishes(plain);
  const isTaken = special.holdings.length > 0;
  const usual = await journey.arrange(first.person, { ...more, ...(afresh && !isTaken && { afresh }) });
  return isPlain(first) ? [usual, special] : [special, usual];
}
