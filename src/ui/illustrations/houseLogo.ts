import letters from './letters.json';

export const GROUNDS = ['#145427', '#82417D', '#855414', '#1F2862', '#B25023', '#3E3A34', '#1A7F9F'];
export const SHAPES = [
  '<circle cx="33" cy="33" r="17"/>',
  '<path d="M0 40 40 8V40Z"/>',
  '<path d="M0 0H24A24 24 0 0 1 0 24Z"/>',
  '<path d="M0 40V30H10V20H20V10H30V0H40V40Z"/>',
  '<path d="M0 25C8 17 15 18 21 24S34 31 40 22V40H0Z"/>',
  '<path d="M5 40V20a15 15 0 0 1 30 0V40Z"/>',
  '<path d="M0 15 15 0H31L0 31Z"/>',
];

/**
 * The names of a fund house and of its funds start with the same word: "Kotak Small Cap Fund" gets the same logo as
 * "Kotak Mahindra Mutual Fund".
 */
const firstWord = (name: string) => /[a-z0-9]+/i.exec(name)?.[0].toUpperCase() ?? '';

/**
 * Replaces the missing logo of a fund house or a bank: its first letter on a pale shape, 40 by 40. The name decides
 * colour and shape, so a house looks the same everywhere.
 */
export function houseLogo(name: string): string {
  const word = firstWord(name);
  let sum = 7;
  for (const letter of word) sum = (sum * 31 + letter.charCodeAt(0)) % 9973;
  const ground = GROUNDS[sum % GROUNDS.length];
  const shape = SHAPES[Math.floor(sum / GROUNDS.length) % SHAPES.length];
  const letter = letters[word.charAt(0) as keyof typeof letters] ?? '';
  return `<svg xmlns="http://www.w3.org/2000/svg" width="40" height="40" viewBox="0 0 40 40"><path d="M0 0H40V40H0Z" fill="${ground}"/><g fill="#fff" fill-opacity=".17">${shape}</g><path d="${letter}" fill="#fff"/></svg>`;
}
