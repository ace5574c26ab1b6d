import type { IMPORT_FUND_MODES } from '@/names/constants';
import { addMonths, nextTradingDay } from '../days';
import { marketOf } from '../funds/market';
import { Ledger } from '../investing/ledger';
import type { Person } from '../people';
import { perPerson, type World } from '../world';

/** A statement of funds held elsewhere that the person asked us to read. */
export interface Import {
  readonly id: string;
  readonly source: IMPORT_FUND_MODES;
  readonly email: string | null;
  readonly pan: string | null;
  readonly begunAt: Date;
  /** Key of the mailbox that may be read; null for a statement that came another way. */
  readonly mailbox: string | null;
  autoTracking: boolean;
  /** A test made it fail. */
  failure: string | null;
}

const TAKES = 60 * 60_000;

export const importsOf = perPerson<Import[]>(() => []);

export type ImportStage = 'failed' | 'waiting' | 'done';

export function stageOf({ failure, begunAt }: Import, world: World): ImportStage {
  if (failure) return 'failed';
  return world.clock.now().getTime() - begunAt.getTime() < TAKES ? 'waiting' : 'done';
}

export function beginImport(
  person: Person,
  world: World,
  asked: Pick<Import, 'source' | 'email' | 'pan' | 'mailbox' | 'autoTracking'>,
): Import {
  const imports = importsOf(person, world);
  const begun = { ...asked, id: `import-${person.userId}-${imports.length + 1}`, begunAt: world.clock.now() };
  imports.push({ ...begun, failure: null });
  return imports.at(-1) as Import;
}

/** What a statement lists: funds bought elsewhere, in folios of their own. */
const ELSEWHERE = [
  { fundId: 1013, folio: '90114477', monthsAgo: 28, amount: 60_000 },
  { fundId: 531, folio: '44820913', monthsAgo: 16, amount: 25_000 },
];

const statements = perPerson((_person, world) => {
  const market = marketOf(world);
  const ledger = new Ledger();
  for (const { fundId, folio, monthsAgo, amount } of ELSEWHERE) {
    const fund = market.fund(fundId);
    const day = nextTradingDay(addMonths(market.today(), -monthsAgo));
    if (fund) ledger.buy({ fundId, folio, day, price: market.valueOn(fund, day), source: 'statement' }, amount);
  }
  return ledger;
});

const NOTHING = new Ledger();

/** Units held elsewhere, once an import has ended well. */
export function importedLedgerOf(person: Person, world: World): Ledger {
  const isDone = importsOf(person, world).some((one) => stageOf(one, world) === 'done');
  return isDone ? statements(person, world) : NOTHING;
}
