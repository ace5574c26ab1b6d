import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { toast } from '.';

let closed: string[];

const tell = (text: string, about?: string) =>
  toast.show({ text, about, onClose: (reason) => closed.push(`${text}: ${reason}`) });
const read = () => toast.current()?.text;

beforeEach(() => {
  vi.useFakeTimers();
  closed = [];
});
afterEach(() => {
  toast.dismissAll();
  vi.useRealTimers();
});

it('shows each of several toasts long enough to be read, and the last one for its full time', () => {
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

it('keeps a toast for a user who is in another app, unless they had read it before', () => {
  tell('SIP paused');
  vi.advanceTimersByTime(500);
  toast.setAway(true);
  tell('Bank added');
  vi.advanceTimersByTime(60_000);
  toast.setAway(false);
  vi.advanceTimersByTime(1900);
  expect(read()).toBe('SIP paused');
  vi.advanceTimersByTime(2100);
  expect(read()).toBe('Bank added');
  vi.advanceTimersByTime(1000);
  toast.setAway(true);
  vi.advanceTimersByTime(4000);
  expect(read()).toBeUndefined();
  toast.setAway(false);
});

it('does not show an expired toast to a user who comes back', () => {
  const begun = (text: string) => toast.show({ text, validFor: 60_000 });
  begun('The import has begun');
  begun('The upload has begun');
  tell('Bank added');
  toast.setAway(true);
  vi.advanceTimersByTime(50_000);
  toast.setAway(false);
  expect(read()).toBe('The import has begun');
  toast.setAway(true);
  vi.advanceTimersByTime(11_000);
  toast.setAway(false);
  expect(read()).toBe('Bank added');
});

it('ends with the last state, however often the user changes it', () => {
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

it('goes on to the next when the user closes one, and never shows one that was dismissed', () => {
  tell('SIP paused');
  tell('Wrong code', 'code');
  tell('Bank added');
  toast.dismiss('code');
  toast.close('user');
  expect(read()).toBe('Bank added');
  tell('Order placed');
  toast.dismissAll();
  expect(read()).toBeUndefined();
  expect(closed).toEqual([
    'Wrong code: functionCall',
    'SIP paused: user',
    'Order placed: functionCall',
    'Bank added: functionCall',
  ]);
});

it('replaces and dismisses a toast by what it is about: the same words about another record stay', () => {
  tell('Rose: not saved', 'Rose');
  tell('Iris: not saved', 'Iris');
  tell('Iris: no connection', 'Iris');
  expect(toast.holds('Iris')).toBe(true);
  toast.dismiss('Iris');
  expect([read(), toast.holds('Iris'), closed]).toEqual([
    'Rose: not saved',
    false,
    ['Iris: not saved: functionCall', 'Iris: no connection: functionCall'],
  ]);
  tell('Rose: no connection', 'Rose');
  expect(read()).toBe('Rose: no connection');
  // A toast that is about nothing stays whatever is dismissed.
  tell('Bank added');
  toast.dismiss(undefined);
  toast.dismiss('Rose');
  expect(read()).toBe('Bank added');
});

it('shows an error toast long enough to be read, though another request succeeds at the same moment', () => {
  toast.setDefaultAbout('Rose');
  tell('Rose: not saved');
  tell('Iris: saved');
  expect(read()).toBe('Rose: not saved');
  vi.advanceTimersByTime(2000);
  expect(read()).toBe('Iris: saved');
});
