import fc from 'fast-check';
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
  ['rows were changed, and one was added', 'a:x b:y', 'a:x B:y', 'A:x b:y c', 'A:x B:y c'],
  ['an added row is stored, although its response got lost', 'a', 'a mine', 'a mine theirs', 'a mine theirs'],
  ['a row was removed here', 'a b', 'b', 'a b c', 'b c'],
  ['a row was removed here, another one changed elsewhere', 'a b c', 'a c', 'A b C', 'A C'],
  ['two fields of one row were changed', 'a:x b', 'a:X b', 'A:x b', 'A:X b'],
  ['another row is now in the place of the one that was changed here', 'a:x', 'a:X', 'b:y', 'a:X b:y'],
  ['a row was removed elsewhere', 'a b', 'a b mine', 'b', 'b mine'],
  ['a row was removed elsewhere, another one changed', 'a:x b:y', 'a:x b:y mine', 'A:x', 'A:x mine'],
  ['a row was removed here, and replaced elsewhere', 'a:x', '', 'b:y', 'b:y'],
  ['nothing was changed here', 'a b', 'a b', 'b', 'b'],
  ['the server has stored 5.50 as 5.5, and a name was added here', '5.50', '5.50:x', '5.5', '5.5:x'],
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
  ['the server has stored 5.50 as 5.5', '', '5.50', '5.50 mine', '5.5', '5.5 mine'],
])('merges a list after a save without a response: %s', (_, read, sent, held, newer, joined) => {
  const state = new ServerState({ sale: { buyers: rows(read) } });
  state.noteUnacknowledged('sale', { buyers: rows(sent) });
  expect(state.snapshot().merged('sale.buyers', rows(held), rows(newer))).toEqual(rows(joined));
  const store = new Tree();
  store.set('sale.buyers', rows(held));
  state.updatePage(store, { sale: { buyers: rows(newer) } });
  expect(store.get('sale.buyers')).toEqual(rows(joined));
});

it('does not bring back a row that was removed elsewhere, once a later save got its response', () => {
  const state = new ServerState({ sale: { buyers: [] } });
  state.noteUnacknowledged('sale', { buyers: rows('mine') });
  state.noteStored('sale', { buyers: rows('MINE b') });
  expect(state.merged('sale.buyers', rows('MINE b'), rows('b'))).toEqual(rows('b'));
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
  ['the same row was changed', 'a:x b', 'A:x b', 'B:x b', true],
])('tells whether a merged list conflicts with what was changed elsewhere: %s', (_, read, held, newer, isConflict) => {
  const state = new ServerState({ list: rows(read) });
  const merged = state.merged('list', rows(held), rows(newer));
  expect(state.hasConflict('list', merged, rows(newer))).toBe(isConflict);
});

type Rows = { name: string; amount: string }[];

const steps = fc.array(
  fc.record({
    does: fc.constantFrom('add', 'change', 'remove', 'save', 'read'),
    at: fc.nat(3),
    name: fc.constantFrom<string>('Asha', 'Ravi', ''),
    amount: fc.constantFrom<string>('1', '2', ''),
    lost: fc.constantFrom('nothing', 'request', 'response'),
    isElsewhere: fc.boolean(),
  }),
  { maxLength: 12 },
);
type Step = typeof steps extends fc.Arbitrary<(infer One)[]> ? One : never;

const changed = (rows: Rows, { does, at, name, amount }: Step): Rows => {
  if (does === 'add') return [...rows, { name, amount }];
  if (does === 'change') return rows.map((row, place) => (place === at ? { ...row, amount } : row));
  return does === 'remove' ? rows.filter((_, place) => place !== at) : rows;
};

/** A page with a list, and its server, which loses requests and responses. */
class ListPage {
  server: Rows = [];
  private readonly store = new Tree();
  private state = new ServerState({ sale: { buyers: [] } });

  get held(): Rows {
    return (this.store.get('sale.buyers') ?? []) as Rows;
  }

  play(step: Step): void {
    this.store.set('sale.buyers', changed(this.held, step));
    if (step.does === 'save') this.save(step.lost);
    if (step.does === 'read') {
      const answer = { sale: { buyers: this.server } };
      this.state.updatePage(this.store, answer);
      this.state = this.state.withAnswer(answer);
    }
  }

  save(lost: Step['lost'] = 'nothing'): void {
    const buyers = this.state.merged('sale.buyers', this.held, this.server) as Rows;
    this.store.set('sale.buyers', buyers);
    this.state.noteStored('sale', { buyers: this.server });
    if (lost !== 'request') this.server = buyers.filter(({ name, amount }) => name || amount);
    if (lost === 'nothing') this.state.noteStored('sale', { buyers });
    else this.state.noteUnacknowledged('sale', { buyers });
  }
}

it('stores a list as the user has left it, whatever gets lost on the way', () => {
  const isKept = fc.property(steps, (all) => {
    const page = new ListPage();
    for (const step of all) page.play(step);
    page.save();
    expect(page.server).toEqual(all.reduce(changed, []).filter(({ name, amount }) => name || amount));
  });
  fc.assert(isKept, { seed: 1, numRuns: 3000 });
});

it('neither loses nor doubles a row while a second device changes the list', () => {
  const isKept = fc.property(steps, (all) => {
    const page = new ListPage();
    const added: string[] = [];
    const removed: unknown[] = [];
    for (const [number, step] of all.entries()) {
      // Each value is unique, since rows with half of their values in common can't be told apart.
      const [name, amount] = [`${step.name} ${number}`, `${step.amount} ${number}`];
      if (step.does === 'add') added.push(name);
      if (step.does === 'remove') removed.push((step.isElsewhere ? page.server : page.held)[step.at]?.name);
      if (step.isElsewhere) page.server = changed(page.server, { ...step, name, amount });
      else page.play({ ...step, name, amount });
    }
    page.save();
    const names = page.server.map(({ name }) => name);
    expect(names).toEqual([...new Set(names)]);
    expect(names).toEqual(expect.arrayContaining(added.filter((name) => !removed.includes(name))));
  });
  fc.assert(isKept, { seed: 1, numRuns: 3000 });
});
