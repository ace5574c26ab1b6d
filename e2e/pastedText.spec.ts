import type { Locator } from '@playwright/test';
import { enter, field, open, press } from './filing/filing';
import { expect, test } from './journey';

const FUND = 648;

interface Book {
  sips: { amount: number }[];
}

test('amounts, accounts and codes are accepted as banks and chats write them', async ({ page, journey, sandbox }) => {
  const { sips, holdings } = await journey.arrange('asha', {
    afresh: true,
    bank: 'verified',
    sips: [{ fund: FUND, amount: 1500, sipDate: 5 }],
    holdings: [{ fund: 648, amount: 40_000 }],
  });
  await journey.start('asha');

  const { externalId: sipExternalId, productId, folioNumber } = sips[0]!;
  await journey.open('EDIT_SIP_ROUTE', { sipExternalId, productId, folioNumber });
  const sipAmount = page.getByLabel('New SIP amount');
  // Typing paise does not add them to the rupees.
  await sipAmount.fill('');
  await sipAmount.pressSequentially('2500.50');
  await expect(sipAmount).toHaveValue('2,500');
  // A similar amount that is pasted next replaces the first.
  await sipAmount.fill('₹ 5,000.00');
  await sipAmount.fill('₹ 15,000.00');
  await expect(sipAmount).toHaveValue('15,000');
  await sipAmount.fill('Rs. 5,000/-');
  await page.getByRole('button', { name: 'Proceed' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('SIP edited successfully')).toBeVisible();
  expect((await sandbox.ask<Book>('book', { person: 'asha' })).sips).toMatchObject([{ amount: 5000 }]);

  await journey.open('DASHBOARD_INVESTMENT_DETAILS_V3', holdings[0]);
  await page.getByRole('button', { name: 'Redeem' }).click();
  await page.getByLabel('Amount to redeem').fill('₹\u00A01,500.75');
  await expect(page.getByLabel('Amount to redeem')).toHaveValue('1500.75');
  await page.getByText('Units', { exact: true }).click();
  await page.getByLabel('Units to redeem').fill('12.5 units');
  await expect(page.getByLabel('Units to redeem')).toHaveValue('12.5');

  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  const addBank = async (accountNo: string, ifsc: string) => {
    await page.getByRole('button', { name: 'Add Bank' }).click();
    await page.getByLabel('Bank account number', { exact: true }).fill(accountNo);
    await page.getByLabel('Confirm account number').fill(accountNo);
    await page.getByLabel('IFSC Code').fill(ifsc);
    await page.getByRole('button', { name: 'Done' }).click();
  };
  await addBank('7788 9900 1122', ' sbin0000003 ');
  await expect(page.getByText('XXXXXXX122')).toBeVisible({ timeout: 20_000 });
});

test('the return accepts dates, amounts and numbers as they are pasted', async ({ page, journey }) => {
  await journey.sandbox.ask('taxReturn', { person: 'nina', stage: 'taxDue' });
  await journey.start('nina');
  await open(journey, 'TaxesPaidDashboard');
  await press(page, 'Add tax details');
  await field(page, 'Amount Paid *').fill('Rs. 12,500.00');
  await field(page, 'Date of payment *').fill('2023-03-14');
  await field(page, 'BSR Code of the bank you deposited with *').fill(' 051 0308');
  await field(page, 'Challan Serial No *').fill('०0123');
  await press(page, 'NEXT');
  await expect(page.getByText('₹ 12,500')).toBeVisible();
  const paid = { amount: '12500.00', date: '14/03/2023', bsrCode: '0510308', challanNo: '00123' };
  expect((await enter(journey, 'nina')).taxPayments).toMatchObject([paid]);
});

test('a pasted PAN, address and coupon lose what does not belong to them', async ({ page, journey }) => {
  await journey.start('vikram');
  await journey.open('IMPORT_FUNDS_INPUTS_SCREEN', { mode: 'UPLOAD' });
  const pan = page.getByLabel(/^PAN Number/);
  await pan.fill(' abcpe 1234-f');
  await expect(pan).toHaveValue('ABCPE1234F');
  // The cursor stays at the letter that is being corrected.
  await pan.press('Home');
  await pan.press('ArrowRight');
  await pan.press('Delete');
  await pan.pressSequentially('xy');
  await expect(pan).toHaveValue('AXCPE1234F');

  await journey.open('IMPORT_FUNDS_INPUTS_SCREEN', { mode: 'FORWARD_EMAIL' });
  // This form is another one.
  await expect(pan.last()).toHaveValue('');
  const email = page.getByLabel(/^Email ID/).last();
  for (const time of ['once', 'again']) {
    await email.fill('Leela <leela@loft.example>');
    await expect(email, time).toHaveValue('leela@loft.example');
  }

  await journey.sandbox.ask('taxReturn', { person: 'vikram', stage: 'paywall' });
  await journey.open('TAX_FILING_CHECKOUT');
  await page.getByText('View Coupons').click();
  await page.getByLabel('Coupon code').fill(' save-20 ');
  await expect(page.getByLabel('Coupon code')).toHaveValue('SAVE-20');
  await page.getByLabel('Coupon code').fill(' first100 ');
  await page.getByRole('button', { name: 'Apply', exact: true }).click();
  await expect(page.getByText('You Saved')).toBeVisible();
});

test('correcting the first digit of an amount keeps the zeros behind it', async ({ page, journey }) => {
  await journey.start('nina');
  const correctTo = async (amount: Locator, digit: string) => {
    await amount.click();
    await amount.evaluate((input: HTMLInputElement) => {
      const behind = input.value.search(/\d/) + 1;
      input.setSelectionRange(behind, behind);
    });
    await page.keyboard.press('Backspace');
    await page.keyboard.press(digit);
  };
  await open(journey, 'DeductionsOtherForm');
  const loan = field(page, 'Section 80E');
  await loan.fill('105000');
  await correctTo(loan, '2');
  await expect(loan).toHaveValue('₹ 2,05,000');
  // Also if there are only zeros behind it, and if the digit is deleted without a new one.
  await loan.fill('600000');
  await correctTo(loan, '7');
  await expect(loan).toHaveValue('₹ 7,00,000');
  await correctTo(loan, 'Tab');
  await expect(loan).toHaveValue('');

  await journey.open('TAX_SAVINGS_FINANCIAL_DETAILS');
  const repaid = field(page, 'Home loan principal re-paid');
  await repaid.fill('40500');
  await correctTo(repaid, '3');
  await expect(repaid).toHaveValue('₹30,500');
});

test('an amount that is typed into an empty field is correct wherever the field was tapped', async ({
  page,
  journey,
}) => {
  await journey.start('asha');
  await journey.open('TAX_SAVINGS_FINANCIAL_DETAILS');
  const repaid = field(page, 'Home loan principal re-paid');
  const { x, y, height } = (await repaid.boundingBox())!;
  await page.touchscreen.tap(x + 4, y + height / 2);
  await page.keyboard.type('50000');
  await expect(repaid).toHaveValue('₹50,000');
});
