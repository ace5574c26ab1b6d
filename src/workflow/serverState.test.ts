import { expect, it } from 'vitest';
import { ServerState } from './serverState';
import { Tree } from './tree';

/** "rent:Asha" is a row with an amount and a name. */
const rows = (text: string) =>
  text.split(' ').flatMap((row) => {
    const [amount, name = null] = row.split(':');
    return amount ? [{ amount, name }] : [];
  });

it.each([
  ['a row was added on each page', '', 'mine', 'theirs', 'mine theirs'],
  ['rows were changed, and one was added', 'a b', 'a B', 'A b c', 'A B c'],
  ['an added row is stored, although its response got lost', 'a', 'a mine', 'a mine theirs', 'a mine theirs'],
  ['a row was removed here', 'a b', 'b', 'a b c', 'b c'],
  ['a row was removed here, another one changed elsewhere', 'a b c', 'a c', 'A b C', 'A C'],
  ['two fields of one row were changed', 'a:x b', 'a:X b', 'A:x b', 'A:X b'],
  ['another row is now in the place of the one that was changed here', 'a:x', 'a:X', 'b:y', 'a:X b:y'],
  ['a row was removed elsewhere', 'a b', 'a b mine', 'b', 'b mine'],
  ['a row was removed elsewhere, another one changed', 'a:x b:y', 'a:x b:y mine', 'A:x', 'A:x mine'],
  ['a row was removed here, and replaced elsewhere', 'a:x', '', 'b:y', 'b:y'],
  ['nothing was changed here', 'a b', 'a b', 'b', 'b'],
])('merges a list that was changed on two pages: %s', (_, read, held, newer, joined) => {
  const store = new Tree();
  store.set('list', rows(held));
  new ServerState({ list: rows(read) }).updatePage(store, { list: rows(newer) });
  expect(store.get('list')).toEqual(rows(joined));
});

it.each([
  ['a row was corrected since', '', 'mine', 'MINE', 'mine', 'MINE'],
  ['a row was removed again since', '', 'mine', '', 'mine theirs', 'theirs'],
  ['a row was changed back since', 'a', 'A', 'a', 'A', 'a'],
  ['one of two equal rows was removed', 'a a', 'a', 'a', 'a', 'a'],
  ['the removal of a row was not stored', 'a b', 'a', 'a', 'a b c', 'a c'],
  ['a row was changed, but its removal was not stored', 'a b', 'a B, a', 'a', 'a B', 'a'],
])('merges a list after saves without a response: %s', (_, read, sent, held, newer, joined) => {
  const state = new ServerState({ sale: { buyers: rows(read) } });
  for (const each of sent.split(', ')) state.noteUnacknowledged('sale', { buyers: rows(each) });
  expect(state.snapshot().merged('sale.buyers', rows(held), rows(newer))).toEqual(rows(joined));
  const store = new Tree();
  store.set('sale.buyers', rows(held));
  state.updatePage(store, { sale: { buyers: rows(newer) } });
  expect(store.get('sale.buyers')).toEqual(rows(joined));
});

// A form with a sheet for each row gives its rows such keys.
const keyed = (text: string) => rows(text).map((row, at) => ({ ...row, $key: at }));

it.each([
  ['a row was removed elsewhere', 'a b', 'a b mine', 'b', 'b mine'],
  ['a row was removed here, another one changed elsewhere', 'a b', 'b', 'a B', 'B'],
])('merges rows that have keys of the page: %s', (_, read, held, newer, joined) => {
  const merged = new ServerState({ list: rows(read) }).merged('list', keyed(held), rows(newer));
  expect(merged).toMatchObject(rows(joined));
  expect(merged).toHaveLength(rows(joined).length);
});

it('keeps the row of another device if a blank row was saved in its place and is filled in now', () => {
  const state = new ServerState({ sale: { buyers: rows('a') } });
  state.noteStored('sale', { buyers: [...rows('a'), {}] });
  expect(state.merged('sale.buyers', rows('a mine'), rows('a theirs'))).toEqual(rows('a mine theirs'));
});

it('keeps what the user adds to a row that is already saved', () => {
  const state = new ServerState({ sale: { buyers: [] } });
  state.noteStored('sale', { buyers: [{ name: 'Asha' }] });
  const held = [{ name: 'Asha', amount: '5' }];
  const store = new Tree();
  store.set('sale.buyers', held);
  for (const newer of [[{ name: 'Asha', amount: null }], []]) {
    expect(state.merged('sale.buyers', held, newer)).toEqual(held);
    state.updatePage(store, { sale: { buyers: newer } });
    expect(store.get('sale.buyers')).toEqual(held);
  }
});

it.each([
  ['a row was added on each page', 'a', 'a mine', 'a theirs', false],
  ['the same row was changed', 'a b', 'A b', 'B b', true],
])('tells whether a merged list conflicts with what was changed elsewhere: %s', (_, read, held, newer, isConflict) => {
  const state = new ServerState({ list: rows(read) });
  const merged = state.merged('list', rows(held), rows(newer));
  expect(state.hasConflict('list', merged, rows(newer))).toBe(isConflict);
});
