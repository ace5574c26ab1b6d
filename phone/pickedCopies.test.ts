import { readFileSync } from 'node:fs';
import { afterAll, beforeAll, expect, it, onTestFinished } from 'vitest';
import { type SandboxProcess, startSandbox } from '../sandbox/process';
import { SCRIPTS } from './buildScripts';
import { Device } from './device';
import { Phone } from './phone';

let sandbox: SandboxProcess;
beforeAll(async () => {
  sandbox = await startSandbox();
});
afterAll(() => sandbox.stop());

it('leaves no copy of a picked paper when the session ends', async () => {
  await sandbox.ask('arrange', { person: 'meera', bank: 'failed' });
  const device = new Device();
  device.document = { name: 'passbook.pdf', type: 'application/pdf', content: '%PDF-1.4 a passbook' };
  const phone = new Phone({ scripts: readFileSync(SCRIPTS, 'utf8'), sandbox: sandbox.origin, device });
  onTestFinished(() => phone.close());
  const copies = () => [...device.files.keys()].filter((uri) => uri.includes('/cache/DocumentPicker/'));

  await phone.tap('Get started');
  await phone.tap('I agree');
  await phone.tap('Accept and Continue');
  await phone.type('Email ID', 'meera@example.in', { submit: true });
  await phone.type('Password', 'sandbox-pass', { submit: true });
  await phone.tap('Mutual Funds');
  await phone.tap('Nippon India Small Cap Fund');
  await phone.tap('Monthly SIP');
  await phone.tap('Proceed to payment');
  await phone.tap('Upload cancelled cheque / passbook');
  await phone.tap('Upload bank statement or cancelled check');
  await phone.tap('Choose PDF...');
  await phone.see('passbook.pdf');
  expect(copies()).toHaveLength(1);

  await sandbox.ask('dropSession', { person: 'meera' });
  await phone.tap('Upload');
  await phone.see('Get started');
  await expect.poll(copies).toEqual([]);
});
