import type { InMemoryCache } from '@apollo/client';
import { DOING_QUERIES } from './rootFields';

/** The cache never changes an object in place: one that is still there keeps its text, and only news are written out. */
const texts = new WeakMap<object, string>();

function textOf(value: unknown): string | undefined {
  if (typeof value !== 'object' || value === null) return JSON.stringify(value);
  const text = texts.get(value) ?? JSON.stringify(value);
  texts.set(value, text);
  return text;
}

const membersOf = (entries: [name: string, value: unknown][]) =>
  entries.flatMap(([name, value]) => {
    const text = textOf(value);
    return text === undefined ? [] : `${JSON.stringify(name)}:${text}`;
  });

/** All but what the last mutations and the queries about codes were sent with: passwords, codes, tokens. */
export function snapshotOf(cache: InMemoryCache): string {
  const { ROOT_MUTATION: _mutations, ROOT_QUERY: answers = {}, ...records } = cache.extract();
  const kept = Object.entries(answers).filter(([field]) => !DOING_QUERIES.has(field.replace(/\W.*/s, '')));
  return `{${[...membersOf(Object.entries(records)), `"ROOT_QUERY":{${membersOf(kept)}}`]}}`;
}
