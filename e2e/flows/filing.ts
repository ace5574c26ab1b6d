import { rupees } from '../../src/services/rupeeFormat';
import { enter } from '../filing/filing';
import type { Journey } from '../journey';
import { type AnyFlow, type Flow, flow } from './flow';

type Entered = [mutation: string, args: object];

/** A person whose tax return has these records. */
const entered = (...records: Entered[]) => ({
  person: 'vikram' as const,
  async has(journey: Journey) {
    await enter(journey, 'vikram', records);
    return journey.arrange('vikram', {});
  },
});

const rented = (annualRent: number, index: number): Entered => [
  'updateHouseProperty',
  { index, houseProperty: { houseOccupanyType: 'RENTED', annualRent: String(annualRent) } },
];
const employed = (nameOfEmployer: string, index: number): Entered => [
  'updateSalary',
  { index, salary: { nameOfEmployer, salaryAsPerSec17: '500000' } },
];
const account = (accountNumber: string, index: number): Entered => [
  'updateBankAccount',
  { index, bankAccount: { accountNumber, accountType: 'SAVINGS', nameOfBank: 'HDFC BANK', iFSCCode: 'HDFC0000001' } },
];

const incomes: Flow<unknown>['listed']['at'] = ['FILING_ROUTE', { initialRoute: 'IncomeSourceDashboard' }];
const accounts: Flow<unknown>['listed']['at'] = ['FILING_ROUTE', { initialRoute: 'BankInfoDashboard' }];
const firstHouse: Flow<unknown>['listed']['at'] = [
  'FILING_ROUTE',
  { initialRoute: ['HousePropertyForm', { index: 0 }] },
];

const NO_QUESTION = 'nothing on view can cancel it';
const RENT = 'Annual rent received by you';
const EMPLOYERS = ['Aster Textiles', 'Basil Foods', 'Cedar Motors'];
const TENANTS = { 'Farhan Qureshi': 'CLMPQ2741R', 'Divya Menon': 'ALMPM2741R' };

/** Deletes one of three records in its form. */
const deletion = <Thing extends string>(
  what: string,
  records: { [name in Thing]: Entered },
  mutation: string,
  isThere: (name: Thing, entered: string) => boolean,
) =>
  flow<Thing>({
    name: `${what} deleted`,
    ...entered(...Object.values<Entered>(records)),
    things: () => Object.keys(records) as [Thing, Thing],
    async prepare(user, name) {
      await user.open(...incomes);
      await user.press(name);
      await user.press('DELETE');
    },
    press: 'Delete',
    sends: [mutation],
    async serverState({ taxReturn }) {
      const { houses, salaries } = await taxReturn();
      const left = JSON.stringify([houses, salaries]);
      return (Object.keys(records) as Thing[]).flatMap((name) => (isThere(name, left) ? [] : `deleted ${name}`));
    },
    effect: (name) => `deleted ${name}`,
    // The list without the record opens again.
    done: Object.keys(records).at(-1)!,
    isSilent: true,
    listed: { at: incomes, undone: (name) => name },
    never: { 'held: cancel': 'the question closes with its answer', 'held: change': 'nothing is typed' },
  });

