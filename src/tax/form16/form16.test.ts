import { expect, it } from 'vitest';
import { brokerOutcome } from '../broker/brokerOutcome';
import { failureOf, hasFailed, isDeleted, promptsOf, summaryOf } from './form16Answer';
import { probableForm16s } from './probableForm16s';

const named = (...names: string[]) =>
  names.map((name, index) => ({ name, uri: name, size: 1, modifiedAt: names.length - index }));

it.each([
  [
    ['notes.txt', 'Form 16 2023.pdf', 'bill.pdf', 'form16.PDF', 'Q4_BLRI04215C.pdf'],
    ['Form 16 2023.pdf', 'form16.PDF', 'Q4_BLRI04215C.pdf'],
  ],
  [
    ['Form-16.pdf', 'bill.pdf', 'photo.png'],
    ['Form-16.pdf', 'bill.pdf'],
  ],
  [['photo.png'], []],
])('finds what may be a Form-16 among %j', (names, found) => {
  expect(probableForm16s(named(...names).reverse()).map(({ name }) => name)).toEqual(found);
});

it.each([
  ['read and entered', { pdfParsedValues: { wasDataAssigned: true }, failMessage: 'odd' }, false],
  ['not entered, without a reason', { pdfParsedValues: { wasDataAssigned: false }, failMessage: null }, false],
  ['not entered, with a reason', { pdfParsedValues: { wasDataAssigned: false }, failMessage: '' }, true],
  ['not parsed', { pdfParsedValues: { wasDataAssigned: false }, isParsingFailed: true }, true],
  ['an answer without values', {}, true],
])('knows whether reading a document has failed: %s', (_case, answer, failed) => {
  expect(hasFailed(answer)).toBe(failed);
});

it('names the reason of a failure', () => {
  expect(failureOf({ pdfParsedValues: { reasonOfFailure: 99 } }).title).toBe('Unable to read your Form-16');
  expect(failureOf({ pdfParsedValues: { reasonOfFailure: 6 } }).text).toBe('Please upload the form-16 for AY 23-24');
  const other = {
    pdfParsedValues: { reasonOfFailure: 5, pan: 'BKTPM6620D' },
    pdfDiscrepancyValues: { entityPan: 'AJRPM8175L' },
  };
  expect(failureOf(other).text).toBe(
    'The form-16 uploaded belongs to BKTPM6620D, while the expected PAN is AJRPM8175L.',
  );
});

it('takes the figures of a Form 26AS from `form26ASParsedValues`, but the employer from `pdfParsedValues`', () => {
  const answer = {
    parsedPdfType: 1,
    pdfParsedValues: { hasPartB: false, nameOfEmployer: 'Infinia', tdsOnSalary: '', pan: 'X' },
    form26ASParsedValues: { panOfEmployee: 'AJRPM8175L', nameOfEmployee: 'Asha', totalAmountCredited: '150000' },
  };
  expect(summaryOf(answer)).toEqual({
    title: 'Form 26AS Identified',
    rows: [
      ['PAN', 'AJRPM8175L'],
      ['Name', 'Asha'],
      ['Employer', 'Infinia'],
      ['Taxes Paid', '-'],
      ['Total Income', '1,50,000'],
      ['Total Tax', '-'],
    ],
  });
  expect(promptsOf(answer)).toEqual({ wantsPartB: true, hadOtherEmployer: false, donation: undefined });
});

it('after a complete Form 16, asks only for that of an earlier employer', () => {
  const values = { hasPartB: true, incomeFromPreviousEmployer: '0', deductionSection80g: '0' };
  expect(promptsOf({ parsedPdfType: 0, pdfParsedValues: values })).toEqual({
    wantsPartB: false,
    hadOtherEmployer: true,
    donation: undefined,
  });
});

it.each([
  ['both are in the return', 'Infinia BLRI04215C, Infinia MUMK01234B', ''],
  ['the second was deleted', 'Infinia BLRI04215C', 'MUMK01234B'],
  ['the second was renamed', 'Infinia BLRI04215C, Kestrel MUMK01234B', ''],
  ['the number of the second was corrected', 'Infinia BLRI04215C, Infinia MUMK01235B', ''],
  ['both were deleted', 'Kestrel AHMK01234C', 'BLRI04215C, MUMK01234B'],
])('two employers of the same name: %s', (_case, inReturn, deleted) => {
  const documents = ['BLRI04215C', 'MUMK01234B'].map((tan) => ({
    parsedPdfType: 0,
    pdfParsedValues: { wasDataAssigned: true, hasPartB: true, nameOfEmployer: 'Infinia', tan },
  }));
  const employers = inReturn.split(', ').map((employer) => {
    const [nameOfEmployer, tanOfEmployer] = employer.split(' ');
    return { nameOfEmployer, tanOfEmployer };
  });
  const gone = documents.filter((document) => isDeleted(document, employers, documents));
  expect(gone.map(({ pdfParsedValues }) => pdfParsedValues.tan).join(', ')).toBe(deleted);
});

it.each([
  ['https://broker.example/y2023/0/CapitalGain', 'success'],
  ['https://broker.example/y2023/0/CapitalGainApiImportFailed', 'fail'],
  ['https://broker.example/CapitalGain?from=login', undefined],
  ['https://broker.example/CapitalGain/', undefined],
])('%s means %s', (address, outcome) => {
  const ends = { successUrl: 'CapitalGain', failureUrl: 'CapitalGainApiImportFailed' };
  expect(brokerOutcome(address, ends)).toBe(outcome);
});
