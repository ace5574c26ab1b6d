import type { Locator, Page } from '@playwright/test';
import { expect, type Journey, test } from './journey';
import { fillInNominee, LEELA } from './nominee';
import { pay, proveCode } from './paying';
import { drag } from './touch';
import { choosePhoto, sign, statement } from './uploads';

const RAVI = 'ravi@loft.example';
const PHONE = '9000000001';
const PAN = 'BQTPR7306D';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap();
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).tap();
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

/** The rupees that a text ends with. */
async function rupeesOf(text: Locator): Promise<number> {
  const [amount] = (await text.innerText()).match(/[\d,]+(\.\d+)?$/) ?? [];
  return Number(amount?.replaceAll(',', ''));
}

/** The sheet that asks for a code before money moves. */
async function confirmByCode(page: Page, journey: Journey): Promise<void> {
  await expect(page.getByText('Please enter the OTP')).toBeVisible();
  await page.getByTestId('otp-base-input').fill(await journey.codeFor(PHONE));
}

async function payByNetBanking(page: Page, journey: Journey): Promise<void> {
  await proveCode(page, journey, PHONE);
  await page.getByRole('radio', { name: 'Net Banking' }).tap();
  await press(page, 'Proceed to payment');
  await press(page, 'I understand');
  await pay(page);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
}

/** Goes back to the tabs from any depth. The tax return asks before it is left. */
async function goHome(page: Page): Promise<void> {
  const home = page.getByRole('tab', { name: 'Home', exact: true });
  const leave = page.getByRole('button', { name: 'Yes', exact: true });
  await expect(async () => {
    // A press during the transition would go back twice.
    await home
      .or(leave)
      .first()
      .waitFor({ timeout: 2000 })
      .catch(() => page.goBack());
    if (await leave.isVisible()) await leave.tap();
    await expect(home).toBeVisible({ timeout: 2000 });
  }).toPass({ timeout: 60_000 });
  await home.tap();
}

/** Types the newest code of the tax office once it differs from `before`, and returns it. */
async function enterTaxCode(page: Page, journey: Journey, before = ''): Promise<string> {
  await expect(page.getByLabel('One-time code').first()).toBeVisible();
  await expect.poll(() => journey.codeFor(PHONE)).not.toBe(before);
  const code = await journey.codeFor(PHONE);
  await page.getByLabel('One-time code').first().fill(code);
  await press(page, 'Submit OTP');
  return code;
}

async function moveOn(page: Page, journey: Journey, days: number): Promise<void> {
  await journey.advance({ days });
  await goHome(page);
  await tab(page, 'Dashboard');
}

/** Checks that every place shows the same total as the dashboard. */
async function seesSameSumEverywhere(page: Page): Promise<void> {
  await tab(page, 'Dashboard');
  const title = page.getByText(/^My Investments \(\d+\)$/);
  const value = page.getByText('Current Value', { exact: true }).locator('xpath=following-sibling::*[1]');
  await expect(value).toHaveText(/^₹\s[\d,]+$/);
  const values = page.getByText('Current value', { exact: true }).locator('xpath=following-sibling::*[1]');
  let total = 0;
  // The total of the last visit is shown until the new one has loaded.
  await expect(async () => {
    total = await rupeesOf(value);
    await title.tap();
    await expect(heading(page, 'My Investments')).toBeVisible();
    await expect(values.first()).toBeVisible();
    const parts = await Promise.all((await values.all()).map(rupeesOf));
    await press(page, 'Back');
    await expect(title).toBeVisible();
    // Every holding is rounded on its own.
    expect(Math.abs(parts.reduce((sum, part) => sum + part, 0) - total)).toBeLessThanOrEqual(parts.length);
  }).toPass();
  await tab(page, 'Home');
  const atHome = page.getByText('Current value', { exact: true }).locator('xpath=following-sibling::*[1]/*[1]');
  // The number is animated up to its value.
  await expect.poll(async () => Math.round(await rupeesOf(atHome)), { timeout: 60_000 }).toBe(total);
}

