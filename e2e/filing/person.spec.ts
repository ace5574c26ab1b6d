import { delay, enter, expect, field, NOT_SAVED, open, press, sheet, test } from './filing';

test('a new user enters their personal details and their address', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey, 'PersonalInfoDashboard');
  await press(page, 'Add your permanent details');
  await field(page, 'First Name *').fill('Nina');
  await field(page, 'Last Name *').fill('Rao');
  await page.getByRole('radio', { name: 'Female' }).click();
  const born = field(page, 'Date of Birth *');
  await born.pressSequentially('05131990');
  await expect(page.getByText('Invalid Date!')).toBeVisible();
  await born.press('Backspace');
  await expect(page.getByText('Invalid Date!')).toBeHidden();
  // An unfinished date is invalid once the user leaves the field.
  await born.blur();
  await expect(page.getByText('Invalid Date!')).toBeVisible();
  await born.fill('05/12/1990');
  await press(page, 'NEXT');

  await field(page, 'Flat / Door number *').fill('14 MG ROAD');
  await field(page, 'PIN Code *').fill('560034');
  await expect(field(page, 'Town / City *')).toHaveValue(/Bengaluru|Bangalore/);
  await field(page, 'Email *').pressSequentially('nina@example.in');
  await journey.next('updateAddress', { kind: 'delay', milliseconds: 1000 });
  await press(page, 'NEXT');
  await expect(page.getByText('Saving details...')).toBeVisible();
  await expect(page.getByText('Saving details...')).toBeHidden();

  await open(journey, 'PersonalInfoDashboard');
  for (const text of ['Nina Rao', '05/12/1990', /^14 MG ROAD, .*Karnataka {2}- {2}560034$/]) {
    await expect(page.getByText(text)).toBeVisible();
  }
  await expect(page.getByRole('button', { name: 'Client Registration Not Registered' })).toBeVisible();
});

test('a single name is filed as the last name', async ({ page, journey }) => {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'refund', isClientOfIntermediary: true });
  const { lastName } = (await enter(journey, 'asha')).person;
  await journey.start('asha');
  await open(journey, 'PermanentForm');
  await field(page, 'First Name *').fill(lastName ?? '');
  await field(page, 'Last Name *').fill('');
  await press(page, 'NEXT');
  await expect(field(page, 'PIN Code *')).toBeVisible();
  expect((await enter(journey, 'asha')).person).toMatchObject({ firstName: null, lastName });
  await open(journey, 'TaxSummary');
  await press(page, 'Proceed to file');
  await press(page, 'Proceed to e-filing');
  await expect(page.getByText('Income Tax Department Acknowledgement No')).toBeVisible({ timeout: 20_000 });
});

test('an address is saved with the town of its PIN code, however late that is found', async ({ page, journey }) => {
  const address = { pinCode: '411001', townCityDistrict: 'Pune', stateInIndia: 'Maharashtra' };
  await enter(journey, 'nina', [['updateAddress', { address }]]);
  await journey.start('nina');
  await open(journey, 'AddressForm');
  const release = await delay(page, '560034');
  await field(page, 'PIN Code *').fill('560034');
  const saved = page.waitForResponse((answer) => Boolean(answer.request().postData()?.includes('updateAddress')));
  await press(page, 'NEXT');
  await saved;
  release();
  await expect(field(page, 'PIN Code *')).toBeHidden();
  expect((await enter(journey, 'nina')).address).toMatchObject({ pinCode: '560034', stateInIndia: 'Karnataka' });
});

test('a town that is found while the user is replacing the old one does not overwrite the input', async ({
  page,
  journey,
}) => {
  await journey.start('asha');
  await open(journey, 'AddressForm');
  const release = await delay(page, '400001');
  await field(page, 'PIN Code *').fill('400001');
  const town = field(page, 'Town / City *');
  await town.press('ControlOrMeta+a');
  release();
  await expect(town).toHaveValue('Mumbai');
  await town.pressSequentially('Colaba');
  await expect(town).toHaveValue('Colaba');
});

test('an address on the Andaman Islands no longer has the state of the last address', async ({ page, journey }) => {
  await journey.start('asha');
  await open(journey, 'AddressForm');
  await field(page, 'PIN Code *').fill('744101');
  await expect(field(page, 'Town / City *')).toHaveValue('South Andaman');
  await press(page, 'NEXT');
  await expect(field(page, 'PIN Code *')).toBeHidden();
  const { address } = await enter(journey, 'asha');
  expect(address).toMatchObject({ townCityDistrict: 'South Andaman', stateInIndia: 'AndamanAndNicobarIslands' });
});