export const filing: AnyFlow[] = [
  flow<{ before: number; rent: number }>({
    name: 'rent of a house',
    ...entered(rented(100_000, 0), rented(240_000, 1)),
    things: () => [
      { before: 100_000, rent: 120_000 },
      { before: 240_000, rent: 260_000 },
    ],
    async prepare(user, { before, rent }) {
      await user.open(...incomes);
      await user.press(rupees(before));
      await user.type(RENT, String(rent));
    },
    press: 'DONE',
    sends: ['updateHouseProperty'],
    serverState: async ({ taxReturn }) =>
      (await taxReturn()).houses.map(({ annualRent }, index) => `house ${index + 1} brings ₹ ${annualRent}`),
    effect: ({ before, rent }) => `house ${before === 100_000 ? 1 : 2} brings ₹ ${rent}`,
    done: 'Your House Address',
    isSilent: true,
    change: (user) => user.type(RENT, '180000'),
    listed: { at: incomes, done: ({ rent }) => rupees(rent), undone: ({ before }) => rupees(before) },
    never: { 'held: cancel': NO_QUESTION },
  }),
  flow<keyof typeof TENANTS>({
    name: 'tenant added',
    ...entered(rented(100_000, 0)),
    things: () => ['Farhan Qureshi', 'Divya Menon'],
    async prepare(user, name) {
      await user.open(...incomes);
      await user.press(rupees(100_000));
      await user.press('Add Tenant Details');
      await user.type('Tenant Name', name);
      await user.type('Tenant PAN', TENANTS[name]);
    },
    press: 'DONE',
    sends: ['updateHouseProperty'],
    serverState: async ({ taxReturn }) =>
      (await taxReturn()).houses.flatMap(({ tenant }) => tenant.map(({ name, pan }) => `let to ${name}, ${pan}`)),
    effect: (name) => `let to ${name}, ${TENANTS[name]}`,
    done: (name) => `PAN: ${TENANTS[name]}`,
    isSilent: true,
    cancel: (user) => user.page.keyboard.press('Escape'),
    change: (user) => user.type('Tenant Name', 'Rohit Shah'),
    listed: { at: firstHouse, done: (name) => name },
  }),
  deletion(
    'house',
    { '₹ 1,00,000': rented(100_000, 0), '₹ 2,00,000': rented(200_000, 1), '₹ 3,00,000': rented(300_000, 2) },
    'deleteHouseProperty',
    (rent, left) => left.includes(`"annualRent":"${rent.replace(/\D/g, '')}"`),
  ),
  deletion(
    'employer',
    Object.fromEntries(EMPLOYERS.map((name, index) => [name, employed(name, index)])),
    'deleteSalary',
    (name, left) => left.includes(name),
  ),
  flow<{ before: string; name: string }>({
    name: 'employer renamed',
    ...entered(...EMPLOYERS.slice(0, 2).map(employed)),
    things: () => [
      { before: 'Basil Foods', name: 'Basil Foods Limited' },
      { before: 'Aster Textiles', name: 'Aster Textiles Limited' },
    ],
    async prepare(user, { before, name }) {
      await user.open(...incomes);
      await user.press(before);
      await user.type('Name of Employer', name);
    },
    press: 'NEXT',
    sends: ['updateSalary'],
    serverState: async ({ taxReturn }) =>
      (await taxReturn()).salaries.map(({ nameOfEmployer }, index) => `employer ${index + 1} is ${nameOfEmployer}`),
    effect: ({ before, name }) => `employer ${EMPLOYERS.indexOf(before) + 1} is ${name}`,
    done: /^Salary as per section 17/,
    isSilent: true,
    change: (user) => user.type('Name of Employer', 'Basil Foods and Sons'),
    changed: { before: 'Basil Foods', name: 'Basil Foods and Sons' },
    listed: { at: incomes, done: ({ name }) => name, undone: ({ before }) => before },
    never: { 'held: cancel': NO_QUESTION },
  }),
  flow<{ before: string; number: string }>({
    name: 'account for the refund',
    ...entered(account('50100234567891', 0), account('018801506642', 1)),
    things: () => [
      { before: '50100234567891', number: '50100234567999' },
      { before: '018801506642', number: '018801506000' },
    ],
    async prepare(user, { before, number }) {
      await user.open(...accounts);
      await user.press(`ACC: ${before}`);
      await user.type('Account number', number);
    },
    press: 'NEXT',
    sends: ['updateBankAccount'],
    serverState: async ({ taxReturn }) =>
      (await taxReturn()).banks.map(({ accountNumber }, index) => `account ${index + 1} is ${accountNumber}`),
    effect: ({ before, number }) => `account ${before.startsWith('501') ? 1 : 2} is ${number}`,
    done: ({ number }) => `ACC: ${number}`,
    isSilent: true,
    change: (user) => user.type('Account number', '50100234567222'),
    changed: { before: '50100234567891', number: '50100234567222' },
    listed: { at: accounts, done: ({ number }) => `ACC: ${number}`, undone: ({ before }) => `ACC: ${before}` },
    never: { 'held: cancel': NO_QUESTION },
  }),
];
