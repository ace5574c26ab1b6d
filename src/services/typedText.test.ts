import { expect, test } from 'vitest';
import { cursorBefore, type Holds, isSameNormalized, READERS, readTyped, shownMeanwhile } from './typedText';

const read: Partial<Record<Holds, [pasted: string, understood: string][]>> = {
  rupees: [
    ['Rs. 5,000', '5000'],
    ['Rs.1500', '1500'],
    ['₹ 5,000.00', '5000'],
    ['5,000/-', '5000'],
    ['INR 5000', '5000'],
    ['5,00,000 INR', '500000'],
    ['1,00,000', '100000'],
    ['₹\u00A01\u00A000\u00A0000', '100000'],
    ['५,०००', '5000'],
    ['５０００', '5000'],
    ['-500', '500'],
    ['0050', '50'],
    // Typed in front of the sign.
    ['1₹ 5,00,000', '1500000'],
    ['₹ ', ''],
    ['none', ''],
    ['1.5 lakh', '150000'],
    ['₹2.5L', '250000'],
    ['12 lacs', '1200000'],
    ['Rs 1.25 crore', '12500000'],
    ['50k', '50000'],
    ['₹ 5,000 15 Dec 2026', '5000'],
    ['₹ 50,000 80C', '50000'],
    ['15 Dec: Rs. 5,000 paid', '5000'],
    ['₹5,000 (INR 5,000)', '5000'],
    ['50,000 under 80C', '50000'],
    // Pasted behind the 0 of an emptied field.
    ['0Rs. 5,500/-', '5500'],
    ['0 5,500', '5500'],
    ['0 to 5,500', ''],
    ['₹ 0INR 1.5 lakh', '150000'],
    // It is unclear which one is meant.
    ['5,000 or 6,000', ''],
    ['Rs. 500 of Rs. 20,000', ''],
    ['5000 15 Dec 2026', ''],
    ['₹ 5 000 150 units', ''],
    ['14.03.2023', ''],
    ['1.234,56', ''],
    ['$ 500', ''],
    ['80C', ''],
  ],
  rupeesAndPaise: [
    ['Rs. 1500.755', '1500.75'],
    ['12.', '12.'],
    ['12.5.', '12.5'],
    ['.5', '0.5'],
    ['Rs .50', '50'],
    ['₹ .5', '0.5'],
    ['1.2345678 lakh', '123456.78'],
  ],
  units: [
    ['12.5 units', '12.5'],
    ['12,345.678', '12345.678'],
    ['Units: 3.14159', '3.141'],
    ['0Units: 3.5', '3.5'],
    ['12.5 units at ₹ 50', '12.5'],
  ],
  number: [
    ['33.33', '33.33'],
    ['33.33 %', '33.33'],
    ['33.33% of 1000', '33.33'],
  ],
  digits: [
    ['1234 5678 9012', '123456789012'],
    [' 560 001', '560001'],
    ['௫௬௦௦௦௧', '560001'],
    ['Bengaluru - 560 001', '560001'],
    ['12, MG Road, 560001', ''],
  ],
  phone: [
    ['\u202A+91 98765-43210\u202C', '9876543210'],
    ['098765 43210', '9876543210'],
    ['0091 98765 43210', '9876543210'],
    ['98765 43210 ext. 12', ''],
    ['9876543210+91 98765 43210', '9876543210'],
    ['+(91) 98765 43210', '9876543210'],
    ['+1 415 555 2671', ''],
  ],
  account: [
    ['7788 9900 1444', '778899001444'],
    ['7788-9900-1444', '778899001444'],
    ['AB_12.x', 'AB_12.x'],
    ['A/c No. 7788 9900 1122', '778899001122'],
    ['HDFC Bank account number: 7788-9900-1122', '778899001122'],
    ['Folio No.9988776/65', '9988776/65'],
    ['7788 9900 1122 IFSC HDFC0000001', ''],
  ],
  code: [
    [' abcpe 1234-f ', 'ABCPE1234F'],
    [' HDFC0000001', 'HDFC0000001'],
    ['IFSC Code: hdfc0000001', 'HDFC0000001'],
    ['PAN - ABCPE1234F', 'ABCPE1234F'],
    ['A/c No. 7788 9900 1122', '778899001122'],
  ],
  coupon: [[' first-100 ', 'FIRST-100']],
  anyPhone: [
    ['+91 98765 43210', '+919876543210'],
    ['Call +971 50 123-4567', '+971501234567'],
    ['98765 43210', '9876543210'],
  ],
  address: [
    [' asha@example.in\u200B ', 'asha@example.in'],
    ['Leela Vaidya <leela@loft.example>', 'leela@loft.example'],
    ['leela@loft.example <mailto:leela@loft.example>', 'leela@loft.example'],
    ['My UPI ID is kabir.m@okaxis.', 'kabir.m@okaxis'],
    ["It's 'o'neil@loft.example'!", "o'neil@loft.example"],
    ['leela @ loft.example', 'leela@loft.example'],
    ['leela@loft.', 'leela@loft.'],
    // It is unclear which one is meant.
    ['kabir.m@okaxis or kabir@ybl', ''],
    // No address at all: the form shows an error.
    ['Leela Vaidya', 'LeelaVaidya'],
  ],
  name: [['\u00A0Mohan  Gupta ', 'Mohan Gupta ']],
  text: [['  12, MG Road\n2nd floor', '12, MG Road\n2nd floor']],
  exact: [[' ab c ', ' ab c ']],
  filePassword: [['\u00A0ab c \n', 'ab c']],
  date: [
    ['2023-03-14', '14-03-2023'],
    ['2023-03-14T00:00:00', '14-03-2023'],
    ['14/03/2023', '14-03-2023'],
    [' 4.3.2023 ', '04-03-2023'],
    ['14 March 2023', '14-03-2023'],
    ['14-Mar-2023', '14-03-2023'],
    ['14-0', '14-0'],
    ['14032023', '14-03-2023'],
  ],
};

