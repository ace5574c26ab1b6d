import { expect, it } from 'vitest';
import { simulatedPhones } from './simulatedPhones';

const phones = simulatedPhones();

it('deletes the copy of a chosen document when it is removed and when the session ends', async () => {
  await phones.sandbox.ask('arrange', { person: 'meera', bank: 'failed' });
  const device = await phones.deviceOf('meera');
  device.document = { name: 'passbook.pdf', type: 'application/pdf', content: '%PDF-1.4 a passbook' };
  const phone = phones.switchOn(device);
  const copies = () => [...device.files.keys()].filter((uri) => uri.includes('/cache/DocumentPicker/'));

  await phone.tap('Mutual Funds');
  await phone.tap('Nippon India Small Cap Fund');
  await phone.tap('Monthly SIP');
  await phone.tap('Proceed to payment');
  await phone.tap('Upload cancelled cheque / passbook');
  const choose = async () => {
    await phone.tap('Upload bank statement or cancelled check');
    await phone.tap('Choose PDF...');
    await phone.see('passbook.pdf');
    expect(copies()).toHaveLength(1);
  };
  await choose();
  await phone.tap('Remove');
  await expect.poll(copies).toEqual([]);
  await choose();

  await phones.sandbox.ask('dropSession', { person: 'meera' });
  await phone.tap('Upload');
  await phone.see('Get started');
  await expect.poll(copies).toEqual([]);
});
