// What people type and paste, and how the app understands it. A field says what it holds; nothing else reads its text.
// What is understood is what was meant, or nothing, and then the field says so: never another number.

import { ANYTHING, RUPEES, readNumber, UNITS } from './typedNumber';

/** Digits of any script and full-width signs as everybody else writes them. */
const plain = (text: string) =>
  text
    .normalize('NFKC')
    .replace(/[٠-٩۰-۹]/g, (digit) => String(digit.charCodeAt(0) & 15))
    // From Devanagari to Malayalam each script has its digits at the same place.
    .replace(/[०-९০-৯੦-੯૦-૯୦-୯௦-௯౦-౯೦-೯൦-൯]/g, (digit) => String((digit.charCodeAt(0) & 15) - 6));

export const PHONE_LENGTH = 10;

/**
 * The ten digits of an Indian mobile number, whatever stands before them. The beginning of a country's code stays while
 * nothing follows it: behind another one than "+91" no digit is taken for an Indian number's.
 */
export function mobileDigits(text: string): string {
  const international = plain(text).replace(/[^\d+]/g, '');
  if (/^\+\d{0,2}$/.test(international)) return international;
  if (/^\+(?!91)/.test(international)) return '';
  const digits = international.replace(/^\+91/, '').replace(/\D/g, '');
  // More than one number, unless it was pasted twice, or one of another country.
  if (digits.length > PHONE_LENGTH + 1) return /^(?:0{0,2}91)?(\d{10})(?:(?:0|91)?\1)?$/.exec(digits)?.[1] ?? '';
  return digits.replace(/^0(?=\d{10}$)/, '').slice(0, PHONE_LENGTH);
}

/** The only number of a text: its groups may be parted by signs, not by words. */
function readDigits(text: string): string {
  const numbers = plain(text)
    .split(/\p{L}+/u)
    .map((part) => part.replace(/\D/g, ''))
    .filter(Boolean);
  return numbers.length === 1 ? (numbers[0] as string) : '';
}