for (const [holds, rows] of Object.entries(read) as [Holds, [string, string][]][]) {
  test.each(rows)(`a field for ${holds} takes %j as %j`, (pasted, understood) => {
    expect(READERS[holds](pasted)).toBe(understood);
  });
}

test.each<[Holds, string, string, number, string]>([
  ['code', '', ' HDFC0000001', 11, 'HDFC0000001'],
  ['digits', '', '560 001', 6, '560001'],
  // Typed into the middle of a full field, and at its end.
  ['digits', '560001', '5690001', 6, '560001'],
  ['digits', '560001', '5600017', 6, '560001'],
  // Pasted over all of it.
  ['digits', '560001', '11000123', 6, '110001'],
  ['rupees', '₹ 99,999', '₹ 99,9995', 5, '99999'],
  // A mistyped key.
  ['rupees', '₹ 5,000', '₹ 5,000k', 9, '5000'],
  ['rupeesAndPaise', '12.34', '1.2.34', 9, '12.34'],
  ['digits', '560001', '56a0001', 6, '560001'],
  ['rupees', '₹ 5,000', '₹3 5,000', 9, '35000'],
  ['rupees', '₹ 5,000', '₹ 5.,000', 9, '5000'],
  ['rupeesAndPaise', '1500.75', '1500.375', 9, '1500.75'],
  ['phone', '9876543210', '98776543210', 10, '9876543210'],
  ['account', 'AB123456', 'A B123456', 20, 'AB123456'],
  // Pasted twice.
  ['number', '33.5', '33.533.5', 15, '33.5'],
  ['digits', '9820011007', '98200110079820011007', 15, '9820011007'],
])('the limit applies to the text as it was read: %s, %j, %j', (holds, before, typed, limit, kept) => {
  expect(readTyped(holds, before, typed, limit)).toBe(kept);
});

test.each([
  ['a key', '₹99,99,99,99,99,99,999', '₹99,99,99,99,99,99,9991', '999999999999999'],
  ['a paste', '₹500', '12345678901234567890123', '500'],
])('no number grows beyond what can be kept exactly: %s', (_, before, typed, kept) => {
  expect(readTyped('rupees', before, typed)).toBe(kept);
});

