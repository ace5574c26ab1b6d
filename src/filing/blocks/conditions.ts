import { names } from '@/filing/names';
import type { Condition, ErrorDetails, Key, Operand } from '@/workflow/types';
import { nullConstant, trueConstant, zeroString } from './constants';

export const equal = (left: Operand, right: Operand): Condition => ({ condition: 'Equal', left, right });
export const notEqual = (left: Operand, right: Operand): Condition => ({ condition: 'NotEqual', left, right });

const join = (condition: 'And' | 'Or', parts: Condition[]): Condition => {
  const [first, ...rest] = parts;
  if (!first) throw new Error('A joined condition needs at least one part.');
  return rest.reduce<Condition>((left, right) => ({ condition, left, right }), first);
};

export const all = (...parts: Condition[]) => join('And', parts);
export const any = (...parts: Condition[]) => join('Or', parts);

/** The amount is zero or missing. */
export const isNone = (amount: Key) => any(equal(amount, zeroString.name), equal(amount, nullConstant.name));

const opposites = { And: 'Or', Or: 'And', Equal: 'NotEqual', NotEqual: 'Equal' } as const;

/** The opposite of a condition built with `equal`, `notEqual`, `all` and `any`. */
export function not(condition: Condition): Condition {
  switch (condition.condition) {
    case 'And':
    case 'Or':
      return { condition: opposites[condition.condition], left: not(condition.left), right: not(condition.right) };
    case 'Equal':
    case 'NotEqual':
      return { ...condition, condition: opposites[condition.condition] };
    default:
      throw new Error(`"${condition.condition}" has no opposite in the canvas language.`);
  }
}

export const isFieldValid = (node: Key, isEqual = true, value: string = trueConstant.name): Condition =>
  isEqual ? equal(node, value) : notEqual(node, value);

/** One test for each value: all of them must hold when `isEqual` differs from `flag`, else any. */
export const isFieldValidForValues = (
  node: Key,
  isEqual = true,
  values: string[] = [trueConstant.name],
  flag = false,
): Condition =>
  join(
    isEqual !== flag ? 'And' : 'Or',
    values.map((value) => isFieldValid(node, isEqual, value)),
  );

export const areFieldsValid = (
  nodes: Key[],
  valid = true,
  builder: (node: Key, isEqual: boolean) => Condition = isFieldValidForValues,
): Condition =>
  join(
    valid ? 'And' : 'Or',
    nodes.map((node) => builder(node, valid)),
  );

const WHICH_ITR = 'user.baseEntity.summary.whichItr';

/** Whether the return is of a kind that the app can file. */
export const isSupportedITR = (supported = true): Condition =>
  supported
    ? any(equal(WHICH_ITR, 'ITR1'), equal(WHICH_ITR, 'ITR2'))
    : all(notEqual(WHICH_ITR, 'ITR1'), notEqual(WHICH_ITR, 'ITR2'));

export function platformCheck({ android = false, ios = false }, key: Key = 'platformType'): Condition {
  const tests = [isFieldValid(key, android, 'android'), isFieldValid(key, ios, 'ios')];
  return join(android && ios ? 'Or' : 'And', tests);
}

/** Shows the validation message of a component, once the user has asked for a check of the whole return. */
export const validationError = (componentKeyInErrorData?: string): ErrorDetails => ({
  condition: equal(names.isStrongValidationsOn, trueConstant.name),
  errorKeyInStore: 'user.baseEntity.validation.validationResult',
  ...(componentKeyInErrorData ? { componentKeyInErrorData } : null),
});
