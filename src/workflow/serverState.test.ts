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
  ['a row on each page', '', 'mine', 'theirs', 'mine theirs'],
  ['rows that were there before', 'a b', 'a B', 'A b c', 'A B c'],
  ['an own row whose answer got lost', 'a', 'a mine', 'a mine theirs', 'a mine theirs'],
  ['a row taken out here', 'a b', 'b', 'a b c', 'b c'],
  ['a row taken out here, another one changed elsewhere', 'a b c', 'a c', 'A b C', 'A C'],
  ['two fields of one row', 'a:x b', 'a:X b', 'A:x b', 'A:X b'],
  ['another row in the place of the one changed here', 'a:x', 'a:X', 'b:y', 'a:X'],
  ['a row taken out elsewhere', 'a b', 'a b mine', 'b', 'b mine'],
  ['nothing changed here', 'a b', 'a b', 'b', 'b'],
])('a list that was changed on two pages: %s', (_, read, held, newer, joined) => {
  const store = new Tree();
  store.set('list', rows(held));
  new ServerState({ list: rows(read) }).updatePage(store, { list: rows(newer) });
  expect(store.get('list')).toEqual(rows(joined));
});

it.each([
  ['a row that was corrected since', '', 'mine', 'MINE', 'mine', 'MINE'],
  ['a row that was taken back since', '', 'mine', '', 'mine theirs', 'theirs'],
  ['a row that is again as it was before', 'a', 'A', 'a', 'A', 'a'],
  ['a row that was taken out, which has not arrived', 'a b', 'a', 'a', 'a b c', 'a c'],
])('a list that was sent without an answer: %s', (_, read, sent, held, newer, joined) => {
  const known = new ServerState({ sale: { buyers: rows(read) } });
  known.noteUnacknowledged('sale', { buyers: rows(sent) });
  expect(known.snapshot().merged('sale.buyers', rows(held), rows(newer))).toEqual(rows(joined));
});
