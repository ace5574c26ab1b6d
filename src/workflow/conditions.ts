import type { Condition, Operand } from './types';

/** Returns the value of an operand: the stored one if it is a key, otherwise the operand itself. */
export type ReadOperand = (operand: Operand) => unknown;

const asNumber = (value: unknown) =>
  value === null || value === undefined || value === '' ? Number.NaN : Number(value);

/** "01/08/2022" as 20220801, for comparing. NaN if it is not a date. */
function asDay(value: unknown): number {
  const parts = /^(\d{1,2})\/(\d{1,2})\/(\d{4})$/.exec(String(value));
  return parts ? Number(parts[3]) * 10_000 + Number(parts[2]) * 100 + Number(parts[1]) : Number.NaN;
}

/** Whether a condition is true. */
export function evaluate(condition: Condition, read: ReadOperand): boolean {
  switch (condition.condition) {
    case 'And':
      return evaluate(condition.left, read) && evaluate(condition.right, read);
    case 'Or':
      return evaluate(condition.left, read) || evaluate(condition.right, read);
  }
  const left = read(condition.left) ?? null;
  const right = read(condition.right) ?? null;
  switch (condition.condition) {
    case 'Equal':
      return left === right;
    case 'NotEqual':
      return left !== right;
    case 'Greater':
      return asNumber(left) > asNumber(right);
    case 'Lesser':
      return asNumber(left) < asNumber(right);
    case 'DateGreaterThanOrEqual':
      return asDay(left) >= asDay(right);
    case 'DateLessThan':
      return asDay(left) < asDay(right);
    default:
      throw new Error(`Unknown condition "${(condition as { condition: string }).condition}"`);
  }
}
