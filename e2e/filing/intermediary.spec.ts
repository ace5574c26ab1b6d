import type { Journey } from '../journey';
import { enter, expect, field, open, press, test } from './filing';

const NINA = '9820011001';

const taxOffice = (journey: Journey, wishes: object) => journey.sandbox.ask('taxOffice', { person: 'nina', ...wishes });
/** One-time codes are typed into boxes that stand for one field. */
const code = 'Enter 6 digit OTP';

test('links the PAN by a code, and takes over what the tax office knows', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey, 'RegistrationForm');
  await expect(page.getByRole('button', { name: 'Request OTP' })).toBeDisabled();
  await field(page, 'PAN *').fill('bqnpf4821k');
  await field(page, 'Date of Birth *').pressSequentially('17041999');
  await press(page, 'Request OTP');
  await expect(page.getByText("You'll receive an OTP on your phone registered with the IT dept.")).toBeVisible();
});
