import type { IMPORT_FUND_MODES } from '@/names/constants';
import type { CurrentKycStatus } from '@/names/schemaEnums';
import { type Input, onlyKnown, wholeNumber } from '../controlInput';
import type { Domain } from '../domain';
import { marketOf } from '../funds/market';
import { Arranger, type HoldingWish, type OrderWish, type SipWish } from '../investing/arranging';
import type { Book } from '../investing/book';
import { bookOf, forgetInvestments } from '../investing/books';
import { statusOf } from '../investing/orderHistory';
import { forgetPractice, practiceBookOf } from '../investing/practice';
import type { Person } from '../people';
import { type BankCheck, bankAccount, bankAccountsOf, nextAccountId, primaryAccount } from '../person/bankAccounts';
import { importsOf, startImport } from '../person/imports';
import { kycOf, setKyc } from '../person/kyc';
import { mandatesOf } from '../person/mandates';
import { profileOf } from '../person/profile';
import type { World } from '../world';

interface ImportWish {
  /** As in the list of imports: "CAS_STATEMENT_REQUESTED" is in progress, "IMPORTED" is done, others are failures. */
  status: string;
  source?: IMPORT_FUND_MODES;
  email?: string;
  /** Whether the mailbox is read again each month. */
  tracked?: boolean;
}

interface Investments {
  /** Removes what the person had before. */
  afresh?: boolean;
  holdings?: HoldingWish[];
  sips?: SipWish[];
  orders?: OrderWish[];
}

/** What a test wants a person to have. All figures that the app shows are calculated from it. */
export interface Arrangement extends Investments {
  name?: string;
  kyc?: CurrentKycStatus;
  /** State of the primary bank account, which is created if there is none. */
  bank?: BankCheck;
  /**
   * Rupees that an approved mandate allows at once; 0 removes all mandates. Several amounts create a mandate for as
   * many accounts, the primary one first.
   */
  mandate?: number | number[];
  imports?: ImportWish[];
  /** Investments in the practice portfolio, where every order is complete at once. */
  practice?: Omit<Investments, 'orders'>;
}

/** Ids of what was created, in the order of the request. */
export interface Arranged {
  holdings: { productId: number; folioNumber: string }[];
  sips: { externalId: string; orderItemId: string; productId: number; folioNumber: string }[];
  orders: { externalId: string; productId: number; folioNumber: string }[];
  /** The same for the practice portfolio. */
  practice?: Omit<Arranged, 'practice'>;
}

/** Changes of a fund, which apply to all people. */
export interface FundWish {
  /** Value of a unit, by days ago: { 400: 100, 0: 112.3456 }. The values between are interpolated. */
  values?: Record<number, number>;
  onSale?: boolean;
  sipDates?: number[];
  minSip?: number;
  maxSip?: number;
  /** Id of the fund that it was merged into. */
  mergedInto?: number;
  mergedDaysAgo?: number;
}

const KNOWN = ['afresh', 'holdings', 'sips', 'orders'];

const PLACE = ['fund', 'folio', 'daysAgo', 'amount'];
const FIELDS = {
  holdings: [...PLACE, 'units', 'imported'],
  sips: [...PLACE, 'type', 'sipDate', 'dueInDays', 'status', 'stoppedDaysAgo', 'switchStatus'],
  orders: [...PLACE, 'status', 'type', 'units', 'inDays', 'sipDate'],
  imports: ['status', 'source', 'email', 'tracked'],
};

/** Rejects unknown fields, so that a misspelt one does not silently count as missing. */
function check(wishes: Arrangement): void {
  for (const [name, fields] of Object.entries(FIELDS)) {
    const list = wishes[name as keyof typeof FIELDS] ?? [];
    for (const wish of list) onlyKnown(wish as unknown as Input, fields, `An entry of "${name}"`);
  }
}

function invest(book: Book, person: Person, world: World, { holdings = [], sips = [], orders = [] }: Investments) {
  const market = marketOf(world);
  const arranger = new Arranger(book, market, world.clock.now());
  const kyc = kycOf(person, world);
  return {
    holdings: holdings.map((wish) => arranger.holding(wish)),
    sips: sips.map((wish) => arranger.sip(wish)),
    orders: orders.map((wish) =>
      arranger.order(wish, (order) => statusOf(order, order.items[0]!, market.today(), kyc)[0]),
    ),
  };
}

/** Adds funds that were bought elsewhere, by importing a statement that lists them. */
function readStatement(person: Person, world: World, wishes: readonly HoldingWish[]) {
  const arranger = new Arranger(bookOf(person, world), marketOf(world), world.clock.now());
  const statement = wishes.map(({ fund, folio, daysAgo = 400, amount, units }, index) => {
    const day = arranger.tradedOn(fund, daysAgo);
    const paid = amount ?? arranger.priceOf(fund, units ?? 0, day);
    return { fundId: fund, folio: folio ?? `9011${person.userId}${index}`, day, amount: paid };
  });
  if (statement.length > 0) addImport(person, world, { status: 'IMPORTED', source: 'UPLOAD' }, { statement });
  return statement.map(({ fundId, folio }) => ({ productId: fundId, folioNumber: folio }));
}