test.each(['+91 98765 43210', '098765 43210', '919820011007', '9198765432'])(
  'a mobile number can be typed key by key: %s',
  (number) => {
    const typed = [...number].reduce((before, key) => readTyped('phone', before, before + key), '');
    expect(typed).toBe(READERS.phone(number));
  },
);

test.each([
  ['+971 50 123 4567', '+97'],
  ['+49 176 1234 5678', '+49'],
])('a number of another country does not become an Indian one as it is typed: %s', (number, left) => {
  expect([...number].reduce((before, key) => readTyped('phone', before, before + key, 10), '')).toBe(left);
});

test('the password of a document can be typed and corrected with its blanks', () => {
  const typed = [...'ab c'].reduce((before, key) => readTyped('filePassword', before, before + key), '');
  expect(typed).toBe('ab c');
  expect(readTyped('filePassword', 'ab cd', 'ab ')).toBe('ab ');
});

test.each<[Holds, string, string]>([
  ['address', 'leela.v@loft.example', 'kabir@okaxis'],
  ['anyPhone', '+971501234567', '98200 11007'],
  ['anyPhone', '98200', '+91 98200'],
])('%s can be typed key by key, and neither a mistyped key nor a paste behind it changes it', (holds, text, other) => {
  expect([...text].reduce((before, key) => readTyped(holds, before, before + key, 20), '')).toBe(text);
  expect(readTyped(holds, text, `${text.slice(0, 4)} ${text.slice(4)}`, 20)).toBe(text);
  expect(readTyped(holds, text, text + other, 20)).toBe(text);
});

test('a fraction may begin with its point', () => {
  const typed = [...'.125'].reduce((before, key) => readTyped('units', before, before + key), '');
  expect(typed).toBe('0.125');
});

test('a complete date gets back a dash that was erased: the keyboard for digits has none', () => {
  expect(readTyped('date', '25-12029', '25-112029', 10)).toBe('25-11-2029');
});

test('a date typed without leading zeros gets them with its last digit', () => {
  expect(readTyped('date', '1-3-202', '1-3-2029', 10)).toBe('01-03-2029');
});

test.each([
  ['the month', ['25-13-2029', '25-1-2029', '25-12-2029']],
  ['the day', ['14-03-2029', '4-03-2029', '24-03-2029']],
  ['a marked month, replaced by the next keys', ['25-03-2029', '25-1-2029', '25-11-2029']],
])('a date is corrected digit by digit: %s', (_, [start = '', ...steps]) => {
  const shown = steps.map((typed, at) => readTyped('date', steps[at - 1] ?? start, typed, 10));
  expect(shown).toEqual(steps);
});

test.each<[Holds, string, string, string | undefined]>([
  ['rupees', '₹ 5,000', '₹ ,000', '₹ 000'],
  // Some fields show an empty text for 0.
  ['rupeesAndPaise', '₹ 50', '₹ 0', '₹ 0'],
  // An age is a number to its form.
  ['digits', '30', '0', '0'],
  ['number', '10.5', '0.5', undefined],
  ['name', 'Asha Rao', ' Rao', ' Rao'],
  ['name', 'Asha Rao', 'Asha  Rao', 'Asha  Rao'],
  ['name', 'Asha ', 'Asha  ', 'Asha  '],
  ['name', '', ' Asha  Rao', undefined],
  ['text', 'Flat 4, MG Road', ' 4, MG Road', ' 4, MG Road'],
])('the text around a correction stays visible: %s, %j, %j', (holds, before, typed, shown) => {
  expect(shownMeanwhile(holds, before, typed)).toBe(shown);
  expect(isSameNormalized(holds, typed, readTyped(holds, before, typed))).toBe(true);
});

test('the cursor stays between the same digits', () => {
  expect(cursorBefore('₹ 12,34,567', 3)).toBe('₹ 12,34'.length);
  expect(cursorBefore('₹ 12,34,567', 0)).toBe('₹ 12,34,567'.length);
  expect(cursorBefore('₹ 1,500.75', 2)).toBe('₹ 1,500.'.length);
});
