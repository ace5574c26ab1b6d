// The number that a pasted text means. A wrong one would be stored and sent: where several could be meant, there is none.

/** How a text names what it counts. */
interface Counted {
  before: RegExp;
  after: RegExp;
}

export const RUPEES: Counted = {
  before: /(?:₹|\b(?:rs|inr|rupees?))[\s.:]*$/i,
  after: /^\s*(?:\/-|₹|(?:rs|inr|rupees?)(?!\p{L}))/iu,
};
export const UNITS: Counted = { before: /\bunits?[\s:]*$/i, after: /^\s*units?(?!\p{L})/iu };
export const ANYTHING: Counted = { before: /%\s*$/, after: /^\s*%/ };

/** Words behind a number that stand for this many digits. */
const POWERS: [word: RegExp, digits: number][] = [
  [/^\s*hundred(?!\p{L})/iu, 2],
  [/^\s*(?:k|thousand)(?!\p{L})/iu, 3],
  [/^\s*(?:l|la(?:kh|c)s?)(?!\p{L})/iu, 5],
  [/^\s*million(?!\p{L})/iu, 6],
  [/^\s*(?:cr|crores?)(?!\p{L})/iu, 7],
];

/** "1.5" by 5 digits is "150000". */
function shift(number: string, digits: number): string {
  if (digits === 0) return number;
  const [whole = '', fraction = ''] = number.split('.');
  return `${whole}${fraction.slice(0, digits).padEnd(digits, '0')}.${fraction.slice(digits)}`.replace(/\.$/, '');
}

/** Blanks group the digits where a text holds nothing but the one number. */
const withoutBlankGroups = (text: string) =>
  text.replace(/^\D*(?:\d{1,2}(?: \d\d)* \d{3}|\d{1,3}(?: \d{3})+)(?:\.\d*)?[^\d\p{L}]*$/u, (whole) =>
    whole.replace(/(?<=\d) (?=\d)/g, ''),
  );

/** An emptied field may show a 0, and "Rs. 5,000" is pasted behind it. */
const EMPTIED = /^(?:₹\s*)?0(?=\p{L}.*\d|\s+\d)/su;

/** "5 000 150 shares" begins with one number, or with two. */
const isUnclear = (text: string) => /(?<![\d.,])\d{1,3}\s+\d{2,3}(?![\d\p{L}])/u.test(text);

/** Null for a part of a date or of a code, and for other money. */
function readRun(run: string, before: string, behind: string, counted: Counted) {
  const [word, digits] = POWERS.find(([power]) => power.test(behind)) ?? [/^/, 0];
  const after = behind.replace(word, '');
  const isNamed = counted.before.test(before) || counted.after.test(after);
  const isPartOfWord = (/\p{L}$/u.test(before) && !isNamed) || (/^\p{L}/u.test(after) && !isNamed);
  const isForeign = /(?:[$€£¥]|\b(?:usd|eur))\s*$/i.test(before);
  // The point of "Rs.50" belongs to the word.
  const figures = run.replace(/^\./, /\p{L}\s*$/u.test(before) ? '' : '0.');
  const [, number] = /^([\d,]+(?:\.\d*)?)\.?$/.exec(figures) ?? [];
  if (!number || isPartOfWord || isForeign) return null;
  return { number: shift(number.replaceAll(',', ''), digits), isNamed };
}

/**
 * Without grouping: "Rs. 5,000/-" is 5000, "1.5 lakh" 150000, "₹ 50,000 under 80C" 50000. A point at its end stays, since
 * decimals may follow. Surplus decimals are cut off. No field takes a number below zero.
 */
export function readNumber(plainText: string, decimals: number, counted: Counted): string {
  const pasted = plainText.replace(/\p{Cf}/gu, '').replace(EMPTIED, '');
  // A digit typed in front of the sign belongs to the number behind it.
  const text = withoutBlankGroups(pasted.replace(/(?<=\d)₹\s*(?=\d)/g, ''));
  if (isUnclear(text)) return '';
  // Whoever types ".5" begins with the point.
  if (decimals > 0 && /^[₹\s]*\.$/.test(text)) return '0.';
  const read = [...text.matchAll(/\.?\d(?:[\d.,]*\d)?\.*/g)].flatMap(({ 0: run, index }) => {
    return readRun(run, text.slice(0, index), text.slice(index + run.length), counted) ?? [];
  });
  const named = read.filter(({ isNamed }) => isNamed);
  const [meant, ...others] = new Set((named.length ? named : read).map(({ number }) => number));
  if (meant === undefined || others.length) return '';
  const [whole = '', fraction] = meant.split('.');
  const kept = fraction === undefined || decimals === 0 ? '' : `.${fraction.slice(0, decimals)}`;
  return whole.replace(/^0+(?=\d)/, '') + kept;
}
