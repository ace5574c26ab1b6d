/** What may be debited by itself: the mandates, with the way to set one up. It reads its own data. */
export function MandatesTab() {
  return null;
}
