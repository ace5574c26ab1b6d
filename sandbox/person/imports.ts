import type { IMPORT_FUND_MODES } from '@/names/constants';
import { addMonths, type Day, nextTradingDay } from '../days';
import { marketOf } from '../funds/market';
import { bookOf } from '../investing/books';
import { Ledger } from '../investing/ledger';
import type { Person } from '../people';
import { perPerson, perWorld, type World } from '../world';

/** An import of funds that the person has bought elsewhere. */
export interface Import {
  readonly id: string;
  readonly source: IMPORT_FUND_MODES;
  readonly email: string | null;
  readonly pan: string | null;
  readonly begunAt: Date;
  /** Id of the mailbox that is read. Null for other sources. */
  readonly mailbox: string | null;
  autoTracking: boolean;
  /** The final status, if a test has set one. */
  outcome: string | null;
  /** The purchases in the statement. */
  readonly statement: readonly StatementLine[];
}

/** A purchase of units elsewhere. */
export interface StatementLine {
  readonly fundId: number;
  readonly folio: string;
  readonly day: Day;
  readonly amount: number;
}

const TAKES = 60 * 60_000;

export const importsOf = perPerson<Import[]>(() => []);

export type ImportStage = 'failed' | 'waiting' | 'done';

const READ = ['IMPORTED', 'IMPORTED_WITH_ERRORS'];

export function stageOf({ outcome, begunAt }: Import, world: World): ImportStage {
  if (outcome) return READ.includes(outcome) ? 'done' : 'failed';
  return world.clock.now().getTime() - begunAt.getTime() < TAKES ? 'waiting' : 'done';
}

/** The purchases in an imported statement, unless a test gives others. */
export const defaultStatement = perWorld((world): StatementLine[] => {
  const ago = (months: number) => nextTradingDay(addMonths(marketOf(world).today(), -months));
  return [
    { fundId: 1013, folio: '90114477', day: ago(28), amount: 60_000 },
    { fundId: 531, folio: '44820913', day: ago(16), amount: 25_000 },
  ];
});

export function startImport(
  person: Person,
  world: World,
  fields: Pick<Import, 'source' | 'email' | 'pan' | 'mailbox' | 'autoTracking'> & Partial<Import>,
): Import {
  const imports = importsOf(person, world);
  const begun: Import = {
    id: `import-${person.userId}-${imports.length + 1}`,
    begunAt: world.clock.now(),
    outcome: null,
    statement: defaultStatement(world),
    ...fields,
  };
  imports.push(begun);
  return begun;
}

/**
 * The units from all successful imports. Lines that several statements repeat count once, and purchases that were made
 * in the app are left out.
 */
export function importedLedgerOf(person: Person, world: World): Ledger {
  const market = marketOf(world);
  const read = importsOf(person, world).filter((one) => stageOf(one, world) === 'done');
  const boughtHere = bookOf(person, world).orders.flatMap(({ items }) => items);
  const ledger = new Ledger();
  for (const { amount, ...line } of new Set(read.flatMap(({ statement }) => statement))) {
    const fund = market.fund(line.fundId);
    const isOurs = boughtHere.some(
      ({ fundId, folio, valueDay }) => fundId === line.fundId && folio === line.folio && valueDay === line.day,
    );
    if (fund && !isOurs) ledger.buy({ ...line, price: market.valueOn(fund, line.day), source: 'statement' }, amount);
  }
  return ledger;
}
