import type { World } from './world';

/** The JSON input of a control command. The functions below read a value, or throw an error that names the problem. */
export type Input = Record<string, unknown>;
export type Command = (world: World, input: Input) => unknown;

export function text(input: Input, name: string): string {
  const value = input[name];
  if (typeof value !== 'string' || value === '') throw new Error(`"${name}" is missing: give a text.`);
  return value;
}

export function oneOf<const T extends string>(input: Input, name: string, allowed: readonly T[]): T {
  const value = text(input, name);
  if (!allowed.includes(value as T)) throw new Error(`"${name}" can't be "${value}". Known: ${allowed.join(', ')}.`);
  return value as T;
}

export function record(input: Input, name: string): Input {
  const value = input[name] ?? {};
  if (typeof value !== 'object' || Array.isArray(value)) throw new Error(`"${name}" must be a record.`);
  return value as Input;
}

export function wholeNumber(input: Input, name: string, byDefault: number): number {
  const value = Number(input[name] ?? byDefault);
  if (!Number.isInteger(value) || value < 0) throw new Error(`"${name}" must be a whole number, not "${input[name]}".`);
  return value;
}

export function onlyKnown(input: Input, known: readonly string[], what: string): void {
  const unknown = Object.keys(input).find((name) => !known.includes(name));
  if (unknown) throw new Error(`${what} has no "${unknown}". Known: ${known.join(', ')}.`);
}
