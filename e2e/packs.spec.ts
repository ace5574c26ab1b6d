import { expect, test } from './journey';
import { fillInNominee, ISHAAN } from './nominee';
import { PACK } from './pack';
import { chooseBank, pay, proveCode } from './paying';
import { giveLogin } from './signIn';

/** Only lacks a first investment. */
const PHONE = '9820011003';

test('a pack with a changed split is ordered in these parts', { tag: '@main' }, async ({ page, journey, sandbox }) => {
  await journey.start('meera');
  await journey.open('PACKS_FLOW_INVESTMENT_DETAILS_SCREEN', PACK);
  await expect(page.getByText('₹ 3,300')).toBeVisible();
  await expect(page.getByText('₹ 1,660')).toBeVisible();
  await expect(page.getByText(/^You pay ₹.4,960/)).toBeVisible();

  const change = async () => {
    await page.getByRole('button', { name: 'Modify' }).tap();
    const part = page.getByLabel('Amount for Kotak Flexicap Fund');
    const save = page.getByRole('button', { name: 'Save Changes' });
    await part.fill('1');
    await expect(save).toBeDisabled();
    await part.fill('1700');
    await save.tap();
    await expect(page.getByLabel('Investment amount')).toHaveValue('₹ 5,000');
  };
  await change();
  await page.getByRole('button', { name: 'See What’s Changed' }).tap();
  await expect(page.getByRole('dialog').getByText('66.0%')).toBeVisible();
  await page.getByRole('button', { name: 'Reset to Default' }).tap();
  await page.getByRole('button', { name: 'Yes, Reset' }).tap();
  await expect(page.getByText('₹ 1,660')).toBeVisible();
  await expect(page.getByRole('button', { name: 'See What’s Changed' })).toBeHidden();

  await change();
  await page.getByRole('button', { name: 'Invest Now' }).tap();
  await proveCode(page, journey, PHONE);
  await page.getByRole('radio', { name: 'Net Banking' }).tap();
  await page.getByRole('button', { name: 'Proceed to payment' }).tap();
  await page.getByRole('button', { name: 'I understand' }).tap();
  await pay(page);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  const { orders } = await sandbox.ask<{ orders: object[] }>('book', { person: 'meera' });
  const parts = [
    { fundId: 433, amount: 3300 },
    { fundId: 648, amount: 1700 },
  ];
  expect(orders).toMatchObject([{ items: parts }]);
});

test('a guest who invests in a pack signs in first, and returns to it', async ({ page, journey }) => {
  await journey.open('PACK_ROUTE', { packId: '51' });
  await journey.start();
  for (const name of ['Invest one time', 'Monthly SIP']) {
    await page.getByRole('button', { name }).click();
    await page.getByRole('checkbox', { name: 'I agree' }).click();
    await page.getByRole('button', { name: 'No, thanks' }).click();
  }
  await page.getByRole('button', { name: 'Monthly SIP' }).click();
  await page.getByRole('checkbox', { name: 'I agree' }).click();
  await page.getByRole('button', { name: 'Accept and Continue' }).click();
  await giveLogin(page, 'meera@example.in');
  await expect(page.getByText('Pack Details')).toBeVisible();
  await page.getByRole('button', { name: 'Invest one time' }).click();
  await expect(page.getByRole('textbox', { name: 'Investment amount' })).toBeVisible();
  await expect(page.getByText('Choose monthly investment date')).toBeHidden();
});

test('a pack with a fund that has closed since is refused before a code is asked for', async ({ page, journey }) => {
  await journey.start('meera');
  await journey.open('PACKS_FLOW_INVESTMENT_DETAILS_SCREEN', PACK);
  const closed = page.getByText(/^Kotak Flexicap Fund is currently not available/);
  const next = page.getByRole('button', { name: 'Next' });
  await page.getByRole('button', { name: 'Invest Now' }).tap();
  await expect(next).toBeVisible();
  await journey.fund(648, { onSale: false });
  await journey.inBackground({ days: 1 });
  await expect(closed).toBeVisible();
  await expect(next).toBeHidden();
  await page.getByRole('button', { name: 'OK, understood' }).tap();
  await page.getByRole('button', { name: 'Invest Now' }).tap();
  await expect(closed).toBeVisible();
  await expect(next).toBeHidden();
});

test('a SIP date that a fund of the pack no longer offers has to be chosen again before a code is asked for', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.start('meera');
  await journey.open('PACKS_FLOW_INVESTMENT_DETAILS_SCREEN', { ...PACK, isSipSelected: true });
  const day = (name: string) => page.getByRole('radio', { name, exact: true });
  await page.getByLabel('Investment amount').fill('12000');
  await day('20').tap();
  await journey.fund(433, { sipDates: [5, 10] });
  await journey.inBackground({ days: 1 });
  await expect(day('20')).toBeHidden();
  await expect(page.getByText('Please choose another investment date')).toBeVisible();
  await page.getByRole('button', { name: 'Invest Now' }).tap();
  await expect(page.getByRole('button', { name: 'Next' })).toBeHidden();

  await day('10').tap();
  await expect(page.getByLabel('Investment amount')).toHaveValue('₹ 12,000');
  await page.getByRole('button', { name: 'Invest Now' }).tap();
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
  await pay(page);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  const { orders } = await sandbox.ask<{ orders: object[] }>('book', { person: 'meera' });
  expect(orders).toMatchObject([{ sipDate: 10 }]);
  await journey.open('PORTFOLIO_DASHBOARD_MY_SIPS');
  await expect(page.getByText('Pack SIP')).toHaveCount(2);
});

