import { describe, expect, it } from 'vitest';
import { NumberFormatUtils as N } from './numberFormat';
import { RupeeFormatUtils as R, rupees } from './rupeeFormat';

/** Each row is the expected text behind the arguments that give it. */
const tables: Record<string, [(...values: never[]) => unknown, [expected: unknown, ...values: unknown[]][]]> = {
  'an amount as typed': [
    N.formatRupee,
    [
      ['123', '123'],
      ['1,234', '1234'],
      ['12,345', '12345'],
      ['1,23,456', '123456'],
      ['12,34,56,789', '123456789'],
      ['-123', '-123'],
      ['-12,345', '-12345'],
      ['-1,23,456', '-123456'],
      ['0,123', '0123'],
      ['1,00,000', '₹ 1,00,000'],
      ['12,34,567.89', '1234567.891'],
      ['999.99', '999.999'],
      ['1,234.', '1234.'],
      ['12,345.6', '12,34,5.6'],
      ['12', '12.3.4'],
      ['abc', 'abc'],
      ['-', '-'],
      ['', ''],
      [undefined, undefined],
    ],
  ],
  'an amount as shown': [
    R.formatRupee,
    [
      ['12,34,567.89', '1234567.891'],
      ['23,456.79', 123456.789 - 100000],
      ['1,234.50', '1234.5'],
      ['1,234', '1234.004'],
      ['0.50', '0.5'],
      ['0.13', '0.125'],
      ['1', '1.005'],
      ['-12,345.50', '-12345.5'],
      ['-123', '-123'],
      ['0', '-0.001'],
      ['0', ' '],
      ['', ''],
      ['abc', 'abc'],
    ],
  ],
  'an amount with its sign': [
    R.formatRupee02,
    [
      ['₹ 12,34,567.89', '1234567.891', true],
      ['₹ 12,34,567', '1234567.891'],
      ['₹ 1,234.50', '1234.5', true],
      ['₹ 999', '999.99'],
      ['₹ 1,234', '1234.994'],
      ['₹ 1,235', '1234.996'],
      ['- ₹ 123', '-123'],
      ['- ₹ 1,23,456.50', '-123456.5', true],
      ['--', '--'],
    ],
  ],
  'an amount on a screen': [
    rupees,
    [
      ['₹ 12,48,360', 1248360],
      ['₹ 1,234.50', '1234.5'],
      ['- ₹ 42,610', -42610],
      ['₹ 0', -0.001],
      ['₹ 3,39,667.90', 339667.9, { decimals: 2 }],
      ['₹ 1,234.5', 1234.5, { decimals: { upTo: 2 } }],
      ['₹ 100', 100, { decimals: { upTo: 2 } }],
      ['₹12500', 12500, { grouped: false, tight: true }],
      ['--', null],
      ['--', 'N/A'],
    ],
  ],
  'decimals kept': [
    N.convertAmountToIndianFormat,
    [
      ['12,34,567.5', 1234567.5],
      ['1,00,000', 100000],
      ['0.5', 0.5],
    ],
  ],
  'lakhs and crores': [
    N.convertNumberToWord,
    [
      ['500', 500],
      ['12345.68', 12345.678],
      ['99999', 99999],
      ['1.00 Lakh', 1_00_000],
      ['1.50 Lakhs', 1_50_000],
      ['1.50 Lakh', 1_50_000, 2, true],
      ['1.60 Lakhs', 1_55_000, 1],
      ['99.50 Lakhs', 99_50_000],
      ['1.00 Crore', 1_00_00_000],
      ['1.23 Crores', 1_23_45_678],
      ['2,500.00 Crores', 25_00_00_00_000],
      ['1.50 Lakh Crores', 15_00_00_00_00_000],
      ['-250000', -2_50_000],
    ],
  ],
  'crores without the word': [
    N.convertNumberToWord02,
    [
      ['1.50 Lakhs', 1_50_000],
      ['1.23', 1_23_45_678],
      ['2,500.00', 25_00_00_00_000],
      ['1.50 Lakh', 15_00_00_00_00_000],
    ],
  ],
  'short forms': [
    N.convertNumberToWord3,
    [
      ['999', 999],
      ['999.99', 999.999],
      ['-2,500', -2500],
      ['1.00 K', 1000],
      ['99.50 K', 99_500],
      ['1.00 L', 1_00_000],
      ['100.00 L', 99_99_600],
      ['1.00 Cr', 1_00_00_000],
      ['2,500.00 Cr', 25_00_00_00_000],
    ],
  ],
  'whole crores': [
    N.convertToCrore,
    [
      [2, 1_50_00_000],
      [1, 1_49_99_999],
    ],
  ],
  'rounding on paper': [
    N.roundNumber,
    [
      [1.01, 1.005, 2],
      [2.68, 2.675, 2],
      [1.5, 1.45, 1],
    ],
  ],
  'ordinal numbers': [
    N.addNumericSuffix,
    [
      ['0th', 0],
      ['1st', 1],
      ['2nd', 2],
      ['3rd', 3],
      ['4th', 4],
      ['11th', 11],
      ['12th', 12],
      ['13th', 13],
      ['21st', 21],
      ['101st', 101],
      ['111th', 111],
    ],
  ],
  'account numbers': [
    N.mask,
    [
      ['******7890', '1234567890'],
      ['1234 5678', '1234 5678'],
      ['********789', undefined],
    ],
  ],
  'masks of other lengths': [N.mask02, [['$$$$$$$$90', '1234567890', 2, '$']]],
  'first letter only': [N.titleCaseString, [['Hello world', 'hELLO wORLD']]],
  'first letter of each word': [
    N.toPascalCase,
    [
      ['State Bank Of India', 'STATE_BANK_OF_INDIA', '_'],
      ['new delhi', 'new delhi'],
      ['New  Delhi', 'NEW  DELHI'],
      ['', undefined],
    ],
  ],
  'the gain of a holding': [
    R.returnCalculator,
    [
      [[250, 25], 1000, 1250],
      [[-100, -10], 1000, 900],
      [[1, 33.33], 3, 4],
      [[0, 0], 1000, 1000],
      [[500, 0], 0, 500],
    ],
  ],
};

describe.each(Object.entries(tables))('%s', (_, [format, rows]) => {
  it.each(rows)('%j from %j', (expected, ...values) => {
    expect(format(...(values as never[]))).toEqual(expected);
  });
});
