// Reads what users type and paste. Each field says what kind of text it holds (`Holds`), and only the reader of that
// kind interprets its text. If it is unclear what the user means, the result is empty and the field shows an error; the
// result is never another number than the user meant.

import { ANYTHING, RUPEES, readNumber, UNITS } from './typedNumber';

/** Converts the digits of all scripts to 0-9, and full-width characters to normal ones. */
const plain = (text: string) =>
  text
    .normalize('NFKC')
    .replace(/[٠-٩۰-۹]/g, (digit) => String(digit.charCodeAt(0) & 15))
    // From Devanagari to Malayalam the digits have the same place within each script's block.
    .replace(/[०-९০-৯੦-੯૦-૯୦-୯௦-௯౦-౯೦-೯൦-൯]/g, (digit) => String((digit.charCodeAt(0) & 15) - 6));

export const PHONE_LENGTH = 10;

/**
 * The ten digits of an Indian mobile number, without any prefix. An unfinished country code such as "+9" is kept, so
 * that the user can type on. A number with another country code than +91 gives nothing, since its digits must not pass
 * for an Indian number.
 */
export function mobileDigits(text: string): string {
  const international = plain(text).replace(/[^\d+]/g, '');
  if (/^\+\d{0,2}$/.test(international)) return international;
  if (/^\+(?!91)/.test(international)) return '';
  const digits = international.replace(/^\+91/, '').replace(/\D/g, '');
  // Too many digits for one number: accepted only with a prefix, or if the same number was pasted twice.
  if (digits.length > PHONE_LENGTH + 1) return /^(?:0{0,2}91)?(\d{10})(?:(?:0|91)?\1)?$/.exec(digits)?.[1] ?? '';
  // A country code that is typed without its "+" only shows with the twelfth digit, so the eleventh one is kept.
  if (/^91[6-9]\d{8}$/.test(digits)) return digits;
  return digits.replace(/^0(?=\d{10}$)/, '').slice(0, PHONE_LENGTH);
}

/** The digits of a text that contains one number. Its groups may be separated by any characters but letters. */
function readDigits(text: string): string {
  const numbers = plain(text)
    .split(/\p{L}+/u)
    .map((part) => part.replace(/\D/g, ''))
    .filter(Boolean);
  return numbers.length === 1 ? (numbers[0] as string) : '';
}