test('changes to a pack are only discarded after a confirmation', async ({ page, journey }) => {
  await journey.start('meera');
  await journey.open('PACKS_FLOW_INVESTMENT_DETAILS_SCREEN', PACK);
  await page.getByRole('button', { name: 'Modify' }).tap();
  await page.getByRole('button', { name: 'Replace Kotak Flexicap Fund' }).tap();
  await page.getByRole('radio', { name: 'Fund' }).first().tap();
  await expect(page.getByRole('dialog')).toBeHidden();
  await page.goBack();
  await page.getByRole('button', { name: 'Keep Editing' }).tap();
  await page.getByRole('button', { name: 'Save Changes' }).tap();
  await expect(page.getByText('Kotak Flexicap Fund')).toBeHidden();
  await page.goBack();
  await expect(page.getByText('All your pack modifications will be lost, if you go back now.')).toBeVisible();
  await page.getByRole('button', { name: 'Cancel' }).tap();
  await expect(page.getByText('Steady Growth Pack')).toBeVisible();
});

test('a fund of a monthly pack is only replaced by one that takes a SIP', async ({ page, journey }) => {
  await journey.open('PACK_ROUTE', { packId: '87' });
  await journey.start('meera');
  await page.getByRole('button', { name: 'Monthly SIP' }).tap();
  await page.getByRole('button', { name: 'Modify' }).tap();
  await page.getByRole('button', { name: 'Replace ICICI Prudential Liquid Fund' }).tap();
  await expect(page.getByRole('radio', { name: 'SBI Ready Money Fund' })).toBeVisible();
  // The server proposes it, but it only takes one-time investments.
  await expect(page.getByRole('radio', { name: 'Nippon India Cash Reserve Fund' })).toBeHidden();
  // The pack has it already.
  await expect(page.getByRole('radio', { name: 'HDFC Overnight Plus Fund' })).toBeHidden();
});

test('a first purchase passes every required step, and keeps its amount and day', async ({
  page,
  journey,
  sandbox,
}) => {
  const pennyDropConfig = { maxDuration: 30, interval: 0.5, errorThreshold: 1 };
  await sandbox.ask('device', { remoteConfig: { app_settings: JSON.stringify({ pennyDropConfig }) } });
  await sandbox.ask('kycAgency', { person: 'vikram', isAsked: false });
  await journey.start('vikram');
  await journey.open('PACKS_FLOW_INVESTMENT_DETAILS_SCREEN', { ...PACK, isSipSelected: true });
  await page.getByRole('radio', { name: '10' }).tap();
  await page.getByLabel('Investment amount').fill('1200');
  await page.getByRole('button', { name: 'Invest Now' }).tap();

  await expect(page.getByText('₹1200(SIP)')).toBeVisible();
  await page.getByLabel('PAN Number').fill('CKLPN7310D');
  await page.getByLabel('Date of Birth').pressSequentially('02111994');
  await page.getByLabel('PIN Code').fill('560034');
  await page.getByRole('radio', { name: 'Male', exact: true }).tap();
  await page.getByRole('radio', { name: 'Single' }).tap();
  await page.getByRole('button', { name: 'NEXT' }).tap();

  await page.getByLabel('Bank account number', { exact: true }).fill('50100123456789');
  await page.getByLabel('Confirm account number').fill('50100123456789');
  await page.getByLabel('IFSC Code').fill('HDFC0000001');
  await page.getByRole('button', { name: /^(Done|NEXT)$/ }).tap();

  await expect(page.getByText('Steady Growth Pack')).toBeVisible({ timeout: 20_000 });
  await expect(page.getByText('₹1200(SIP)')).toBeVisible();
  await fillInNominee(page, ISHAAN);
  await page.getByRole('button', { name: 'NEXT' }).tap();
  await expect(page.getByText('Choose payment mode')).toBeVisible();
  await expect(page.getByText('₹ 1,200')).toBeVisible();
  const { CART } = await journey.stored();
  expect(JSON.parse(CART ?? '{}')).toMatchObject({ name: 'Steady Growth Pack', type: 'SIP_MF', sipDate: 10 });
});

test('a pack that a link opens above the same half-changed pack has parts of its own', async ({ page, journey }) => {
  await journey.start('meera');
  const part = page.getByLabel('Amount for Kotak Flexicap Fund');
  const modify = async (from: string, to: string) => {
    await journey.open('PACKS_FLOW_INVESTMENT_DETAILS_SCREEN', PACK);
    await page.getByRole('button', { name: 'Modify' }).click();
    await expect(part).toHaveValue(from);
    await part.fill(to);
  };
  await modify('₹ 1,660', '2000');
  await modify('₹ 1,660', '1700');
  await page.getByRole('button', { name: 'Save Changes' }).click();
  await expect(page.getByLabel('Investment amount')).toHaveValue('₹ 5,000');
  await page.goBack();
  await page.getByRole('button', { name: 'Go Back' }).click();
  await expect(part).toHaveValue('₹ 2,000');
});
