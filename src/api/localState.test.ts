import { expect, it } from 'vitest';
import { addressProofs, deepLinkUrl, recentFunds } from './localState';

it('reads nothing where nothing was written', () => {
  expect(addressProofs.read()).toBeNull();
});

it('keeps the pictures of a record when only its address is written', () => {
  const frontSide = { uri: 'file:///front.jpg', fileName: 'front.jpg' };
  addressProofs.write({ type: 'Passport', frontSide });
  addressProofs.write({ address: '12 Hill Road' });
  expect(addressProofs.read()).toMatchObject({ type: 'Passport', address: '12 Hill Road', frontSide, selfi: null });
});

it('sets missing fields to null', () => {
  recentFunds.write({ funds: [{ productId: 7, fundName: 'Seven' }] });
  expect(recentFunds.read()?.funds).toMatchObject([{ productId: 7, isinCode: null, planType: null }]);
});

it('holds plain texts', () => {
  deepLinkUrl.write('https://example.in/reset');
  expect(deepLinkUrl.read()).toBe('https://example.in/reset');
});
