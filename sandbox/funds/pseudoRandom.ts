/**
 * A number from 0 up to 1 that looks random, but is always the same for the same two whole numbers. Data made from it
 * need not be stored.
 */
export function pseudoRandom(seed: number, step: number): number {
  let mixed = Math.imul(seed + 0x9e3779b9, 0x85ebca6b) ^ Math.imul(step + 0x7f4a7c15, 0xc2b2ae35);
  mixed = Math.imul(mixed ^ (mixed >>> 16), 0x7feb352d);
  mixed = Math.imul(mixed ^ (mixed >>> 15), 0x846ca68b);
  return ((mixed ^ (mixed >>> 16)) >>> 0) / 2 ** 32;
}

/** A pseudo-random number from about -2.4 to 2.4, mostly near 0, with a standard deviation of 1. */
export function pseudoNormal(seed: number, step: number): number {
  const sum = pseudoRandom(seed, step * 2) + pseudoRandom(seed, step * 2 + 1);
  return (sum - 1) * Math.sqrt(6);
}

export function pick<T>(from: readonly T[], seed: number, step = 0): T {
  return from[Math.floor(pseudoRandom(seed, step) * from.length)] as T;
}