function addImport(person: Person, world: World, wish: ImportWish, more = {}): void {
  const { status, source = 'UPLOAD', email = person.email, tracked = false } = wish;
  const now = world.clock.now();
  const isWaiting = status === 'CAS_STATEMENT_REQUESTED';
  startImport(person, world, {
    source,
    email,
    pan: person.pan,
    mailbox: source.startsWith('GMAIL') ? `mailbox-${person.userId}-${email}` : null,
    autoTracking: tracked,
    begunAt: isWaiting ? now : new Date(now.getTime() - 24 * 3_600_000),
    outcome: isWaiting ? null : status,
    ...more,
  });
}

function setBank(person: Person, world: World, check: BankCheck): void {
  const accounts = bankAccountsOf(person, world);
  const id = nextAccountId(person, accounts);
  const account =
    primaryAccount(person, world) ??
    bankAccount({ id, accountNo: `50100123${id}`, ifscCode: 'HDFC0000001', primary: true });
  if (!accounts.includes(account)) accounts.push(account);
  account.check = check;
}

function setMandates(person: Person, world: World, amounts: number[]): void {
  const mandates = mandatesOf(person, world);
  mandates.splice(0);
  if (!amounts[0]) return;
  if (!primaryAccount(person, world)) setBank(person, world, 'verified');
  const accounts = bankAccountsOf(person, world).toSorted((one, other) => Number(other.primary) - Number(one.primary));
  for (const [index, amount] of amounts.entries()) {
    const account = accounts[index];
    if (!account) throw new Error(`${person.key} has no account for mandate ${index + 1}.`);
    const externalId = `mandate-${person.userId}-arranged${index || ''}`;
    mandates.push({
      externalId,
      account: { ...account },
      amount,
      useCase: 'DIRECT',
      status: 'APPROVED',
      cancelledAt: null,
    });
  }
}

function arrange(world: World, person: Person, wishes: Arrangement): Arranged {
  check(wishes);
  check(wishes.practice ?? {});
  onlyKnown((wishes.practice ?? {}) as Input, ['afresh', 'holdings', 'sips'], 'A practice portfolio');
  if (wishes.name) profileOf(person, world).personal.fullName = wishes.name;
  if (wishes.kyc) setKyc(person, world, wishes.kyc);
  if (wishes.bank) setBank(person, world, wishes.bank);
  if (wishes.mandate !== undefined) setMandates(person, world, [wishes.mandate].flat());
  if (wishes.afresh) {
    forgetInvestments(person, world);
    importsOf(person, world).splice(0);
  }
  for (const wish of wishes.imports ?? []) addImport(person, world, wish);
  const imported = readStatement(
    person,
    world,
    (wishes.holdings ?? []).filter((wish) => wish.imported),
  );
  const holdings = wishes.holdings?.filter((wish) => !wish.imported);
  const arranged = invest(bookOf(person, world), person, world, { ...wishes, holdings });
  if (wishes.practice?.afresh) forgetPractice(person, world);
  const practice = wishes.practice && invest(practiceBookOf(person, world), person, world, wishes.practice);
  const inOrder = wishes.holdings?.map((wish) => (wish.imported ? imported : arranged.holdings).shift()!);
  return { ...arranged, holdings: inOrder ?? [], ...(practice && { practice }) };
}

export const domain: Domain = {
  name: 'arranging',
  controls: {
    /** Gives a person investments and other data, see `Arrangement`. Returns their ids. */
    arrange(world, { person, ...wishes }) {
      onlyKnown(wishes, [...KNOWN, 'name', 'kyc', 'bank', 'mandate', 'imports', 'practice'], 'An arrangement');
      return arrange(world, world.person(String(person)), wishes as Arrangement);
    },
    /** Changes a fund for all people, see `FundWish`. */
    fund(world, { id, ...wishes }) {
      onlyKnown(wishes, ['values', 'onSale', 'sipDates', 'minSip', 'maxSip', 'mergedInto', 'mergedDaysAgo'], 'A fund');
      const market = marketOf(world);
      const find = (wanted: unknown) => {
        const found = market.fund(Number(wanted));
        if (!found) throw new Error(`There is no fund "${wanted}".`);
        return found;
      };
      const fund = find(id);
      const { values = {}, onSale, sipDates, minSip, maxSip, mergedInto } = wishes as FundWish;
      for (const [daysAgo, value] of Object.entries(values)) {
        market.setValue(fund, market.today() - Number(daysAgo), value);
      }
      if (onSale !== undefined) Object.assign(fund, { onSale });
      if (sipDates) Object.assign(fund, { sipDates });
      if (minSip) Object.assign(fund, { minSip });
      if (maxSip) Object.assign(fund, { maxSip });
      if (mergedInto) market.merge(fund, find(mergedInto), market.today() - wholeNumber(wishes, 'mergedDaysAgo', 30));
    },
  },
};
