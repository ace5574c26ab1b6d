import { expect, it } from 'vitest';
import type { Phone } from './phone';
import { simulatedPhones } from './simulatedPhones';

const phones = simulatedPhones();
const { switchOn, codeFor } = phones;

async function giveEmail(phone: Phone, email: string) {
  await phone.tap('Get started');
  await phone.tap('I agree');
  await phone.tap('Accept and Continue');
  await phone.type('Email ID', email, { submit: true });
}

it('opens an account, reads the code from its message, and is signed in after a restart', async () => {
  const phone = switchOn();
  await giveEmail(phone, 'priya@mail.example');
  await phone.type('New password', 'monsoon-2026');
  await phone.tap('Sign up');
  await phone.type('Mobile number', '9000000001');
  await phone.tap('Continue');
  await phone.see('One-time code');
  phone.receive('Your account is open. Zp3kQm1x+Rt');
  phone.receive(`${await codeFor('9000000001')} is your Vontra code. Zp3kQm1x+Rt`);
  await phone.see('Dashboard');
  expect(phone.device.hasAskedToNotify).toBe(true);

  phone.close();
  const again = switchOn(phone.device);
  await again.see('Dashboard');
  expect(again.device.stored()).toHaveProperty('auth_key');
});

it('empties the store and forgets the Google account when the session ends', async () => {
  const phone = switchOn();
  await giveEmail(phone, 'asha@example.in');
  await phone.type('Password', 'sandbox-pass', { submit: true });
  await phone.see('Dashboard');
  await phones.endSession(phone, 'asha');
  await expect.poll(() => phone.device.stored()).toEqual({});
  await expect.poll(() => phone.device.hasGoogleAccount).toBe(false);
});

it('buys a fund, and asks the server about a payment after the app icon has closed the checkout', async () => {
  const phone = switchOn();
  await giveEmail(phone, 'meera@example.in');
  await phone.type('Password', 'sandbox-pass', { submit: true });
  await phone.tap('Mutual Funds');
  await phone.tap('Nippon India Small Cap Fund');
  await phone.tap('Monthly SIP');
  await phone.tap('+ 1500');
  const pay = async () => {
    await phone.tap('Proceed to payment');
    await phone.tap('Next');
    await phone.see('One-time code');
    await phone.type('One-time code', await codeFor('9820011003'));
    await phone.tap('Net Banking');
    await phone.tap('Proceed to payment');
    await phone.tap('I understand');
  };
  await pay();
  await expect
    .poll(() => phone.device.checkouts)
    .toEqual([expect.objectContaining({ amount: 200_000, currency: 'INR', method: 'netbanking' })]);
  phone.leaveAndComeBack();
  await phone.see(/^Nippon India Small Cap Fund SIP, ₹\s2,000: We could not confirm your payment yet/);
  await expect.poll(() => phone.text()).not.toContain('Net Banking');
  await pay();
  await expect.poll(() => phone.device.checkouts).toHaveLength(2);
  await phones.payLate(phone.device);
  phone.leaveAndComeBack();
  await phone.see('Order placed successfully');
});

it('sends a picked document with its name, its type and its content', async () => {
  await phones.sandbox.ask('arrange', { person: 'meera', bank: 'failed' });
  const phone = switchOn();
  phone.device.document = { name: 'passbook.pdf', type: 'application/pdf', content: '%PDF-1.4 a passbook' };
  await giveEmail(phone, 'meera@example.in');
  await phone.type('Password', 'sandbox-pass', { submit: true });
  await phone.tap('Mutual Funds');
  await phone.tap('Nippon India Small Cap Fund');
  await phone.tap('Monthly SIP');
  await phone.tap('Proceed to payment');
  await phone.tap('Upload cancelled cheque / passbook');
  await phone.tap('Upload bank statement or cancelled check');
  await phone.tap('Choose PDF...');
  await phone.see('passbook.pdf');
  await phone.tap('Upload');
  await phone.see('Thank you for sharing the documents');
  expect(await phones.sandbox.ask('bankProof', { person: 'meera' })).toEqual({
    name: 'passbook.pdf',
    type: 'application/pdf',
    content: btoa('%PDF-1.4 a passbook'),
  });
});
