import { refusal } from '../domain';

/** All groups must match. A group matches if one of its texts does. A single text is a group by itself. */
export type Filters = readonly (string | readonly string[])[];

type Test = (values: unknown[]) => boolean;

/** All values at a path such as "a.b", including those in lists. */
export function valuesAt(record: unknown, path: string): unknown[] {
  return path.split('.').reduce<unknown[]>(
    (found, name) =>
      found.flatMap((value) => {
        if (value === null || typeof value !== 'object' || !Object.hasOwn(value, name)) return [];
        return (value as Record<string, unknown>)[name] ?? [];
      }),
    [record],
  );
}

function readFacet(text: string): { path: string; test: Test } | null {
  const colon = text.indexOf(':');
  if (colon < 1) throw refusal(`"${text}" is no filter: write an attribute, a colon and a value.`, 'BAD_FILTER');
  const wanted = text.slice(colon + 1).trim();
  if (wanted === '') return null;
  const excluded = wanted.startsWith('-');
  const value = (excluded ? wanted.slice(1) : wanted).toLowerCase();
  const has: Test = (values) => values.some((known) => String(known).toLowerCase() === value);
  return { path: text.slice(0, colon), test: excluded ? (values) => !has(values) : has };
}

const COMPARISONS: Record<string, (known: number, limit: number) => boolean> = {
  '>=': (known, limit) => known >= limit,
  '<=': (known, limit) => known <= limit,
  '>': (known, limit) => known > limit,
  '<': (known, limit) => known < limit,
  '=': (known, limit) => known === limit,
};

function readComparison(text: string): { path: string; test: Test } {
  const [, path, sign, limit] = /^\s*([\w.]+)\s*(>=|<=|>|<|=)\s*(-?\d+(?:\.\d+)?)\s*$/.exec(text) ?? [];
  const holds = sign && COMPARISONS[sign];
  if (!path || !holds)
    throw refusal(`"${text}" is no comparison: write an attribute, >= or <=, a number.`, 'BAD_FILTER');
  return { path, test: (values) => values.some((known) => typeof known === 'number' && holds(known, Number(limit))) };
}

/**
 * Reads filters and returns the test for a record. A facet without a value is ignored, since lists of fund types send
 * one for types without a category.
 */
export function readFilters(facets: Filters = [], comparisons: Filters = []): (record: unknown) => boolean {
  const group = <T>(texts: string | readonly string[], read: (text: string) => T | null) =>
    (typeof texts === 'string' ? [texts] : texts).flatMap((text) => read(text) ?? []);
  const groups = [
    ...facets.map((texts) => group(texts, readFacet)),
    ...comparisons.map((texts) => group(texts, readComparison)),
  ].filter((tests) => tests.length > 0);
  return (record) => groups.every((tests) => tests.some(({ path, test }) => test(valuesAt(record, path))));
}