/** What is copied along with an account or a code: "A/c No. ", "IFSC: ". */
const LABELS = /^(?:\D*?\b(?:a\/?c|acc(?:oun)?t|folio|pan|tan|ifsc|isin|code|number|no)\b[\s.:#]+)+(?=\S)/i;

/** Cards and passbooks print long numbers in groups. */
const ungrouped = (text: string) =>
  plain(text)
    .replace(LABELS, '')
    .replace(/[\s\p{Pd}\p{Cf}]/gu, '');

/** An account has digits in each of its groups; whatever else stands there was not meant for the field. */
function readAccount(text: string): string {
  const groups = plain(text).replace(LABELS, '').trim().split(/\s+/);
  return groups.length === 1 || groups.every((group) => /\d/.test(group)) ? ungrouped(text) : '';
}

const withoutBlanks = (text: string) => plain(text).replace(/[\s\p{Cf}]/gu, '');

/** An address, whatever stands around it: "Leela <leela@loft.example>", "mailto:", the end of a sentence. */
const ADDRESS = /[^\s\p{Cf}<>()[\]"“”,;:]+@[^\s\p{Cf}<>()[\]"“”,;:]+/gu;

/** The only address of a text. Nobody can say which one of several is meant, nor where one ends that was pasted behind another. */
function readAddress(text: string): string {
  const whole = plain(text);
  const found = whole.match(ADDRESS) ?? whole.replace(/\s*@\s*/g, '@').match(ADDRESS);
  if (!found) return withoutBlanks(text);
  // What stands alone may not be finished: "leela@loft."
  const isSentence = /\s/.test(whole.trim());
  const addresses = new Set(found.map((each) => (isSentence ? each.replace(/^['‘]+|['’.!?]+$/g, '') : each)));
  const [only = ''] = addresses;
  return addresses.size === 1 && only.split('@').length === 2 ? only : '';
}

/** No country has longer numbers. */
const LONGEST_PHONE = 15;

/** The only number of a text with the "+" of its country. A "+" behind digits begins another one. */
function readAnyPhone(text: string): string {
  const digits = readDigits(text);
  if (digits.length > LONGEST_PHONE || /\d[^+]*\+/.test(plain(text))) return '';
  return plain(text).includes('+') ? `+${digits}` : digits;
}

/** Signs that only steer the direction of writing come along from chats and address books. */
const readWords = (text: string) =>
  text
    .replace(/[\u200B\u200E\u200F\u202A-\u202E\u2060-\u2069\uFEFF]/g, '')
    .replace(/[\u00A0\u2000-\u200A\u202F\u3000]/g, ' ')
    .replace(/^\s+/, '');

const MONTHS = ['jan', 'feb', 'mar', 'apr', 'may', 'jun', 'jul', 'aug', 'sep', 'oct', 'nov', 'dec'];

/** The signs between the numbers of a date, as far as it is typed. The keyboard for digits has none for a complete one. */
export const withDashes = (text: string) =>
  readWords(plain(text))
    .trim()
    .replace(/[/.]/g, '-')
    .replace(/^(\d\d)-?(\d\d)-?(\d{4})$/, '$1-$2-$3');

/** A whole date, however it is written, as "14-03-2023"; of any other text only the signs between the numbers change. */
function readDate(text: string): string {
  const bare = readWords(plain(text)).trim();
  const [, year, ...monthAndDay] = /^(\d{4})[-/.](\d{1,2})[-/.](\d{1,2})(?:T.*)?$/.exec(bare) ?? [];
  const [, ...parts] = /^(\d{1,2})[-/.\s]+(\d{1,2}|[a-z]{3,9})[-/.,\s]+(\d{4})$/i.exec(bare) ?? [];
  const [day = '', month = '', ofYear] = year ? [monthAndDay[1], monthAndDay[0], year] : parts;
  const named = MONTHS.indexOf(month.slice(0, 3).toLowerCase()) + 1;
  if (!ofYear || !(named || Number(month))) return withDashes(text);
  return [day.padStart(2, '0'), String(named || month).padStart(2, '0'), ofYear].join('-');
}

/** What a field may hold, and what its text becomes. */
export const READERS = {
  /** Words, as they stand. */
  text: readWords,
  /** Of a person or a place: one blank between two words. */
  name: (text: string) => readWords(text).replace(/\s+/g, ' '),
  /** Every sign counts: a password. */
  exact: (text: string) => text,
  /** Of a document, mostly copied from a mail: it may hold blanks, which at its ends only came along. */
  filePassword: (text: string) => text.replace(/^[\s\p{Cf}]+|[\s\p{Cf}]+$/gu, ''),
  rupees: (text: string) => readNumber(plain(text), 0, RUPEES),
  rupeesAndPaise: (text: string) => readNumber(plain(text), 2, RUPEES),
  units: (text: string) => readNumber(plain(text), 3, UNITS),
  number: (text: string) => readNumber(plain(text), Number.POSITIVE_INFINITY, ANYTHING),
  /** Digits that are no amount: a PIN code, an Aadhaar number. */
  digits: readDigits,
  phone: mobileDigits,
  /** Of any country, as it is dialled. */
  anyPhone: readAnyPhone,
  /** An account or folio: mostly digits. */
  account: readAccount,
  /** PAN, IFSC, ISIN and their like: letters and digits, in capitals. */
  code: (text: string) => ungrouped(text).toUpperCase(),
  /** A coupon, which may have dashes. */
  coupon: (text: string) => withoutBlanks(text).toUpperCase(),
  /** Of a mailbox or a UPI account. */
  address: readAddress,
  date: readDate,
} satisfies Record<string, (text: string) => string>;

export type Holds = keyof typeof READERS;

/** What is typed into a full field is dropped, and not what stood at its end; so is what is pasted there once more. */
function within(limit: number, before: string, next: string): string {
  if (next.length <= limit) return next;
  if (next === before + before) return before;
  let same = 0;
  while (same < before.length && before[same] === next[same]) same++;
  const end = before.slice(same);
  return end.length <= limit && next.endsWith(end) ? next.slice(0, limit - end.length) + end : next.slice(0, limit);
}

const NUMBERS: readonly Holds[] = ['rupees', 'rupeesAndPaise', 'units', 'number'];
const FIGURES: readonly Holds[] = [...NUMBERS, 'digits'];
/** A longer number would be kept, and sent, as another one. */
const MOST_EXACT = 15;

/** How many signs a key or a paste has put into a text, wherever they stand: none where some were only erased. */
export function countAdded(before: string, typed: string): number {
  const shorter = Math.min(before.length, typed.length);
  let start = 0;
  while (start < shorter && before[start] === typed[start]) start++;
  let end = 0;
  while (end < shorter - start && before.at(-1 - end) === typed.at(-1 - end)) end++;
  return typed.length - start - end;
}

/** Whether one key has added one sign and replaced none. */
const isKey = (before: string, typed: string) => typed.length === before.length + 1 && countAdded(before, typed) === 1;

const decimalsOf = (number: string) => number.split('.')[1]?.length ?? 0;

/** What a number is with one more key; as it was where the key has no place, or would push a digit out of it. */
function joinKey(read: (text: string) => string, known: string, typed: string): string {
  const figures = plain(typed).replace(/[^\d.]/g, '');
  const next = read(figures);
  return next && decimalsOf(figures) <= decimalsOf(next) ? next : known;
}

/** The text of a field after a key or a paste. Its limit counts what was understood, not the blanks around it. */
export function readTyped(holds: Holds, before: string, typed: string, limit = Number.POSITIVE_INFINITY): string {
  // A blank that is typed may have more behind it.
  if (holds === 'filePassword' && countAdded(before, typed) <= 1) return within(limit, before, typed);
  // Somebody who types an address has not finished it, and one key more or less takes nothing else away.
  if (holds === 'address' && countAdded(before, typed) <= 1) return within(limit, before, withoutBlanks(typed));
  const read = READERS[holds];
  // Whoever corrects one digit of a date has not finished: of "14-1-2023" nobody knows the month yet.
  const isCorrected = !typed.startsWith(before) && countAdded(before, typed) <= 1;
  if (holds === 'date' && isCorrected) return within(limit, before, withDashes(typed));
  const known = read(before);
  // A key joins what is there. A slip, and what can't be read behind it, take nothing of it away.
  const isSlip =
    (isKey(before, typed) && holds === 'phone' && /^[1-9]\d{9}$/.test(known)) ||
    ((isKey(before, typed) || typed.startsWith(before)) && !read(typed));
  const isJoined = FIGURES.includes(holds) && isKey(before, typed);
  const next = isJoined ? joinKey(read, known, typed) : isSlip ? known : read(typed);
  const isTooLong = NUMBERS.includes(holds) && next.length > Math.max(MOST_EXACT, known.length);
  return isTooLong ? known : within(limit, known, next);
}

/** A text without what fields tidy away at once: blanks too many, and noughts in front of a number. */
const bare = (holds: Holds, text: string) =>
  FIGURES.includes(holds)
    ? text.replace(/[^\d.]/g, '').replace(/^0+(?=\d)/, '') || '0'
    : text.trim().replace(/\s+/g, ' ');

/** Whether two texts differ in nothing else. */
export const isSameBare = (holds: Holds, one: string, other: string): boolean =>
  bare(holds, one) === bare(holds, other);

/**
 * What a field shows while somebody corrects its text, where that is not what was understood. Whoever erases the 5 of
 * "5,000" or the first of two names types another one next, and it would join what is left, had the noughts or the blank
 * gone by then.
 */
export function shownMeanwhile(holds: Holds, before: string, typed: string): string | undefined {
  if (!before || !isSameBare(holds, typed, READERS[holds](typed))) return undefined;
  if (FIGURES.includes(holds)) {
    const isErased = !typed.startsWith(before) && countAdded(before, typed) <= 1;
    return isErased && /^[₹\s,]*0(?!\.)/.test(typed) ? typed.replace(/^([₹\s]*),/, '$1') : undefined;
  }
  const hasBlanks = holds === 'name' ? /^\s|\s\s/.test(typed) : holds === 'text' && /^\s/.test(typed);
  return hasBlanks ? typed : undefined;
}

/** Letters and digits, not the signs between them. */
export const countSolid = (text: string): number => text.match(/[\p{L}\p{N}]/gu)?.length ?? 0;

/** Where to put the cursor so that as many letters and digits stand behind it; right after the one before it. */
export function placeBefore(text: string, behind: number): number {
  let at = text.length;
  while (at > 0 && countSolid(text.slice(at)) < behind) at--;
  while (at > 0 && countSolid(text.charAt(at - 1)) === 0) at--;
  return at;
}