test('a year with the app', { tag: '@main' }, async ({ page, journey, sandbox }) => {
  test.setTimeout(400_000);
  page.setDefaultTimeout(30_000);
  await test.step('signs up and looks around', async () => {
    await journey.start();
    await press(page, 'Get started');
    await page.getByRole('checkbox', { name: 'I agree' }).tap();
    await press(page, 'Accept and Continue');
    await page.getByLabel('Email ID').fill(RAVI);
    await page.keyboard.press('Enter');
    await page.getByLabel('New password').fill('monsoon-2026');
    await press(page, 'Sign up');
    await page.getByLabel('Mobile number').fill(PHONE);
    await press(page, 'Continue');
    await page.getByLabel('One-time code').fill(await journey.codeFor(PHONE));
    await expect(page.getByText('Tell us who invests')).toBeVisible();
    await tab(page, 'Dashboard');
    await expect(page.getByText('Start building your Mutual Funds Portfolio today', { exact: false })).toBeVisible();
    await tab(page, 'Home');
  });

  await test.step('practises without money', async () => {
    await drag(page.getByRole('button', { name: 'Bring your old funds here' }), { x: -250 });
    await press(page, 'Practise first, without money');
    for (const text of ['a practice place', 'We have filled your virtual wallet']) {
      await drag(page.getByText(text), { x: -250 });
    }
    await press(page, 'Explore Now');
    await press(page, 'Start Now');
    await page.getByRole('button', { name: 'Nippon India Small Cap Fund' }).tap();
    await page.getByRole('button', { name: /^Lumpsum/ }).tap();
    await page.getByLabel('Investment amount').fill('5000');
    await press(page, 'Create Virtual Order');
    await press(page, 'NEXT');
    await expect(heading(page, 'My Transactions')).toBeVisible();
    await press(page, 'Back');
    await expect(page.getByText('₹ 95,000')).toBeVisible();
    await goHome(page);
  });

  await test.step('buys for the first time, and enters personal details', async () => {
    await press(page, 'Search');
    await page.getByRole('textbox').fill('Axis Leaders');
    await page.getByRole('button', { name: 'Axis Leaders Fund' }).tap();
    await page.getByRole('button', { name: /^Lumpsum/ }).tap();
    await press(page, 'Add Nominee Details');
    await press(page, 'Proceed without nominee');
    await page.getByLabel('Investment amount').fill('20000');
    await page.getByRole('checkbox').tap();
    await press(page, 'Proceed to payment');

    await page.getByLabel('PAN Number').fill(PAN);
    await page.getByLabel('Name as per PAN').fill('Ravi Pillai');
    await page.getByLabel('Date of Birth').pressSequentially('14061992');
    await page.getByLabel('PIN Code').fill('560034');
    await page.getByRole('radio', { name: 'Male', exact: true }).tap();
    await page.getByRole('radio', { name: 'Single' }).tap();
    await press(page, 'NEXT');
    await page.getByLabel('Bank account number', { exact: true }).fill('50100123456789');
    await page.getByLabel('Confirm account number').fill('50100123456789');
    await page.getByLabel('IFSC Code').fill('HDFC0000001');
    await press(page, 'Done');
    await payByNetBanking(page, journey);
  });

  await test.step('completes the KYC', async () => {
    await press(page, 'NEXT');
    await press(page, 'START');
    const pick = async (title: string) => {
      await choosePhoto(page, () => page.getByRole('button', { name: title }).tap());
      await press(page, 'GOT IT');
      await expect(page.getByRole('button', { name: `${title}, change the picture` })).toBeVisible();
    };
    await pick('Upload PAN card front side');
    await page.getByRole('radio', { name: 'Passport' }).tap();
    for (const side of ['front side', 'back side']) await pick(`Upload Passport ${side}`);
    await pick('Upload selfie with Passport');
    await page.getByLabel('Passport number').fill('A1234567');
    await press(page, 'NEXT');
    await page.getByLabel('Father’s name').fill('Mohan');
    await page.getByLabel('Mother’s Name').fill('Lata');
    await page.getByLabel('Place of Birth').fill('Pune');
    await press(page, 'NEXT');
    await page.getByLabel('PIN Code').fill('560034');
    await page.getByLabel('Address (As per your Address proof)').fill('14, 5th Cross');
    await expect(page.getByLabel('City')).toHaveValue('Bengaluru');
    await press(page, 'NEXT');
    await sign(page);
    await press(page, 'SUBMIT');
    await expect(page.getByText('KYC Submitted')).toBeVisible();
    await press(page, 'HOME');
    // All steps are done, so that the card is gone.
    await expect(page.getByText('Hello Ravi')).toBeVisible();
    await expect(page.getByText('Complete your KYC')).toBeHidden();
  });

  await test.step('adds a nominee, and has the first units', async () => {
    for (let step = 0; step < 2; step += 1) await sandbox.ask('advanceKyc', { person: RAVI });
    await press(page, 'Profile');
    await page.getByText('Account details').tap();
    await page.getByText('Nominee details', { exact: true }).tap();
    await fillInNominee(page, LEELA);
    await press(page, 'Done');
    await expect(page.getByText('Thank you! Nominee details will be added to your folios')).toBeVisible();
    await moveOn(page, journey, 8);
    await expect(page.getByText('Invested: ₹ 20,000')).toBeVisible();
    await seesSameSumEverywhere(page);
  });

  await test.step('lets a SIP run for half a year, and is paid dividends', async () => {
    await press(page, 'Search');
    await page.getByRole('textbox').fill('Equity Blend Payout');
    await page.getByRole('button', { name: 'Canara Robeco Equity Blend Fund Direct IDCW Payout' }).tap();
    await page.getByRole('button', { name: /^Monthly SIP/ }).tap();
    await page.getByLabel('Investment amount').fill('5000');
    await press(page, 'Proceed to payment');
    await payByNetBanking(page, journey);
    await press(page, 'NEXT');
    await press(page, 'Proceed');
    await pay(page);
    await press(page, 'HOME');
    await moveOn(page, journey, 190);
    await expect(page.getByText(/^Dividend History -/)).toBeVisible();
    await seesSameSumEverywhere(page);
  });

  let dividends = 0;
  await test.step('finds the same dividends on the dashboard, the holding and their own page', async () => {
    await tab(page, 'Dashboard');
    const history = page.getByText(/^Dividend History -/);
    dividends = await rupeesOf(history);
    await page.getByText(/^My Investments/).tap();
    await page.getByText('Canara Robeco Equity Blend Fund').tap();
    const sum = `₹ ${dividends.toLocaleString('en-IN', { minimumFractionDigits: 2 })}`;
    await expect(page.getByText('Dividend Earned:').locator('..')).toContainText(sum);
    await press(page, 'Back');
    await expect(page.getByRole('heading', { name: 'My Investments' })).toBeInViewport({ ratio: 1 });
    await press(page, 'Back');
    await history.tap();
    await expect(page.getByText('Overall Dividend').locator('..')).toContainText(sum);
  });

  await test.step('moves an old SIP to the direct plan', async () => {
    await journey.arrange(RAVI, { sips: [{ fund: 1101, amount: 3000, dueInDays: 10, daysAgo: 100 }] });
    await goHome(page);
    await press(page, 'Regular SIPs');
    await page.getByText('Switch SIP').tap();
    await press(page, 'Confirm SIP Switch');
    await press(page, 'Next');
    await confirmByCode(page, journey);
    await expect(page.getByText('Request Submitted')).toBeVisible();
    await press(page, 'Go Back');
    await moveOn(page, journey, 16);
    await expect(page.getByText('My SIPs (2)')).toBeVisible();
    await expect(page.getByText('₹ 8,000')).toBeVisible();
    await seesSameSumEverywhere(page);
  });

  await test.step('sells a part, and is paid on the announced day', async () => {
    await tab(page, 'Dashboard');
    await page.getByText(/^My Investments/).tap();
    await page.getByText('Axis Leaders Fund').tap();
    await press(page, 'Redeem');
    await page.getByLabel('Amount to redeem').fill('10000');
    const day = page.getByText('Applicable NAV date').locator('xpath=following::*[1]');
    const message = (
      await page
        .getByText(/^\d+ \w{3} \d{4}$/)
        .first()
        .innerText()
    ).trim();
    await expect(day).toBeVisible();
    await press(page, 'Redeem');
    await expect(page.getByText('Redemption order placed')).toBeVisible();
    await press(page, 'Done');
    await moveOn(page, journey, 7);
    await page.getByText('My Orders').tap();
    await page.getByText('Redemption', { exact: true }).tap();
    await expect(page.getByText('NAV date').locator('..')).toContainText(message);
    await goHome(page);
    await seesSameSumEverywhere(page);
  });

  await test.step('imports a fund that was bought elsewhere', async () => {
    await press(page, 'Bring funds');
    await press(page, 'Other Methods');
    await press(page, 'Upload CAS statement');
    await press(page, 'Submit');
    const [chooser] = await Promise.all([page.waitForEvent('filechooser'), press(page, 'Add File')]);
    await chooser.setFiles({ name: 'cas.pdf', mimeType: 'application/pdf', buffer: await statement(PAN) });
    await page.getByLabel('File Password').fill(PAN);
    await press(page, 'Upload');
    await press(page, 'Go to Dashboard');
    await moveOn(page, journey, 1);
    await page.getByText(/^My Investments/).tap();
    await expect(page.getByText('PPFAS Open Horizon Fund')).toBeVisible();
    await goHome(page);
    await seesSameSumEverywhere(page);
  });

  await test.step('files the return with what was earned, and verifies it', async () => {
    await tab(page, 'Tax Center');
    await press(page, 'File now');
    await press(page, 'Start Filing Now');
    // Taken over from the first purchase.
    await expect(field(page, 'PAN *')).toHaveValue(PAN);
    await expect(field(page, 'Date of Birth *')).toHaveValue('14/06/1992');
    await press(page, 'Request OTP');
    const first = await enterTaxCode(page, journey);
    await expect(page.getByText('OTP verified. Your PAN is added as a client.')).toBeVisible();
    await press(page, 'Proceed');
    const second = await enterTaxCode(page, journey, first);
    await press(page, 'Continue Manually');
    await expect(page.getByText('Done!')).toBeVisible();
    await page.getByText('Income Sources').tap();
    await page.getByRole('button', { name: /^Other Income/ }).tap();
    // The last row is that of mutual funds.
    await field(page, 'Description').last().fill('Canara Robeco');
    await field(page, 'Amount')
      .last()
      .fill(String(Math.round(dividends)));
    await field(page, 'Date of receipt').last().fill('15/02/2023');
    await press(page, 'DONE');
    await expect(page.getByText(`₹ ${Math.round(dividends).toLocaleString('en-IN')}`)).toBeVisible();
    await page.getByText('REVIEW', { exact: true }).tap();
    await expect(page.getByText('Congratulations!')).toBeVisible();
    await press(page, 'Proceed to E-file');
    await press(page, 'Proceed');
    await page.getByRole('button', { name: /^Pay ₹ .* and e-File$/ }).tap();
    await press(page, 'Got it!');
    const site = page.frameLocator('iframe[title="Web page"]');
    await site.getByRole('button', { name: /^Pay/ }).click();
    await site.getByText('Back to your return').click();
    await expect(page.getByText('Income Tax Department Acknowledgement No')).toBeVisible();
    await press(page, 'DONE');
    // The tab refetches when it is opened again.
    await tab(page, 'Home');
    await tab(page, 'Tax Center');
    await press(page, 'Verify now');
    await press(page, 'e-Verify Now');
    await press(page, 'Proceed to e-verify');
    await enterTaxCode(page, journey, second);
    await expect(page.getByText('e-verification done')).toBeVisible();
    await press(page, 'Go Back');
    await expect(page.getByText('Your e-Verification is done!')).toBeVisible();
  });

  await test.step('signs out, and leaves no data on the phone', async () => {
    await goHome(page);
    await press(page, 'Profile');
    await page.getByText('Logout', { exact: true }).tap();
    await expect(page.getByRole('button', { name: 'Get started' })).toBeVisible();
    expect(JSON.stringify(await journey.stored())).not.toMatch(/Ravi|ravi@|9000000001|BQTPR7306D/);
  });
});
