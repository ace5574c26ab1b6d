import type { Arranged, Arrangement } from '../../sandbox/domains/arranging';
import type { Journey } from '../journey';
import type { AnyFlow } from './flow';

/** What one person has who is on two flows at once. */

const LISTS = ['holdings', 'sips', 'orders'] as const;
type Lists = Pick<Arrangement, (typeof LISTS)[number]>;

const isPlain = ({ has = {} }: AnyFlow) => typeof has !== 'function';
const wishes = ({ has = {} }: AnyFlow) => has as Arrangement;

/** Each brings a state that the other would replace. */
function needConflictingData(first: AnyFlow, second: AnyFlow): boolean {
  if (first.has === second.has) return false;
  if (!isPlain(first) && !isPlain(second)) return true;
  const [one, other] = [wishes(first), wishes(second)];
  const mandates = [one.mandate, other.mandate].filter((mandate) => mandate !== undefined);
  if (isPlain(first) !== isPlain(second)) return mandates.length > 0;
  // Two pairs of SIPs would look alike in their list.
  return new Set(mandates).size > 1 || Boolean(one.sips && other.sips);
}

/** Whether one person can be on both. */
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

/** What belongs to the second of two joined wishes. */
const rest = (arranged: Omit<Arranged, 'practice'>, { holdings = [], sips = [], orders = [] }: Lists) => ({
  holdings: arranged.holdings.slice(holdings.length),
  sips: arranged.sips.slice(sips.length),
  orders: arranged.orders.slice(orders.length),
});

/** Gives the person what both flows need; answers with what each may ask for. */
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
  // Its own investments stay.
  const { afresh, ...more } = wishes(plain);
  const isTaken = special.holdings.length > 0;
  const usual = await journey.arrange(first.person, { ...more, ...(afresh && !isTaken && { afresh }) });
  return isPlain(first) ? [usual, special] : [special, usual];
}
