import { setTimeout as sleep } from 'node:timers/promises';
import { expect, it } from 'vitest';
import type { Arranged } from '../sandbox/domains/arranging';
import type { TaxReturn } from '../sandbox/filing/records';
import type { ReceivedEvent } from '../sandbox/world';
import { SANDBOX_OF_PHONES } from './device';
import type { Phone } from './phone';
import { simulatedPhones } from './simulatedPhones';
import { SCREEN } from './views';

const phones = simulatedPhones();

it('keeps the user signed in on the oldest Android version', async () => {
  const device = await phones.deviceOf('asha');
  device.androidVersion = 24;
  await phones.switchOn(device).see('Dashboard');
});

it('keeps the user signed in if the app ended while it wrote its store', async () => {
  const device = await phones.deviceOf('asha');
  device.endWhileStoring();
  await phones.switchOn(device).see('Dashboard');
});

it('asks for the lock again each time the user returns from another app', async () => {
  const device = await phones.deviceOf('asha');
  device.hasLock = true;
  device.store({ ...device.stored(), isAppLockEnabled: 'true' });
  const phone = phones.switchOn(device);
  phone.leave();
  await phone.see(/longer than usual/);
  phone.comeBack();
  for (const state of ['asked', 'up', 'up']) {
    await expect.poll(() => phone.lock.state).toBe(state);
    phone.leave();
    await sleep(300);
    phone.comeBack();
  }
  await expect.poll(() => phone.lock.state).toBe('up');
  phone.lock.end(true);
  await phone.see('Dashboard');
});

it('accepts a KYC picture with special characters in its name, also in a window that has replaced another', async () => {
  await phones.sandbox.ask('kyc', { person: 'rohan', status: 'DOCUMENT_UPLOADED', registry: 'REJECTED' });
  const device = await phones.deviceOf('rohan');
  device.photo = 'PAN [front].jpeg';
  const phone = phones.switchOn(device);
  await phone.see('Dashboard');
  await phone.replaceWindow();
  device.openBy({ link: 'vontra://links/kycDetails' });
  phone.leaveAndComeBack();
  for (const step of ['UPDATE', 'START', 'Upload PAN card front side']) await phone.tap(step);
  await phone.see('Upload PAN card front side, change the picture');
  // The cache for pictures outlives the session.
  const picture = phone.views.all().find(({ props }) => props.source?.[0]?.uri?.startsWith('file:'));
  expect(picture?.props.cachePolicy).toBe('none');
});

