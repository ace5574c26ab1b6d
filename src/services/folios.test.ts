import { expect, test } from 'vitest';
import { distinctFolio } from './folios';

const held = { productId: 648, folioNumber: 'A1' };

test.each([
  ['alone', [], undefined],
  ['beside a SIP in the same folio', [{ productId: '648', folioNumber: 'A1' }], undefined],
  ['beside another fund', [{ productId: 1001, folioNumber: 'B2' }], undefined],
  ['beside one whose folio is not known yet', [{ productId: 648, folioNumber: null }], undefined],
  ['beside another folio of the fund', [{ productId: '648', folioNumber: 'B2' }], 'A1'],
])('a folio %s', (_, others, told) => expect(distinctFolio(held, [held, ...others])).toBe(told));