/** Labels that are copied together with an account number or a code: "A/c No. ", "IFSC: ". */
const LABELS = /^(?:\D*?\b(?:a\/?c|acc(?:oun)?t|folio|pan|tan|ifsc|isin|code|number|no)\b[\s.:#]+)+(?=\S)/i;

/** Cards and passbooks print long numbers in groups. */
const ungrouped = (text: string) =>
  plain(text)
    .replace(LABELS, '')
    .replace(/[\s\p{Pd}\p{Cf}]/gu, '');

/**
 * Every group of an account number contains a digit. If another word is among them, the text is no account number and
 * gives nothing.
 */
function readAccount(text: string): string {
  const groups = plain(text).replace(LABELS, '').trim().split(/\s+/);
  return groups.length === 1 || groups.every((group) => /\d/.test(group)) ? ungrouped(text) : '';
}

const withoutBlanks = (text: string) => plain(text).replace(/[\s\p{Cf}]/gu, '');

/** An address within any text: "Leela <leela@loft.example>", "mailto:", the end of a sentence. */
const ADDRESS = /[^\s\p{Cf}<>()[\]"“”,;:]+@[^\s\p{Cf}<>()[\]"“”,;:]+/gu;

/**
 * The address in a text. Several addresses give nothing, since it is unclear which one is meant; so do two that were
 * pasted together, since it is unclear where the first one ends.
 */
function readAddress(text: string): string {
  const whole = plain(text);
  const found = whole.match(ADDRESS) ?? whole.replace(/\s*@\s*/g, '@').match(ADDRESS);
  if (!found) return withoutBlanks(text);
  // A single word may still be unfinished, as "leela@loft.", so its end is kept.
  const isSentence = /\s/.test(whole.trim());
  const addresses = new Set(found.map((each) => (isSentence ? each.replace(/^['‘]+|['’.!?]+$/g, '') : each)));
  const [only = ''] = addresses;
  return addresses.size === 1 && only.split('@').length === 2 ? only : '';
}

/** No country has longer numbers. */
const LONGEST_PHONE = 15;

/** The number in a text, with the "+" of a country code. A "+" after digits begins a second number: unclear. */
function readAnyPhone(text: string): string {
  const digits = readDigits(text);
  if (digits.length > LONGEST_PHONE || /\d[^+]*\+/.test(plain(text))) return '';
  return plain(text).includes('+') ? `+${digits}` : digits;
}

/** Removes the invisible characters of texts from chats and address books, and normalizes special blanks. */
const readWords = (text: string) =>
  text
    .replace(/[\u200B\u200E\u200F\u202A-\u202E\u2060-\u2069\uFEFF]/g, '')
    .replace(/[\u00A0\u2000-\u200A\u202F\u3000]/g, ' ')
    .replace(/^\s+/, '');

const MONTHS = ['jan', 'feb', 'mar', 'apr', 'may', 'jun', 'jul', 'aug', 'sep', 'oct', 'nov', 'dec'];

/**
 * Separates the numbers of a date by dashes, also while it is incomplete. Eight digits get their dashes, too, since the
 * numeric keyboard has none.
 */
export const withDashes = (text: string) =>
  readWords(plain(text))
    .trim()
    .replace(/[/.]/g, '-')
    .replace(/^(\d\d)-?(\d\d)-?(\d{4})$/, '$1-$2-$3');

/** A complete date in any common format becomes "14-03-2023". In any other text only the separators change. */
function readDate(text: string): string {
  const trimmed = readWords(plain(text)).trim();
  const [, year, ...monthAndDay] = /^(\d{4})[-/.](\d{1,2})[-/.](\d{1,2})(?:T.*)?$/.exec(trimmed) ?? [];
  const [, ...parts] = /^(\d{1,2})[-/.\s]+(\d{1,2}|[a-z]{3,9})[-/.,\s]+(\d{4})$/i.exec(trimmed) ?? [];
  const [day = '', month = '', ofYear] = year ? [monthAndDay[1], monthAndDay[0], year] : parts;
  const named = MONTHS.indexOf(month.slice(0, 3).toLowerCase()) + 1;
  if (!ofYear || !(named || Number(month))) return withDashes(text);
  return [day.padStart(2, '0'), String(named || month).padStart(2, '0'), ofYear].join('-');
}

/** The kinds of text that a field can hold, each with the function that reads it. */
export const READERS = {
  /** Any words. */
  text: readWords,
  /** The name of a person or a place, with single blanks. */
  name: (text: string) => readWords(text).replace(/\s+/g, ' '),
  /** A password: every character counts. */
  exact: (text: string) => text,
  /** The password of a document, often copied from a mail: blanks at its ends do not belong to it. */
  filePassword: (text: string) => text.replace(/^[\s\p{Cf}]+|[\s\p{Cf}]+$/gu, ''),
  rupees: (text: string) => readNumber(plain(text), 0, RUPEES),
  rupeesAndPaise: (text: string) => readNumber(plain(text), 2, RUPEES),
  units: (text: string) => readNumber(plain(text), 3, UNITS),
  number: (text: string) => readNumber(plain(text), Number.POSITIVE_INFINITY, ANYTHING),
  /** Digits that are no amount: a PIN code, an Aadhaar number. */
  digits: readDigits,
  phone: mobileDigits,
  /** A phone number of any country, as it is dialled. */
  anyPhone: readAnyPhone,
  /** An account or folio: mostly digits. */
  account: readAccount,
  /** PAN, IFSC, ISIN and their like: letters and digits, in capitals. */
  code: (text: string) => ungrouped(text).toUpperCase(),
  /** A coupon, which may have dashes. */
  coupon: (text: string) => withoutBlanks(text).toUpperCase(),
  /** A mail address or a UPI id. */
  address: readAddress,
  date: readDate,
} satisfies Record<string, (text: string) => string>;

export type Holds = keyof typeof READERS;

/**
 * Applies the limit of a field. Text typed into a full field is dropped, and not the characters at its end. A second
 * paste of the same text is dropped, too.
 */
function withinLimit(limit: number, before: string, next: string): string {
  if (next.length <= limit) return next;
  if (next === before + before) return before;
  let same = 0;
  while (same < before.length && before[same] === next[same]) same++;
  const end = before.slice(same);
  return end.length <= limit && next.endsWith(end) ? next.slice(0, limit - end.length) + end : next.slice(0, limit);
}

const NUMBERS: readonly Holds[] = ['rupees', 'rupeesAndPaise', 'units', 'number'];
const FIGURES: readonly Holds[] = [...NUMBERS, 'digits'];
/** JavaScript can't represent longer numbers exactly, so another number would be stored and sent. */
const MOST_DIGITS = 15;

/** How many characters a key press or a paste has added, wherever they are; 0 if characters were only deleted. */
export function countAdded(before: string, typed: string): number {
  const shorter = Math.min(before.length, typed.length);
  let start = 0;
  while (start < shorter && before[start] === typed[start]) start++;
  let end = 0;
  while (end < shorter - start && before.at(-1 - end) === typed.at(-1 - end)) end++;
  return typed.length - start - end;
}

/** Whether a key press has added one character and replaced none. */
const isKeyPress = (before: string, typed: string) =>
  typed.length === before.length + 1 && countAdded(before, typed) === 1;

const decimalsOf = (number: string) => number.split('.')[1]?.length ?? 0;

/** The number after one more key press; unchanged if the key makes no valid number, or would push out a decimal. */
function addKey(read: (text: string) => string, previous: string, typed: string): string {
  const figures = plain(typed).replace(/[^\d.]/g, '');
  const next = read(figures);
  return next && decimalsOf(figures) <= decimalsOf(next) ? next : previous;
}

/**
 * The text of a field after a key press or a paste. The limit applies to the text as it was read, without the blanks
 * around it. `previous` is what was read from the text before.
 */
export function readTyped(
  holds: Holds,
  before: string,
  typed: string,
  limit = Number.POSITIVE_INFINITY,
  previous = READERS[holds](before),
): string {
  // More characters may follow a typed blank, so it is not removed yet.
  if (holds === 'filePassword' && countAdded(before, typed) <= 1) return withinLimit(limit, before, typed);
  // An address is incomplete while it is typed. Reading it as a whole could remove more than the key press has changed.
  if (holds === 'address' && countAdded(before, typed) <= 1) return withinLimit(limit, before, withoutBlanks(typed));
  const read = READERS[holds];
  // While the user corrects one digit, "14-1-2023" may become October: it is not padded to "14-01-2023" yet.
  const isCorrected = !typed.startsWith(before) && countAdded(before, typed) <= 1;
  if (holds === 'date' && isCorrected) return withinLimit(limit, before, withDashes(typed));
  // A key press adds to the existing text. A mistyped key, or pasted text that can't be read, leaves it unchanged.
  const isSlip =
    (isKeyPress(before, typed) && holds === 'phone' && /^[1-9]\d{9}$/.test(previous) && !read(typed)[PHONE_LENGTH]) ||
    ((isKeyPress(before, typed) || typed.startsWith(before)) && !read(typed));
  const isJoined = FIGURES.includes(holds) && isKeyPress(before, typed);
  const next = isJoined ? addKey(read, previous, typed) : isSlip ? previous : read(typed);
  const isTooLong = NUMBERS.includes(holds) && next.length > Math.max(MOST_DIGITS, previous.length);
  return isTooLong ? previous : withinLimit(limit, previous, next);
}

/** A text without surplus blanks, or a number without leading zeros. */
const normalized = (holds: Holds, text: string) =>
  FIGURES.includes(holds)
    ? text.replace(/[^\d.]/g, '').replace(/^0+(?=\d)/, '') || '0'
    : text.trim().replace(/\s+/g, ' ');

/** Whether two texts differ at most in surplus blanks or leading zeros. */
export const isSameNormalized = (holds: Holds, one: string, other: string): boolean =>
  normalized(holds, one) === normalized(holds, other);

/**
 * What a field shows while the user corrects its text, if that differs from the text as it was read; otherwise
 * undefined. A user who deletes the 5 of "5,000" and types a 6 wants 6,000, so the leading zeros stay until then. So
 * does the blank after a deleted first name, or the next name would run into the rest.
 */
export function shownMeanwhile(holds: Holds, before: string, typed: string): string | undefined {
  if (!before || !isSameNormalized(holds, typed, READERS[holds](typed))) return undefined;
  if (FIGURES.includes(holds)) {
    const isErased = !typed.startsWith(before) && countAdded(before, typed) <= 1;
    return isErased && /^[₹\s,]*0(?!\.)/.test(typed) ? typed.replace(/^([₹\s]*),/, '$1') : undefined;
  }
  const hasBlanks = holds === 'name' ? /^\s|\s\s/.test(typed) : holds === 'text' && /^\s/.test(typed);
  return hasBlanks ? typed : undefined;
}

/** Counts letters and digits, but not the characters between them. */
export const countLettersAndDigits = (text: string): number => text.match(/[\p{L}\p{N}]/gu)?.length ?? 0;

/** Counts the characters that stay when an amount, a date or an address is formatted. */
export const countLasting = (text: string): number => text.match(/[\p{L}\p{N}.@]/gu)?.length ?? 0;

/**
 * The cursor position that has `behind` lasting characters after it. Separators in front of it are skipped, so that the
 * cursor follows a lasting one.
 */
export function cursorBefore(text: string, behind: number): number {
  let at = text.length;
  while (at > 0 && countLasting(text.slice(at)) < behind) at--;
  while (at > 0 && countLasting(text.charAt(at - 1)) === 0) at--;
  return at;
}