it('does not take a download for complete when the connection breaks, and needs no permission to save it', async () => {
  const device = await phones.deviceOf('kabir');
  device.androidVersion = 29;
  device.openBy({ link: 'vontra://links/itrReturnStatusTrack' });
  const phone = phones.switchOn(device);
  await phone.tap('Revised Filing');
  device.losesConnection = true;
  await phone.tap('Download Report');
  await phone.see(/^Couldn't download your report/);
  device.losesConnection = false;
  await phone.tap('Download Report');
  await phone.see(/^Successfully downloaded your report/);
});

it('keeps a sheet open if the tap that opened it has left a field, which is then saved', async () => {
  const dates = { dateOfPurchase: '01/04/2015', dateOfSale: '01/06/2022' };
  const enter = (...records: [mutation: string, args: object][]) =>
    phones.sandbox.ask<TaxReturn>('enterReturn', { person: 'asha', records });
  await enter(['updateLandProperty', { landProperty: { ...dates, descriptionOfAsset: 'Plot' } }]);
  const phone = phones.switchOn(await phones.deviceOf('asha'));
  await phone.see('Dashboard');
  phone.navigation.push('FILING_ROUTE', { initialRoute: 'CapitaGainsMainEntry' });
  for (const step of ['View details', 'Plot']) await phone.tap(step);
  await phone.type('Transfer Expenses', '500');
  await phone.type('Date of Sale', '3');
  await phone.tap('Add Cost of Improvement');
  await phone.see('Cost Of Improvement');
  await expect.poll(async () => (await enter()).sales[0]?.record).toMatchObject({ transferExpenses: '500' });
  await sleep(500);
  expect(phone.text()).toContain('Cost Of Improvement');
});

it('shows the whole note while a tap waits for a save', async () => {
  await phones.sandbox.ask('fault', { operation: 'updatePersonalInfo', kind: 'hold' });
  const phone = phones.switchOn(await phones.deviceOf('asha'));
  await phone.see('Dashboard');
  phone.navigation.push('FILING_ROUTE', { initialRoute: 'BankInfoDashboard' });
  await phone.type('Aadhaar Card Number', '1');
  await phone.tap('REVIEW');
  const { pageX, width } = phone.views.frameOf(await phone.see('Saving your last change…'));
  expect(pageX + width).toBeLessThan(SCREEN.width);
});

it('reloads a web page whose process Android has ended, and opens its phone and mail links in other apps', async () => {
  const device = await phones.deviceOf('asha');
  device.openBy({ link: 'vontra://links/hra' });
  const phone = phones.switchOn(device);
  await phone.see('HRA Calculator');
  await phone.loseWebPage();
  for (const address of ['tel:18001234567', 'mailto:support@vontra.example']) await phone.followInPage(address);
  await expect.poll(() => device.handedOver).toEqual(['tel:18001234567', 'mailto:support@vontra.example']);
});

it('saves the file that a page of ours posts, and none of other sites', async () => {
  const device = await phones.deviceOf('asha');
  device.openBy({ link: 'vontra://links/rent' });
  const phone = phones.switchOn(device);
  const file = (name: string) => JSON.stringify({ base64: 'data:application/octet-stream;base64,JVBERg==', name });
  await phone.postFromPage(file('bill.pdf'), 'https://elsewhere.example/');
  await phone.postFromPage(file('rent.pdf'));
  await phone.see('Successefully downloaded the file');
  expect(device.downloads).toEqual(['rent.pdf']);
});

it('reports the notification that started the app once, and opens the next one', async () => {
  const device = await phones.deviceOf('asha');
  device.openBy({ tapped: { id: '0', data: { path: 'vontra://links/hra' } } });
  const phone = phones.switchOn(device);
  await phone.see('HRA Calculator');
  const reported = async (action: string) =>
    (await phones.sandbox.read<ReceivedEvent[]>('received')).filter(({ fields }) => fields.action === action);
  await expect.poll(() => reported('ScreenView_WebScreen')).toHaveLength(1);
  expect(await reported('_Notification Clicked')).toHaveLength(1);
  phone.tapNotification({ id: '0', data: { path: 'vontra://links/dashboard' } });
  await phone.see('Portfolio Value');
});

it('opens a second link after Android has closed the window of the first', async () => {
  const device = await phones.deviceOf('asha');
  device.openBy({ link: 'vontra://links/hra' });
  const phone = phones.switchOn(device);
  await phone.see('HRA Calculator');
  await phone.backOutAndFollow('vontra://links/dashboard');
  await phone.see('Portfolio Value');
});

it.each(['after', 'before'])('tells an outcome that came %s the window closed, once it is unlocked', async (when) => {
  const { sandbox } = phones;
  const wishes = { person: 'arjun', afresh: true, bank: 'verified', holdings: [{ fund: 648, amount: 50_000 }] };
  const { holdings } = await sandbox.ask<Arranged>('arrange', wishes);
  const device = await phones.deviceOf('arjun');
  device.hasLock = true;
  device.store({ ...device.stored(), isAppLockEnabled: 'true' });
  const phone = phones.switchOn(device);
  const unlock = async () => {
    await expect.poll(() => phone.lock.state).toBe('up');
    phone.lock.end(true);
    await phone.see('Dashboard');
  };
  await unlock();
  phone.navigation.push('DASHBOARD_INVESTMENT_DETAILS_V3', holdings[0]!);
  await phone.tap('Redeem');
  await phone.type('Amount to redeem', '1500');
  const operation = 'updateCartAndRedeem';
  await sandbox.ask('fault', { operation, kind: 'hold' });
  await phone.tap('Redeem');
  await sandbox.ask('held', { operation });
  if (when === 'before') {
    phone.leave();
    await sandbox.ask('release');
    await phone.see('Redemption order placed');
  }
  await phone.replaceWindow();
  await sandbox.ask('release');
  await sleep(1000);
  const outcome = /Your redemption order is placed/;
  expect(phone.text()).not.toMatch(outcome);
  await unlock();
  await phone.see(outcome);
  // It disappears by itself.
  await expect.poll(() => phone.text()).not.toMatch(outcome);
});

it('opens a link once, although the attribution service reports it at each return', async () => {
  const device = await phones.deviceOf('asha');
  device.openBy({ link: 'vontra://links/hra' });
  const phone = phones.switchOn(device);
  await phone.see('HRA Calculator');
  await expect.poll(() => device.cookies.size).toBe(1);
  await phone.tap('Back');
  await expect.poll(() => phone.text()).not.toContain('HRA Calculator');
  await expect.poll(() => device.cookies.size).toBe(0);
  phone.leaveAndComeBack();
  // The repeated event must not open the page again.
  await phone.press('View portfolio');
  expect(phone.text()).not.toContain('HRA Calculator');
  // Only the service can resolve its own links.
  device.openBy({ link: `${SANDBOX_OF_PHONES}/links/dashboard` });
  phone.leaveAndComeBack();
  await phone.see('Portfolio Value');
});

it('lets a visitor choose a new password by the mailed link, which the attribution service resolves', async () => {
  const phone = phones.switchOn();
  await phone.see('Get started');
  const data = btoa(JSON.stringify({ username: 'asha@example.in', token: 'mailed' }));
  phone.device.openBy({ link: `${SANDBOX_OF_PHONES}/links/forgotPassword?data=${data}` });
  phone.leaveAndComeBack();
  await phone.see('Choose a new password');
});

it('does not open a link again when Android restores the window of the ended app', async () => {
  const device = await phones.deviceOf('asha');
  device.openBy({ link: 'vontra://links/hra' });
  const phone = phones.switchOn(device);
  await phone.see('HRA Calculator');
  phone.close();
  const again = phones.switchOn(device, { isShownAgain: true });
  await again.tap('Dashboard');
  await again.see('Portfolio Value');
  expect(again.text()).not.toContain('HRA Calculator');
});

it('shares a fund with its chart if possible, and deletes the picture when the session ends', async () => {
  const device = await phones.deviceOf('asha');
  const phone = phones.switchOn(device);
  await phone.tap('Mutual Funds');
  await phone.tap('Nippon India Small Cap Fund');
  const message = expect.stringContaining('Nippon India Small Cap Fund');
  await phone.tap('Share');
  await expect.poll(() => device.shared).toEqual([{ message, hasPicture: true }]);
  // A second tap right after the first one would be ignored.
  const tapAgain = () => sleep(600).then(() => phone.tap('Share'));
  device.hasRoom = false;
  await tapAgain();
  await expect.poll(() => device.shared.slice(1)).toEqual([{ message, hasPicture: false }]);
  device.hasMemory = false;
  await tapAgain();
  await expect.poll(() => device.shared.slice(2)).toEqual([{ message, hasPicture: false }]);

  const pictures = () => [...device.files.keys()].filter((uri) => uri.includes('/cache/Download/'));
  expect(pictures()).toHaveLength(1);
  await phones.endSession(phone, 'asha');
  await expect.poll(pictures).toEqual([]);
});

it('gives the system the theme of the app', async () => {
  const device = await phones.deviceOf('asha');
  device.store({ ...device.stored(), theme: 'dark' });
  await phones.switchOn(device).see('Dashboard');
  await expect.poll(() => device.theme).toBe('dark');
});

it('shows a ripple and dims controls while they are pressed, but not cards', async () => {
  const phone = phones.switchOn(await phones.deviceOf('asha'));
  const seen = { ripples: true, dims: true };
  for (const piece of ['View portfolio', 'Flexi Cap', 'Save tax', 'Search', 'Tax Center']) {
    expect([piece, await phone.press(piece)]).toEqual([piece, seen]);
  }
  expect(await phone.press('Steady Growth Pack')).toEqual({ ripples: false, dims: false });
  await phone.tap('Mutual Funds');
  expect(await phone.press('Search for funds, AMCs etc.')).toEqual(seen);
  expect(await phone.press('A little every month')).toEqual(seen);
});

it('asks the server about a mandate after the app icon has closed its checkout', async () => {
  const sips = [{ fund: 648, amount: 12_000 }];
  await phones.sandbox.ask('arrange', { person: 'arjun', afresh: true, sips, mandate: 0, bank: 'verified' });
  const device = await phones.deviceOf('arjun');
  device.openBy({ link: 'vontra://links/mandate' });
  const phone = phones.switchOn(device);
  await phone.tap('Proceed');
  await expect.poll(() => device.checkouts).toHaveLength(1);
  phone.leaveAndComeBack();
  await phone.see('Mandate not confirmed yet');
  await phones.payLate(device);
  await phone.see('Mandate request submitted');
});

async function chooseAutoPay() {
  const device = await phones.deviceOf('kabir');
  device.store({ ...device.stored(), AB_TESTING_RESPONSE: '{"VONTRA_MANDATE_V2":true}' });
  device.openBy({ link: 'vontra://links/mandate' });
  const phone = phones.switchOn(device);
  await phone.tap('Select bank account');
  await expect.poll(() => phone.text()).toContain('Auto-pay amount\n₹ 2,000');
  return { device, phone };
}

it('takes the tap on a bank account while the keyboard is open', async () => {
  const { device, phone } = await chooseAutoPay();
  await phone.type('Auto-pay amount', '300000');
  await phone.tap(/^State Bank of India /);
  await phone.see('Mandate amount must be less than ₹1,00,000');
  await phone.type('Auto-pay amount', '100');
  phone.keyboard.hide();
  await phone.see('Mandate amount must be greater than ₹2,000');
  await phone.type('Auto-pay amount', '3000');
  await phone.tap('Confirm');
  await expect.poll(() => device.checkouts).toEqual([expect.objectContaining({ bank: 'SBIN' })]);
});

it('reads an amount correctly if a slow phone shows its digits late', async () => {
  const { phone } = await chooseAutoPay();
  phone.keyboard.lag = 50;
  await phone.type('Auto-pay amount', '15000.');
  await sleep(100);
  await phone.keyboard.type('50');
  await expect.poll(() => phone.text()).toContain('Auto-pay amount\n₹ 15,000\n');
});

it('reads words correctly if a slow phone shows their letters late, and the keyboard composes them', async () => {
  const device = await phones.deviceOf('asha');
  device.openBy({ link: 'vontra://links/nominee' });
  const phone = phones.switchOn(device);
  await phone.tap('Add Another Nominee');
  phone.keyboard.lag = 50;
  await phone.type("Nominee's PAN Number", 'cqtpv7306e');
  await phone.type("Nominee's Email address", 'leela v@loft.example');
  await phone.type("Nominee's City", 'Pune');
  for (const text of ['CQTPV7306E', 'leelav@loft.example']) await expect.poll(() => phone.text()).toContain(text);
});

it.each(['Taxes Paid', 'Back'])('saves the Aadhaar number of a tax return when the user taps "%s"', async (next) => {
  const device = await phones.deviceOf('asha');
  device.openBy({ link: 'vontra://links/filing-bankInfo' });
  const phone = phones.switchOn(device);
  await phone.type('Aadhaar Enrollment Number', '12345678901234');
  await phone.tap(next);
  const taxReturn = () => phones.sandbox.ask<TaxReturn>('enterReturn', { person: 'asha', records: [] });
  await expect.poll(async () => (await taxReturn()).person.enrollmentNumber).toBe('12345678901234');
});

it('shows the error of an unfinished IFSC when the user hides the keyboard', async () => {
  const device = await phones.deviceOf('asha');
  device.openBy({ link: 'vontra://links/secondary-bank' });
  const phone = phones.switchOn(device);
  await phone.type('IFSC Code', 'hdfc0');
  phone.keyboard.hide();
  await phone.see('Invalid IFSC code, kindly check');
});

it('closes the keyboard before a dropdown opens', async () => {
  const device = await phones.deviceOf('asha');
  device.openBy({ link: 'vontra://links/nominee' });
  const phone = phones.switchOn(device);
  await phone.tap('Add Another Nominee');
  await phone.type('Full name of the nominee', 'Ravi');
  await phone.tap("Nominee's ID type, PAN");
  await phone.tap('AADHAR');
  await phone.see("Nominee's AADHAR Number");
});

it('stops the wheel for the day of a SIP when a button is touched, wherever the wheel is', async () => {
  const arranged = { person: 'asha', afresh: true, sips: [{ fund: 648, amount: 5000, sipDate: 5 }] };
  const { sips } = await phones.sandbox.ask<Arranged>('arrange', arranged);
  const { externalId: sipExternalId, productId, folioNumber } = sips[0]!;
  const phone = phones.switchOn(await phones.deviceOf('asha'));
  await phone.see('Dashboard');
  phone.navigation.push('EDIT_SIP_ROUTE', { sipExternalId, productId, folioNumber });
  const wheel = await phone.see('Monthly investment date');
  // The wheel first scrolls to the SIP's present day.
  await sleep(1000);
  // A screen reader chooses the next day in one step.
  const control = () => phone.views.all().find(({ props }) => props.accessibilityRole === 'adjustable')!;
  phone.views.emit(control(), 'topAccessibilityAction', { actionName: 'increment' });
  await expect.poll(() => control().props.accessibilityValue.text).toBe('6');
  const stops: unknown[] = [];
  phone.views.onCommand = (_, name, [x]) => name === 'scrollTo' && stops.push(x);
  await phone.press('Monthly investment date');
  phone.views.emit(wheel, 'topScroll', { contentOffset: { x: 11 * 40, y: 0 } });
  await phone.tap('Proceed');
  expect(stops).toEqual([11 * 40]);
  await phone.see('12th of every month');
});

const amount = 'Investment amount';

it.each<[string, (phone: Phone) => Promise<void>]>([
  [
    'hides the keyboard and taps the amount again',
    async (phone) => {
      await phone.tap(amount);
      phone.keyboard.hide();
      await phone.tap(amount);
    },
  ],
  [
    'leaves the amount and comes back to it on a slow phone',
    async (phone) => {
      await phone.tap(amount);
      phone.keyboard.hide();
      await sleep(1000);
      phone.keyboard.lag = 50;
      await phone.tap(amount);
    },
  ],
  [
    'types an amount and then chooses another kind of order',
    async (phone) => {
      await phone.type(amount, '100');
      await phone.tap('Lumpsum');
    },
  ],
  [
    'touches the amount to scroll before tapping it',
    async (phone) => {
      await phone.press(amount);
      await phone.tap(amount);
    },
  ],
])('lets typing replace a suggested amount when the user %s', async (_, begin) => {
  const device = await phones.deviceOf('asha');
  device.openBy({ link: 'vontra://links/fund/1022/x' });
  const phone = phones.switchOn(device);
  await phone.tap('Monthly SIP');
  await phone.see('100');
  await begin(phone);
  await phone.keyboard.type('500');
  await phone.see('500');
});
