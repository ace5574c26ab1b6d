import { expect, it } from 'vitest';
import { withReason } from './failure';

it.each([
  ['Refresh failed', 'Refresh failed. The mailbox is closed.'],
  ['It was not sent. Please try again later.', 'It was not sent. The mailbox is closed.'],
  ['We could not mail it, please try after some time', 'We could not mail it. The mailbox is closed.'],
  ['Something wrong happened!', 'Something wrong happened. The mailbox is closed.'],
])('puts the reason in place of advice: %s', (text, told) => {
  expect(withReason(text, 'The mailbox is closed.')).toBe(told);
  expect(withReason(text)).toBe(text);
});
