import type { Page } from '@playwright/test';
import { Canvases, type CanvasName } from '../../src/names/canvases';
import { findLookalikes } from '../lookalikes';
import { type ScreenVisit, visitAll } from '../visitScreens';
import { delay, enter, expect, field, NOT_SAVED, open as openCanvas, press, sheet, test } from './filing';

// Two records with the same name and the same figures can be told apart.

const PERSON = 'nina';

/** Two records that only differ in these fields. */
const twice = (mutation: string, name: string, record: object, ...own: [object, object]): [string, object][] =>
  own.map((fields, index) => [mutation, { index, [name]: { ...record, ...fields } }]);
const soldTwice = (mutation: string, name: string, record: object, ...own: [object, object]): [string, object][] =>
  own.map((fields) => [mutation, { [name]: { ...record, ...fields } }]);

const sale = { dateOfPurchase: '10/01/2020', totalSalePrice: '90000', purchasePrice: '50000' };
const tenants = [
  { name: 'Farhan Qureshi', pan: 'AHTPQ5527M' },
  { name: 'Farhan Qureshi', pan: 'BKTPQ6620D' },
];
const buyers = [
  { nameOfBuyer: 'Divya Menon', amount: '45000', pAN: 'AHTPM5527M' },
  { nameOfBuyer: 'Divya Menon', amount: '45000', pAN: 'BKTPM6620D' },
];

const RECORDS = [
  ...twice(
    'updateSalary',
    'salary',
    { nameOfEmployer: 'Lotus Mills', employerCategory: 'PRIVATE', salaryAsPerSec17: '600000', tdsSalary: '20000' },
    { tanOfEmployer: 'MUMK01234B' },
    { tanOfEmployer: 'BLRK01234B' },
  ),
  ...twice(
    'updateHouseProperty',
    'houseProperty',
    { houseOccupanyType: 'RENTED', annualRent: '240000', tenant: tenants },
    { address: { flatDoorBlockNumber: '12', areaLocality: 'MG Road' } },
    { address: { flatDoorBlockNumber: '14', areaLocality: 'MG Road' } },
  ),
  ...twice(
    'updateDeduction80G',
    'donation',
    { doneeName: 'Relief Fund', doneePAN: 'GGGGG0000G', userInputNonCashDonation: '10000' },
    { address: { areaLocality: 'MG Road', townCityDistrict: 'Pune' } },
    { address: { areaLocality: 'Park Street', townCityDistrict: 'Kolkata' } },
  ),
  ...twice(
    'updateSelfTaxPayment',
    'taxPayment',
    { amount: '15000', bsrCode: '0510308', challanNo: '00012' },
    { date: '14/06/2022' },
    { date: '14/09/2022' },
  ),
  ...twice(
    'updateTdsNonSalary',
    'tds',
    {
      tanOfDeductor: 'MUMH03189E',
      nameOfThePersonWhoDeductedTax: 'HDFC Bank',
      taxAmountCreditedToCurrentYear: '1500',
      amountPaid: '15000',
      typeOfIncome: 'OTHER_SOURCES',
    },
    { amountDeducted: '1500', deductedYear: 2022 },
    { amountDeducted: '1500', deductedYear: 2021 },
  ),
  ...twice(
    'updateBankAccount',
    'bankAccount',
    { nameOfBank: 'HDFC BANK', iFSCCode: 'HDFC0000001', accountType: 'SAVINGS' },
    { accountNumber: '50100123456' },
    { accountNumber: '60100123456' },
  ),
  ...soldTwice(
    'updateShare',
    'share',
    { ...sale, shareType: 'LISTED_SECURITIES', descriptionOfAsset: 'Infinia Systems' },
    { dateOfSale: '10/06/2022' },
    { dateOfSale: '12/06/2022' },
  ),
  ...soldTwice(
    'updateLandProperty',
    'landProperty',
    { ...sale, descriptionOfAsset: 'Flat', propertyBuyers: buyers },
    { dateOfSale: '10/06/2022' },
    { dateOfSale: '12/06/2022' },
  ),
];

const LISTS: CanvasName[] = [
  Canvases.incomeDashboard,
  Canvases.deductionsDashboard,
  Canvases.taxesPaidDashboard,
  Canvases.bankInfo,
  Canvases.capitalGains,
  Canvases.otherIncome,
  Canvases.taxSummary,
];
const FORMS: CanvasName[] = [
  Canvases.employerDetails,
  Canvases.salaryFields,
  Canvases.tdsSalary,
  Canvases.houseProperty,
  Canvases.housePropertyAddress,
  Canvases.deductions80g,
  Canvases.doneeAddress80g,
  Canvases.selfAssessmentTax,
  Canvases.tdsNonSalary,
  Canvases.bankAccount,
];

const SALE_FORMS = {
  share: Canvases.cgShares,
  landProperty: Canvases.cgLand,
  anyOtherAsset: Canvases.cgGeneric,
};

/** The text of the question that "DELETE" opens; undefined if there is no such button. */
async function question(page: Page): Promise<string | undefined> {
  const opens = page.getByRole('button', { name: 'DELETE', exact: true }).filter({ visible: true });
  if (!(await opens.count())) return undefined;
  await opens.last().click();
  const asked = await sheet(page).innerText();
  await press(sheet(page), 'Cancel');
  await sheet(page).waitFor({ state: 'hidden' });
  return asked;
}

test('of two records with the same name and equal figures, each row and question says which one is meant', async ({
  page,
  journey,
}) => {
  test.setTimeout(240_000);
  await page.setViewportSize({ width: 390, height: 3000 });
  const { sales } = await enter(journey, PERSON, RECORDS);
  const open = (name: string, initialRoute: unknown): ScreenVisit => ({
    name,
    route: 'FILING_ROUTE',
    params: { initialRoute },
  });
  const asked = [
    ...LISTS.map((name) => open(name, name)),
    ...FORMS.flatMap((name) => [0, 1].map((index) => open(`${name} ${index}`, [name, { index }]))),
    ...sales.map(({ kind, record }, at) => open(`${kind} ${at}`, [SALE_FORMS[kind], { cgId: record.id }])),
  ];
  /** Which record each question was about: the last character of the visit's name. */
  const questions = new Map<string, string>();
  const read = async ({ name }: ScreenVisit) => {
    const { lookalikes: alike } = await findLookalikes(page);
    const own = await question(page);
    const index = name.slice(-1);
    if (own && (questions.get(own) ?? index) !== index) alike.push(`asked of both: ${own}`);
    if (own) questions.set(own, index);
    return alike;
  };
  await visitAll(page, journey, asked, read, { person: PERSON });
});

test('a user who has left one of two houses is told which one could not be saved', async ({ page, journey }) => {
  await enter(journey, PERSON, RECORDS);
  await journey.start(PERSON);
  await openCanvas(journey);
  await page.getByText('14', { exact: true }).click();
  await field(page, 'Annual rent received by you').fill('300000');
  const release = await delay(page, 'updateHouseProperty');
  await journey.next('updateHouseProperty', { kind: 'refuse', message: 'Not now' });
  await press(page, 'DONE');
  await journey.open('SETTINGS_ROUTE');
  await expect(page.getByText('Settings', { exact: true })).toBeVisible();
  release();
  await expect(page.getByText(`House Property, Door / Block number 14: ${NOT_SAVED}`)).toBeVisible();
});
