/*
 * Runs one browser test per entry of a table of forms. Each test starts a journey, opens the
 * route, and puts every field through a round of erasing and retyping that leaves its text as it
 * was. It then makes the listed taps, presses the button and looks for the final values in the
 * variables of the GraphQL mutations posted from then on.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test } from './journey';

// Text that is corrected anywhere in a field is sent as it then stands. Each form lists its fields with the text to
// type and, if they differ, the text that the field shows and the value that the server gets.

type Field = [label: string, typed: string, shown?: string, sent?: string];

interface Form {
  person: string;
  params?: object;
  fields: Field[];
  /** What is tapped besides the fields. */
  taps?: string[];
  button: string;
}

const ACCOUNT: Field[] = [
  ['Bank account number', '00501001234567'],
  ['Confirm account number', '00501001234567'],
  ['IFSC Code', 'HDFC0000001'],
];

const FORMS: Record<string, Form> = {
  BANK_DETAILS_ROUTE: { person: 'vikram', fields: ACCOUNT, button: 'Done' },
  BANK_DETAILS_RECTIFICATION_ROUTE: {
    person: 'kabir',
    fields: [['Name as per bank account', 'Kabir Singh Malhotra'], ...ACCOUNT],
    button: 'Submit',
  },
  IMPORT_FUNDS_INPUTS_SCREEN: {
    person: 'vikram',
    params: { mode: 'FORWARD_EMAIL' },
    fields: [
      ['Email ID', 'vikram.n@loft.example'],
      ['PAN Number', 'ABCPE1234F'],
    ],
    button: 'Submit',
  },
  KYC_ADDRESS_ROUTE: {
    person: 'rohan',
    fields: [
      ['PIN Code', '560034'],
      ['City', 'Navi Mumbai'],
      ['Address (As per', 'Flat 12/3 #4, Baner Road'],
    ],
    button: 'NEXT',
  },
  KYC_PERSONAL_ROUTE: {
    person: 'rohan',
    fields: [
      ['Father’s name', 'Mohan Das Gupta'],
      ['Mother’s Name', 'Lata'],
      ['Place of Birth', 'New Delhi'],
    ],
    button: 'NEXT',
  },
  MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN: {
    person: 'asha',
    fields: [['Auto-pay amount', '50000', '₹ 50,000', '50000']],
    button: 'Confirm',
  },
  MOBILE_VERIFICATION_ROUTE: { person: 'vikram', fields: [['Mobile number', '9823014410']], button: 'Continue' },
  NOMINEE_DETAILS_ROUTE: {
    person: 'vikram',
    fields: [
      ['Full name of the nominee', 'Leela Devi Vaidya'],
      ["Nominee's PAN Number", 'CQTPV7306E'],
      ["Nominee's Email address", 'leela.v@loft.example'],
      ["Nominee's Mobile number", '9823014410'],
      ["Nominee's PIN code", '411045'],
      ["Nominee's full address", 'Flat 12/3 #4, Baner Road'],
      ["Nominee's City", 'Navi Mumbai'],
      ['Nominee date of birth', '08031964', '08-03-1964', '1964-03-08'],
    ],
    taps: ['Mother'],
    button: 'Done',
  },
  PERSONAL_DETAILS_ROUTE: {
    person: 'vikram',
    fields: [
      ['PAN Number', 'ABCPE1234F'],
      ['Name as per PAN', 'Vikram Kumar Nair'],
      ['Date of Birth', '02111994', '02-11-1994', '1994-11-02'],
      ['PIN Code', '560034'],
    ],
    taps: ['Male', 'Single'],
    button: 'Done',
  },
};

/** Erases the characters between two places of the text, and types them again. */
async function retype(page: Page, field: Locator, text: string, from: number, to: number): Promise<void> {
  await field.press('Control+Home');
  for (let at = 0; at < to; at += 1) await page.keyboard.press('ArrowRight');
  for (let at = from; at < to; at += 1) await page.keyboard.press('Backspace');
  await page.keyboard.type(text.slice(from, to));
  await expect(field).toHaveValue(text);
}

async function correct(page: Page, [label, typed, shown = typed]: Field): Promise<void> {
  // Labels match by substring, so 'Address (As per' is enough.
  const field = page.getByLabel(label).last();
  await field.fill('');
  await field.pressSequentially(typed);
  await expect(field).toHaveValue(shown);
  // The first letter or digit skips a leading symbol: in '₹ 50,000' it is at index 2.
  const first = shown.search(/[\p{L}\p{N}]/u);
  // Finds the first space that follows a letter: 4 in 'Navi Mumbai', but -1 in '₹ 50,000' and in
  // single words, which skip the added word.
  const word = shown.search(/(?<=\p{L}) /u);
  await retype(page, field, shown, first, first + 1);
  await retype(page, field, shown, shown.length - 1, shown.length);
  if (word < 0) return;
  await retype(page, field, shown, 0, word);
  // One more word, in front of the space that is there.
  await page.keyboard.type(' K');
  await expect(field).toHaveValue(`${shown.slice(0, word)} K${shown.slice(word)}`);
  for (let at = 0; at < 2; at += 1) await page.keyboard.press('Backspace');
  await expect(field).toHaveValue(shown);
}

for (const [route, { person, params, fields, taps = [], button }] of Object.entries(FORMS)) {
  test(`corrected text is sent as it stands: ${route}`, async ({ page, journey }) => {
    await journey.start(person);
    await journey.open(route, params);
    for (const field of fields) await correct(page, field);
    // Without the exact match, 'Male' would also find 'Female'.
    for (const tap of taps) await page.getByText(tap, { exact: true }).last().click();
    let sent = '';
    // Listening starts before the click so that the mutation is not missed, and after the edits so
    // that earlier requests do not count.
    page.on('request', (asked) => {
      const body = asked.postData() ?? '';
      if (body.includes('"query":"mutation')) sent += JSON.stringify(JSON.parse(body).variables);
    });
    await page.getByRole('button', { name: button, exact: true }).last().click();
    // The quotes demand a whole string value, so 'Lata K' would not pass for 'Lata'. Polling
    // allows for requests that leave some time after the click.
    for (const [, typed, shown = typed, expected = shown] of fields)
      await expect.poll(() => sent).toContain(`"${expected}"`);
  });
}
