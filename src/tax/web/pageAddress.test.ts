import { expect, it } from 'vitest';
import { isAtPath, pageAddress } from './pageAddress';

const SITE = 'https://plans.example.in';

it.each([
  ['/my_orders', undefined, '/my_orders?source=VONTRA_ITR'],
  ['my_orders', undefined, '/my_orders?source=VONTRA_ITR'],
  // Without the slash, this would be a different host.
  ['@other.example', undefined, '/@other.example?source=VONTRA_ITR'],
  ['ftp://files', undefined, '/ftp://files?source=VONTRA_ITR'],
  ['https://pay.example.in/p?requestId=7', { couponCode: '', defaultCoupon: true }, ''],
  ['/x', { a: 'one two', source: 'me' }, '/x?source=me&a=one%2520two'],
  ['/x', 'no record', '/x?source=VONTRA_ITR'],
])('%s with %j', (uri, query, expected) => {
  const payment = 'https://pay.example.in/p?requestId=7&source=VONTRA_ITR&couponCode=&defaultCoupon=true';
  expect(pageAddress(SITE, uri, query)).toBe(expected ? SITE + expected : payment);
});

it.each([
  '/../tallix/paytax/y2026/0/InitiateBrokerDataImport',
  '/%2e%2e/marketplaces',
  'a/../../graphql',
  '/..%2fgraphql',
  '/a%2F%2e%2e%5c..%2Fgraphql',
])('rejects a path that leaves the site: %s', (uri) => {
  expect(pageAddress(`${SITE}/marketplace`, uri)).toBeUndefined();
});

it('recognises an address by its exact path', () => {
  const path = '/paytax/RedirectToVontra';
  expect(isAtPath(`https://any.example${path}?a=1`, path)).toBe(true);
  expect(isAtPath(`https://any.example${path}/`, path)).toBe(false);
  expect(isAtPath('no address', path)).toBe(false);
});
