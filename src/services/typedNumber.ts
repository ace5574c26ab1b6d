// Finds the number in a pasted text. A wrong number would be stored and sent, so a text in which several numbers could
// be meant gives none.

/** The words before or after a number that say what it counts. */
interface UnitWords {
  before: RegExp;
  after: RegExp;
}

export const RUPEES: UnitWords = {
  before: /(?:₹|\b(?:rs|inr|rupees?))[\s.:]*$/i,
  after: /^\s*(?:\/-|₹|(?:rs|inr|rupees?)(?!\p{L}))/iu,
};
export const UNITS: UnitWords = { before: /\bunits?[\s:]*$/i, after: /^\s*units?(?!\p{L})/iu };
export const ANYTHING: UnitWords = { before: /%\s*$/, after: /^\s*%/ };

/** Words that multiply the number before them, each with the number of zeros that it adds. */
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

/** Removes blanks between groups of digits if the text contains only one number. */
const withoutBlankGroups = (text: string) =>
  text.replace(/^\D*(?:\d{1,2}(?: \d\d)* \d{3}|\d{1,3}(?: \d{3})+)(?:\.\d*)?[^\d\p{L}]*$/u, (whole) =>
    whole.replace(/(?<=\d) (?=\d)/g, ''),
  );

/** A cleared field may show a 0, which a paste leaves in front: "0Rs. 5,000". */
const EMPTIED = /^(?:₹\s*)?0(?=\p{L}.*\d|\s+\d)/su;

/** "5 000 150 shares" may begin with one number or with two. */
const isAmbiguous = (text: string) => /(?<![\d.,])\d{1,3}\s+\d{2,3}(?![\d\p{L}])/u.test(text);

/**
 * Reads one run of digits, given the text before and after it. Null for a part of a date or a code, and for an amount
 * in another currency.
 */
function readRun(run: string, before: string, behind: string, unit: UnitWords) {
  const [word, digits] = POWERS.find(([power]) => power.test(behind)) ?? [/^/, 0];
  const after = behind.replace(word, '');
  const isNamed = unit.before.test(before) || unit.after.test(after);
  const isPartOfWord = (/\p{L}$/u.test(before) && !isNamed) || (/^\p{L}/u.test(after) && !isNamed);
  const isForeign = /(?:[$€£¥]|\b(?:usd|eur))\s*$/i.test(before);
  // The point in "Rs.50" belongs to "Rs.", not to the number.
  const figures = run.replace(/^\./, /\p{L}\s*$/u.test(before) ? '' : '0.');
  const [, number] = /^([\d,]+(?:\.\d*)?)\.?$/.exec(figures) ?? [];
  if (!number || isPartOfWord || isForeign) return null;
  return { number: shift(number.replaceAll(',', ''), digits), isNamed };
}

/**
 * The number in a text, without grouping: "Rs. 5,000/-" gives 5000, "1.5 lakh" 150000, "₹ 50,000 under 80C" 50000. A
 * point at the end is kept, since decimals may follow. Surplus decimals are cut off. A minus sign is ignored, because
 * no field takes numbers below zero.
 */
export function readNumber(plainText: string, decimals: number, unit: UnitWords): string {
  const pasted = plainText.replace(/\p{Cf}/gu, '').replace(EMPTIED, '');
  // A digit typed in front of the rupee sign belongs to the number behind it.
  const text = withoutBlankGroups(pasted.replace(/(?<=\d)₹\s*(?=\d)/g, ''));
  if (isAmbiguous(text)) return '';
  // The first key of ".5" is the point.
  if (decimals > 0 && /^[₹\s]*\.$/.test(text)) return '0.';
  const read = [...text.matchAll(/\.?\d(?:[\d.,]*\d)?\.*/g)].flatMap(({ 0: run, index }) => {
    return readRun(run, text.slice(0, index), text.slice(index + run.length), unit) ?? [];
  });
  const named = read.filter(({ isNamed }) => isNamed);
  const [meant, ...others] = new Set((named.length ? named : read).map(({ number }) => number));
  if (meant === undefined || others.length) return '';
  const [whole = '', fraction] = meant.split('.');
  const kept = fraction === undefined || decimals === 0 ? '' : `.${fraction.slice(0, decimals)}`;
  return whole.replace(/^0+(?=\d)/, '') + kept;
}
