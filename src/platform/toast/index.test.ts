import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { toast } from '.';

let closed: string[];

const tell = (text: string, more: { type?: 'danger'; duration?: number } = {}) =>
  toast.show({ text, onClose: (reason) => closed.push(`${text}: ${reason}`), ...more });
const read = () => toast.current()?.text;

beforeEach(() => {
  vi.useFakeTimers();
  closed = [];
});
afterEach(() => {
  toast.dismiss();
  vi.useRealTimers();
});

it('leaves each of several outcomes the time to be read, and the last one all of its own', () => {
  tell('SIP paused');
  vi.advanceTimersByTime(500);
  tell('Bank added');
  tell('Order placed');
  vi.advanceTimersByTime(1400);
  expect(read()).toBe('SIP paused');
  vi.advanceTimersByTime(200);
  expect(read()).toBe('Bank added');
  vi.advanceTimersByTime(2000);
  expect(read()).toBe('Order placed');
  vi.advanceTimersByTime(3800);
  expect(read()).toBe('Order placed');
  vi.advanceTimersByTime(200);
  expect(read()).toBeUndefined();
  expect(closed).toEqual(['SIP paused: functionCall', 'Bank added: functionCall', 'Order placed: timeout']);
});

it('shows a toast at once in place of one that has been read, or that says the same', () => {
  tell('SIP paused');
  vi.advanceTimersByTime(2000);
  tell('Bank added');
  expect(read()).toBe('Bank added');
  vi.advanceTimersByTime(1000);
  tell('Bank added');
  vi.advanceTimersByTime(3500);
  expect(read()).toBe('Bank added');
  vi.advanceTimersByTime(500);
  expect(read()).toBeUndefined();
});

it('gives a long text more time than a short one', () => {
  const long = 'We could not find out whether your mandate is being cancelled. Please look at it in a while.';
  tell(long);
  tell('Bank added');
  vi.advanceTimersByTime(3500);
  expect(read()).toBe(long);
  vi.advanceTimersByTime(500);
  expect(read()).toBe('Bank added');
});

it('waits for who is in another app, but not with what they have read before', () => {
  tell('SIP paused');
  vi.advanceTimersByTime(500);
  toast.setAside(true);
  tell('Bank added');
  vi.advanceTimersByTime(60_000);
  toast.setAside(false);
  vi.advanceTimersByTime(1900);
  expect(read()).toBe('SIP paused');
  vi.advanceTimersByTime(2100);
  expect(read()).toBe('Bank added');
  vi.advanceTimersByTime(1000);
  toast.setAside(true);
  vi.advanceTimersByTime(4000);
  expect(read()).toBeUndefined();
  toast.setAside(false);
});

it('does not tell whoever comes back what has ceased to hold', () => {
  const begun = (text: string) => toast.show({ text, validFor: 60_000 });
  begun('The import has begun');
  begun('The upload has begun');
  tell('Bank added');
  toast.setAside(true);
  vi.advanceTimersByTime(50_000);
  toast.setAside(false);
  expect(read()).toBe('The import has begun');
  toast.setAside(true);
  vi.advanceTimersByTime(11_000);
  toast.setAside(false);
  expect(read()).toBe('Bank added');
});

it('ends with what holds, however often somebody changes their mind', () => {
  for (let turn = 0; turn < 5; turn += 1) {
    tell('Fund added');
    tell('Fund removed');
  }
  tell('Fund added');
  vi.advanceTimersByTime(4000);
  expect(read()).toBe('Fund added');
  vi.advanceTimersByTime(4000);
  expect(read()).toBeUndefined();
});

it('goes on to the next when the user closes one, and never shows what was taken back', () => {
  tell('SIP paused');
  tell('Wrong code', { type: 'danger' });
  tell('Bank added');
  toast.dismiss(({ type }) => type === 'danger');
  toast.close('user');
  expect(read()).toBe('Bank added');
  tell('Order placed');
  toast.dismiss();
  expect(read()).toBeUndefined();
  expect(closed).toEqual([
    'Wrong code: functionCall',
    'SIP paused: user',
    'Order placed: functionCall',
    'Bank added: functionCall',
  ]);
});