test('the first bank account is the primary one, and the search for a branch keeps its number', async ({
  page,
  journey,
}) => {
  await journey.start('nina');
  await open(journey, 'BankInfoDashboard');
  await field(page, 'Aadhaar Card Number').fill('482913570246');
  const add = async (number: string) => {
    await page.getByText('Add Another Bank Account').click();
    await field(page, 'Account number').fill(number);
    await page.getByText('Search your IFSC Code').click();
    await field(page, 'Enter Bank / City / Branch name').fill('Hdfc');
    await page
      .getByText(/\(HDFC\w+\)/)
      .first()
      .click();
    await expect(field(page, 'IFSC Code')).toHaveValue(/^HDFC/);
    await expect(field(page, 'Account number')).toHaveValue(number);
    await press(page, 'NEXT');
    await expect(page.getByText(`ACC: ${number}`)).toBeVisible();
  };
  await add('50100234567891');
  await add('018801506642');
  await expect(page.getByRole('button', { name: /\(Primary\)/ })).toContainText('ACC: 50100234567891');

  await page.getByText('ACC: 018801506642').click();
  await field(page, 'Account number').fill('018801506643');
  const release = await delay(page, 'updateBankAccount');
  await press(page, 'NEXT');
  await page.goBack();
  // The list still shows the old number.
  await expect(page.getByText('Adding your last change to these figures…')).toBeVisible();
  release();
  await expect(page.getByText('ACC: 018801506643')).toBeVisible();

  const { person, banks } = await enter(journey, 'nina');
  expect(person.aadhaarCardNumber).toBe('482913570246');
  expect(banks.map(({ accountNumber }) => accountNumber)).toEqual(['50100234567891', '018801506643']);
});

test('an Aadhaar number that could not be saved is saved before the summary opens', async ({ page, journey }) => {
  await journey.start('asha');
  await open(journey, 'BankInfoDashboard');
  const aadhaar = field(page, 'Aadhaar Card Number');
  await journey.next('updatePersonalInfo', { kind: 'refuse', message: 'Not now' });
  await aadhaar.fill('234567890129');
  await aadhaar.blur();
  await expect(page.getByText(NOT_SAVED)).toBeVisible();
  const release = await delay(page, 'updatePersonalInfo');
  await press(page, 'REVIEW');
  await expect(page.getByText('Saving your last change…')).toBeVisible();
  release();
  await expect(page.getByText('My Tax Summary')).toBeVisible();
  expect((await enter(journey, 'asha')).person.aadhaarCardNumber).toBe('234567890129');
});

test('a tax payment counts until it is deleted', async ({ page, journey }) => {
  await journey.sandbox.ask('taxReturn', { person: 'nina', stage: 'taxDue' });
  await journey.start('nina');
  await open(journey, 'TaxesPaidDashboard');
  await expect(page.getByText('Infinia Systems Private Limited')).toBeVisible();
  await press(page, 'Add tax details');
  await field(page, 'Amount Paid *').fill('12500');
  await field(page, 'Date of payment *').fill('14032023');
  await field(page, 'BSR Code of the bank you deposited with *').fill('0510308');
  await press(page, 'Help: BSR Code');
  await expect(sheet(page).getByText(/^You can find the BSR code/)).toBeVisible();
  await page.keyboard.press('Escape');
  await field(page, 'Challan Serial No *').fill('00123');
  await press(page, 'NEXT');
  await expect(page.getByText('₹ 12,500')).toBeVisible();
  expect((await enter(journey, 'nina')).taxPayments).toMatchObject([{ amount: '12500', date: '14/03/2023' }]);

  await press(page, 'Add your Non Salary TDS details');
  await field(page, 'Name of Deductor *').fill('Union Crest Bank');
  await field(page, 'Tax Deducted claimed for this year *').fill('4800');
  await page.getByRole('combobox', { name: /^Financial Year in which TDS was deducted/ }).click();
  await page.getByRole('menuitem', { name: '2022-2023' }).click();
  await press(page, 'Done');
  await page.getByText('Union Crest Bank').click();
  const [deducted] = (await enter(journey, 'nina')).otherTds;
  expect(deducted).toMatchObject({ taxAmountCreditedToCurrentYear: '4800', deductedYear: 2022 });
  await page.getByText('DELETE').click();
  await press(sheet(page), 'Delete');
  await expect(page.getByText('Add your Non Salary TDS details')).toBeVisible();

  const collected = page.getByRole('switch', { name: 'Taxes Collected at Source (TCS)' });
  await collected.click();
  await expect(sheet(page).getByText('Continue on desktop')).toBeVisible();
  await page.goBack();
  await expect(sheet(page)).toBeHidden();
  await expect(collected).not.toBeChecked();
});

test('a PAN that was typed on a covered page does not replace the one that was linked above it', async ({
  page,
  journey,
}) => {
  await journey.sandbox.ask('taxReturn', { person: 'nina', stage: 'begun' });
  await journey.start('nina');
  await open(journey, 'PermanentForm');
  await field(page, 'PAN *').fill('ABCPE1234F');
  await open(journey, 'BankInfoDashboard');
  await expect(page.getByText('Add Another Bank Account')).toBeVisible();
  await journey.sandbox.ask('taxReturn', { person: 'nina', stage: 'begun', isClientOfIntermediary: true });
  await page.goBack();
  await expect(field(page, 'PAN *')).toHaveValue('BQNPF4821K');
  await press(page, 'NEXT');
  await expect(field(page, 'Flat / Door number *')).toBeVisible();
  expect((await enter(journey, 'nina')).person.pan).toBe('BQNPF4821K');
});
