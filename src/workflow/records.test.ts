import { beforeEach, describe, expect, it, vi } from 'vitest';
import { AnsweredError, NotSent } from '@/api/failure';
import { noteChange, returnChanged } from './changes';
import { changedMeanwhile, goneRecord, notDeleted, unreachableSave, unsureDeletion } from './failures';
import { checkingDeletion, waitingDeletion } from './mutations';
import { waitingEntry } from './saveAction';
import { importData } from './saveBlockers';
import { everythingStored } from './saveReliably';
import { Stage, settle } from './testing/stage';
import { everything } from './testing/workflow';
import { Unreachable } from './transport';
import type { Canvas, TabComponent } from './types';

// The server finds the records of a list by their index, which changes when others are deleted. Each page must still
// save and delete its own record.

let stage: Stage;
const employers = () => stage.server.salaries.map(({ employer }) => employer);
const shown = () => stage.drawing.shown(stage.get('employer', 'Field'));
const tapRow = async (index: number) => {
  void stage.drawing.press(stage.get('list', 'View').components[index]!);
  await settle();
};
const hold = (name: string) => {
  let release = () => {};
  stage.server.disturbed.set(name, new Promise<void>((done) => (release = done)));
  return async () => {
    stage.server.disturbed.delete(name);
    release();
    await settle();
  };
};
/** Waits for as long as the server may still carry out a request after a gateway timeout. */
const waitForTimedOutSaves = async () => {
  await vi.advanceTimersByTimeAsync(60_000);
  await settle();
  vi.useRealTimers();
};
const askToDelete = async () => {
  await stage.press('delete');
  await stage.press('yes');
};

beforeEach(async () => {
  stage = new Stage(everything);
  stage.server.salaries = ['Lotus', 'Rose', 'Iris'].map((employer) => ({ employer }));
  await stage.open('Home');
});

it('saves the record that it was opened for, even if pages of other records were opened above it', async () => {
  await tapRow(1);
  await stage.open('Home');
  await tapRow(0);
  await stage.leave();
  await stage.leave();
  expect(shown()).toBe('Rose');
  await stage.type('employer', 'Rose & Co');
  await stage.press('save');
  expect(employers()).toEqual(['Lotus', 'Rose & Co', 'Iris']);
});

describe('a record that is changed on another page', () => {
  beforeEach(async () => {
    await tapRow(1);
    await stage.type('gross', '5');
    await stage.open('Home');
    await tapRow(1);
    await stage.type('employer', 'Rose & Co');
    await stage.press('save');
    await stage.leave();
  });
  const saved = { employer: 'Rose & Co', gross: '5' };

  it('is shown with its new values, and with the input on this page', async () => {
    await stage.runtime.bringUpToDate();
    await settle();
    expect(shown()).toBe('Rose & Co');
    await stage.press('save');
    expect(stage.server.salaries[1]).toMatchObject(saved);
  });

  it('keeps that change when this page is saved without having been updated', async () => {
    stage.server.disturbed.set('query', 'unreachable');
    await stage.runtime.bringUpToDate();
    stage.server.disturbed.delete('query');
    expect(shown()).toBe('Rose');
    await stage.press('save');
    expect(stage.server.salaries[1]).toMatchObject(saved);
  });
});

describe('a change after the user has left its page', () => {
  it('updates the list that the user sees', async () => {
    vi.useFakeTimers();
    await tapRow(1);
    await stage.type('employer', 'Rose & Co');
    const answer = hold('updateSalary');
    await stage.press('save');
    await stage.open('Home');
    // The wait for a save has a time limit.
    await vi.advanceTimersByTimeAsync(15_000);
    await settle();
    expect(stage.texts).toContain('Rose');
    await answer();
    vi.useRealTimers();
    await settle();
    expect(stage.texts).toContain('Rose & Co');
  });

  it('is announced on a list without sums only if the user comes back from one of its records', async () => {
    const canvas = (name: string, more?: Partial<Canvas>): Canvas => {
      return { componentType: 'Canvas', name, components: [], ...more };
    };
    const list = canvas('List', { context: { dataNodes: ['user.userName'] } });
    const canvases = [list, canvas('Record', { listedOn: 'List' }), canvas('Other')];
    stage = await new Stage({ name: 'lists', version: '1', canvases }).open();
    for (const above of ['Record', 'Other']) {
      stage.runtime.push(above);
      await settle();
      noteChange({}, Promise.resolve());
      const answer = hold('query');
      await stage.leave();
      expect(stage.runtime.display.getView().isBehind, above).toBe(above === 'Record');
      await answer();
      expect(stage.runtime.display.getView().isBehind).toBe(false);
    }
  });

  it('is awaited by the list only until it has failed', async () => {
    vi.useFakeTimers();
    await tapRow(1);
    await stage.type('employer', 'Rose & Co');
    let fail = (_: Error) => {};
    stage.server.disturbed.set('updateSalary', new Promise((_, refuse) => (fail = refuse)));
    await stage.press('save');
    await stage.leave();
    // The list is read before the answer.
    await vi.advanceTimersByTimeAsync(15_000);
    vi.useRealTimers();
    await settle();
    const { display } = stage.runtime;
    expect(display.getView().isBehind).toBe(true);
    fail(new AnsweredError('Refused'));
    await settle();
    expect([stage.toasts.length, display.getView().isBehind]).toEqual([1, false]);
  });

  it('shows the data of a document in the blank form that the user left to upload it', async () => {
    await stage.press('add-next');
    stage.runtime.exit('UPLOAD_FORM16', {}, false);
    await stage.runtime.bringUpToDate();
    stage.server.salaries.push({ employer: 'Read from a document' });
    returnChanged.notifyChanged();
    await settle();
    expect(shown()).toBe('Read from a document');
  });

  it('keeps the category that they have chosen there before', async () => {
    await stage.press('add-next');
    await stage.type('category', 'PSU');
    stage.runtime.exit('UPLOAD_FORM16', {}, false);
    stage.server.salaries.push({ employer: 'Read from a document', category: 'GOVERNMENT' });
    await stage.runtime.bringUpToDate();
    await stage.press('save');
    expect(stage.server.salaries.slice(3)).toMatchObject([{ employer: 'Read from a document', category: 'PSU' }]);
  });

  it('switches that form to an existing record if the document has changed that one', async () => {
    await stage.press('add-next');
    stage.runtime.exit('UPLOAD_FORM16', {}, false);
    Object.assign(stage.server.salaries[1]!, { gross: '1200000' });
    await stage.runtime.bringUpToDate();
    expect(shown()).toBe('Rose');
    await stage.type('employer', 'Rose & Co');
    await stage.press('save');
    expect(employers()).toEqual(['Lotus', 'Rose & Co', 'Iris']);
  });
});

describe('a link without a record', () => {
  it.each([
    ['shows the list if there are several records', ['Lotus', 'Rose'], 'Home', undefined],
    ['opens the only record', ['Lotus'], 'Form', 'Lotus'],
    ['opens an empty form if there is no record', [], 'Form', ''],
  ])('%s', async (_, held, canvas, employer) => {
    stage.server.salaries = held.map((name) => ({ employer: name }));
    await stage.open('Form');
    expect(stage.drawing.canvas.name).toBe(canvas);
    if (employer !== undefined) expect(shown()).toBe(employer);
  });

  it('does not open the record that its page was about before', async () => {
    await tapRow(1);
    await stage.runtime.open('Form');
    expect(stage.drawing.canvas.name).toBe('Home');
  });
});

describe('a deletion', () => {
  it('does not make a tap on an outdated list open another record', async () => {
    await tapRow(0);
    const answer = hold('deleteSalary');
    await askToDelete();
    await stage.leave();
    expect(stage.texts).toContain('Lotus');
    await tapRow(1);
    await answer();
    expect(shown()).toBe('Rose');
    await askToDelete();
    expect(employers()).toEqual(['Iris']);
  });

  it('updates the index of the record on a page below', async () => {
    await tapRow(2);
    await stage.type('gross', '5');
    await stage.open('Home');
    await tapRow(0);
    await askToDelete();
    await stage.leave();
    await stage.press('save');
    expect(stage.server.salaries).toMatchObject([{ employer: 'Rose' }, { employer: 'Iris', gross: '5' }]);
  });

  it('keeps other pages of the deleted record from saving', async () => {
    await tapRow(1);
    await stage.open('Home');
    await tapRow(1);
    await askToDelete();
    await stage.leave();
    await stage.press('save');
    expect(stage.toasts).toEqual([goneRecord]);
    expect(employers()).toEqual(['Lotus', 'Iris']);
    await stage.runtime.bringUpToDate();
    expect(stage.texts[0]).toMatch('This entry was deleted.');
  });

  it('is checked in the list after a lost response', async () => {
    await tapRow(0);
    stage.server.disturbed.set('deleteSalary', 'lose');
    await askToDelete();
    expect([employers(), stage.toasts, stage.drawing.canvas.name]).toEqual([
      ['Rose', 'Iris'],
      [checkingDeletion],
      'Home',
    ]);
    // The list without the record shows the outcome, so the toast is dismissed.
    expect(stage.dismissed).toEqual([checkingDeletion]);
  });

  it("is reported as failed once a lost request can't be carried out any more, and can be repeated", async () => {
    vi.useFakeTimers();
    await tapRow(1);
    stage.server.disturbed.set('deleteSalary', 'unreachable');
    await askToDelete();
    expect(stage.toasts).toEqual([checkingDeletion]);
    await waitForTimedOutSaves();
    expect([employers().length, stage.toasts.at(-1)]).toEqual([3, notDeleted]);
    expect(stage.get('confirm').isHidden).toBe(false);
    stage.server.disturbed.clear();
    // Another device deletes the first record, so that the others move up.
    stage.server.salaries.shift();
    await stage.press('yes');
    expect(employers()).toEqual(['Iris']);
  });

  it.each<['unreachable' | 'lose', string, () => unknown, string[], string[]]>([
    ['unreachable', 'another record is deleted', () => stage.server.salaries.pop(), ['Lotus', 'Rose'], [notDeleted]],
    [
      'lose',
      'another record is added',
      () => stage.server.salaries.push({ employer: 'Lily' }),
      ['Rose', 'Iris', 'Lily'],
      [],
    ],
  ])(
    'without a response (%s) is not confused with a change on another device: %s',
    async (way, _, elsewhere, left, told) => {
      vi.useFakeTimers();
      await tapRow(0);
      const { send } = stage.runtime.host;
      stage.runtime.host.send = (request) =>
        send(request).finally(() => void (request.query.includes('deleteSalary') && elsewhere()));
      stage.server.disturbed.set('deleteSalary', way);
      await askToDelete();
      await waitForTimedOutSaves();
      expect([employers(), stage.toasts]).toEqual([left, [checkingDeletion, ...told]]);
    },
  );

  it('is shown on the form if the user has closed the question before the response', async () => {
    await tapRow(0);
    const answer = hold('deleteSalary');
    await askToDelete();
    stage.drawing.setHidden(stage.get('confirm'), true);
    await answer();
    expect(stage.texts[0]).toMatch('This entry was deleted.');
  });

  it('with an unknown outcome deletes no second record when it is repeated', async () => {
    await tapRow(0);
    await stage.press('delete');
    const { send } = stage.runtime.host;
    stage.runtime.host.send = async (request) => {
      // The deletion is carried out, but its response and the list queries after it get lost.
      if (request.query.includes('deleteSalary')) stage.server.disturbed.set('all', 'unreachable');
      return send(request);
    };
    stage.server.disturbed.set('deleteSalary', 'lose');
    vi.useFakeTimers();
    await stage.press('yes');
    await waitForTimedOutSaves();
    expect(stage.toasts).toEqual([checkingDeletion, unsureDeletion]);
    stage.server.disturbed.clear();
    stage.runtime.host.send = send;
    await stage.press('yes');
    expect(employers()).toEqual(['Rose', 'Iris']);
    expect(stage.drawing.canvas.name).toBe('Home');
  });
});

describe('a deletion after a save that the server may still carry out', () => {
  beforeEach(async () => {
    vi.useFakeTimers();
    await tapRow(1);
    stage.server.disturbed.set('updateSalary', 'late');
    await stage.type('employer', 'Rosa');
    await stage.press('save');
    await tapRow(1);
    await askToDelete();
  });

  it("waits, so that the late save can't overwrite the next record", async () => {
    await stage.server.carryOutOverdue();
    await waitForTimedOutSaves();
    expect([employers(), stage.drawing.canvas.name]).toEqual([['Lotus', 'Iris'], 'Home']);
    expect(stage.toasts).toEqual([waitingDeletion]);
  });

  it('is carried out even if the user leaves, and does not delay saves of other records', async () => {
    await stage.leave();
    await stage.open('Home');
    await tapRow(2);
    await stage.type('employer', 'Iris & Co');
    await stage.press('save');
    expect(employers()).toEqual(['Lotus', 'Rosa', 'Iris & Co']);
    await waitForTimedOutSaves();
    expect(employers()).toEqual(['Lotus', 'Iris & Co']);
  });
});

describe('changes on another device', () => {
  it.each([
    ['was deleted', 'in order', ['Lotus', 'Rose']],
    ['was deleted', 'in reverse', ['Lotus', 'Rose']],
    ['has moved up', 'in order', ['Lotus', 'Iris']],
    ['has moved up', 'in reverse', ['Lotus', 'Iris']],
  ])('a record that %s: the answers to two readings at once (%s) show no other one', async (_, order, left) => {
    await tapRow(2);
    const { host } = stage.runtime;
    stage.runtime.push('Widgets');
    await settle();
    stage.server.salaries = left.map((employer) => ({ employer }));
    const answers: (() => void)[] = [];
    host.send = async (request) => {
      const answer = await stage.server.send(request);
      await new Promise<void>((done) => answers.push(done));
      return answer;
    };
    // The page is read since the one above has closed, and since the user is back on this screen.
    await stage.leave();
    void stage.runtime.bringUpToDate();
    await settle();
    if (order === 'in reverse') answers.reverse();
    while (answers.length) {
      answers.shift()?.();
      await settle();
    }
    if (left.includes('Iris')) expect(shown()).toBe('Iris');
    else expect(stage.texts[0]).toMatch('This entry was deleted.');
    expect([stage.errors, stage.runtime.display.getView().hasReadFailed]).toEqual([[], false]);
  });

  it('a deletion: taps and saves still reach the right record', async () => {
    stage.server.salaries.shift();
    await tapRow(1);
    expect(shown()).toBe('Rose');
    stage.server.salaries.unshift({ employer: 'Lily' });
    await stage.type('employer', 'Rose & Co');
    await stage.press('save');
    expect(employers()).toEqual(['Lily', 'Rose & Co', 'Iris']);
  });

  it('another field was changed: both changes are kept, even if the user typed the former value again', async () => {
    await tapRow(0);
    Object.assign(stage.server.salaries[0]!, { employer: 'Lotus Mills', gross: '7' });
    await stage.type('employer', 'Lot');
    await stage.type('employer', 'Lotus');
    await stage.press('save');
    expect(stage.server.salaries[0]).toMatchObject({ employer: 'Lotus', gross: '7' });
  });

  it.each([
    ['changed', { city: 'Pune', street: 'MG Road' }],
    ['added', undefined],
  ])('another part of the same address was %s: both changes are kept', async (_, before) => {
    const address = 'user.baseEntity.salaries.salary.address';
    stage.server.salaries[0]!.address = before;
    await tapRow(0);
    stage.server.salaries[0]!.address = { city: 'Nashik', street: 'MG Road' };
    stage.drawing.setToCanvasStore(`${address}.street`, 'Link Road');
    await stage.press('save');
    expect(stage.server.salaries[0]?.address).toMatchObject({ city: 'Nashik', street: 'Link Road' });
  });

  it('a row was added, and an address changed twice: a refused save does not turn this into input of the page', async () => {
    const salary = 'user.baseEntity.salaries.salary';
    const [removed, added] = ['Gratuity', 'Bonus'].map((description) => ({ description, amount: '1' }));
    const change = (city: string, ...parts: unknown[]) =>
      Object.assign(stage.server.salaries[0]!, { address: { city, street: 'MG Road' }, parts });
    change('Pune', removed);
    await tapRow(0);
    change('Nashik', removed, added);
    stage.drawing.setToCanvasStore(`${salary}.parts`, []);
    stage.drawing.setToCanvasStore(`${salary}.address.street`, 'Link Road');
    stage.server.disturbed.set('updateSalary', 'refuse');
    await stage.press('save');
    stage.server.disturbed.clear();
    change('Goa', removed, added);
    await stage.press('save');
    expect(stage.server.salaries[0]).toMatchObject({ address: { city: 'Goa', street: 'Link Road' }, parts: [added] });
  });

  it('the record was deleted: a save reports it and changes nothing', async () => {
    await tapRow(0);
    await stage.type('employer', 'Lotus Mills');
    stage.server.salaries.shift();
    await stage.press('save');
    expect([stage.toasts, employers()]).toEqual([[goneRecord], ['Rose', 'Iris']]);
    await stage.runtime.bringUpToDate();
    expect(stage.texts[0]).toMatch('This entry was deleted.');
  });

  it('the record was deleted: deleting it here, too, deletes no other record', async () => {
    await tapRow(0);
    stage.server.salaries.shift();
    await askToDelete();
    expect([employers(), stage.drawing.canvas.name]).toEqual([['Rose', 'Iris'], 'Home']);
  });

  it.each([
    ['has moved up and was changed', [{ employer: 'Rose', gross: '7', since: '2019' }, { employer: 'Iris' }], 0],
    ['has moved up behind a changed one', [{ employer: 'Rose', gross: '5', since: '2019' }], 0],
    [
      'was deleted while another was added',
      [{ employer: 'Lotus' }, { employer: 'Iris' }, { employer: 'Lily' }],
      undefined,
    ],
  ])('a record that %s is still recognised', async (_, left, place) => {
    Object.assign(stage.server.salaries[1]!, { gross: '5', since: '2019' });
    await stage.open('Home');
    await tapRow(1);
    await stage.type('employer', 'Rose & Co');
    stage.server.salaries = left.map((each) => ({ ...each }));
    await stage.press('save');
    expect(employers()).toEqual(left.map(({ employer }, at) => (at === place ? 'Rose & Co' : employer)));
  });

  it('a deletion after a save with a lost response: the form still finds its record', async () => {
    await tapRow(0);
    await stage.type('employer', 'Lotus Mills');
    stage.server.disturbed.set('updateSalary', 'lose');
    await stage.press('save');
    stage.server.disturbed.clear();
    stage.server.salaries.pop();
    await stage.type('gross', '5');
    await stage.press('save');
    expect(stage.server.salaries).toMatchObject([{ employer: 'Lotus Mills', gross: '5' }, { employer: 'Rose' }]);
  });

  it('a value whose save got no response is reset by the next save', async () => {
    await tapRow(0);
    const category = 'user.baseEntity.salaries.salary.category';
    stage.drawing.setToCanvasStore(category, 'PSU');
    stage.server.disturbed.set('updateSalary', 'lose');
    await stage.press('save');
    stage.server.disturbed.clear();
    stage.drawing.setToCanvasStore(category, null);
    await stage.press('save');
    expect(stage.server.salaries[0]?.category).toBeNull();
  });

  it('a record was changed, and another one looks like it did before: they are not confused', async () => {
    stage.server.salaries = ['Rose', 'Rose'].map((employer) => ({ employer }));
    await stage.open('Home');
    await tapRow(0);
    stage.server.salaries[0] = { employer: 'Rose & Co' };
    await stage.type('gross', '5');
    await stage.press('save');
    expect(stage.server.salaries.map(({ gross }) => gross)).toEqual(['5', undefined]);
  });
});

it('saves a record even if the response to the list query before it gets lost', async () => {
  await tapRow(1);
  await stage.type('employer', 'Rose & Co');
  let lose = (_: Error) => {};
  stage.server.disturbed.set('salaries', new Promise((_, fail) => (lose = fail)));
  await stage.press('save');
  stage.server.disturbed.clear();
  lose(new Unreachable('The answer got lost'));
  await settle();
  expect([stage.toasts, employers()]).toEqual([[], ['Lotus', 'Rose & Co', 'Iris']]);
});

it('does not send a save again if the phone has slept, since another device may have saved a newer value', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  await tapRow(1);
  await stage.type('employer', 'Rose & Co');
  let lose = (_: Error) => {};
  stage.server.disturbed.set('updateSalary', new Promise((_, fail) => (lose = fail)));
  await stage.press('save');
  stage.server.disturbed.clear();
  stage.server.salaries[1] = { employer: 'Rose Ltd' };
  vi.setSystemTime(Date.now() + 3_600_000);
  lose(new Unreachable('The answer got lost'));
  await settle();
  vi.useRealTimers();
  expect([stage.toasts, employers()]).toEqual([[unreachableSave], ['Lotus', 'Rose Ltd', 'Iris']]);
});

it.each([
  ['saved if nobody has changed the same', { city: 'Pune', street: 'MG Road' }, { city: 'Goa', street: 'MG Road' }, []],
  ['not saved over a newer value', { city: 'Delhi' }, { city: 'Delhi' }, [changedMeanwhile]],
  ['not saved if the record was deleted', undefined, undefined, [goneRecord]],
])('a change that the phone has slept over is %s', async (_, newer, stored, toasts) => {
  vi.useFakeTimers({ toFake: ['Date'] });
  stage.server.salaries = [{ employer: 'Rose', address: { city: 'Pune' } }];
  await stage.open('Home');
  await tapRow(0);
  stage.drawing.setToCanvasStore('user.baseEntity.salaries.salary.address.city', 'Goa');
  let wake = () => {};
  stage.server.disturbed.set('salaries', new Promise<void>((go) => (wake = go)));
  await stage.press('save');
  stage.server.salaries = newer ? [{ employer: 'Rose', address: newer }] : [];
  vi.setSystemTime(Date.now() + 3_600_000);
  stage.server.disturbed.clear();
  wake();
  await settle();
  vi.useRealTimers();
  expect(stage.toasts).toEqual(toasts);
  expect(stage.server.salaries).toMatchObject(stored ? [{ address: stored }] : []);
});

it('saves a new entry that the phone has slept over, since it replaces none', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  await stage.press('add-next');
  await stage.type('employer', 'Poppy');
  let wake = () => {};
  stage.server.disturbed.set('salaries', new Promise<void>((go) => (wake = go)));
  await stage.press('save');
  vi.setSystemTime(Date.now() + 3_600_000);
  stage.server.disturbed.clear();
  wake();
  await settle();
  vi.useRealTimers();
  expect([stage.toasts, employers()]).toEqual([[], ['Lotus', 'Rose', 'Iris', 'Poppy']]);
});

it('does not duplicate a row that is corrected while it is being saved', async () => {
  await tapRow(0);
  const parts = 'user.baseEntity.salaries.salary.parts';
  stage.drawing.setToCanvasStore(parts, [{ description: 'Gratuity', amount: '1' }]);
  const answer = hold('updateSalary');
  await stage.press('save-gently');
  stage.drawing.setToCanvasStore(parts, [{ description: 'Gratuity', amount: '10' }]);
  await stage.press('save');
  await answer();
  expect(stage.server.salaries[0]?.parts).toEqual([{ description: 'Gratuity', amount: '10' }]);
});

it('does not duplicate a row that is corrected after its response got lost', async () => {
  await tapRow(0);
  const parts = 'user.baseEntity.salaries.salary.parts';
  stage.drawing.setToCanvasStore(parts, [{ description: 'Gratuity', amount: '10' }]);
  stage.server.disturbed.set('updateSalary', 'lose');
  await stage.press('save');
  stage.server.disturbed.clear();
  stage.drawing.setToCanvasStore(parts, [{ description: 'Gratuity', amount: '1' }]);
  await stage.press('save');
  expect(stage.server.salaries[0]?.parts).toEqual([{ description: 'Gratuity', amount: '1' }]);
});

it('does not bring back a row of another device that was removed there after a failed save', async () => {
  await tapRow(0);
  const [own, other] = ['Gratuity', 'Bonus'].map((description) => ({ description, amount: '1' }));
  stage.drawing.setToCanvasStore('user.baseEntity.salaries.salary.parts', [own]);
  for (const parts of [[other], []]) {
    Object.assign(stage.server.salaries[0]!, { parts });
    stage.server.disturbed.set('updateSalary', 'refuse');
    await stage.press('save');
    stage.server.disturbed.clear();
  }
  await stage.press('save');
  expect(stage.server.salaries[0]?.parts).toEqual([own]);
});

describe('going back to a tab', () => {
  const tab = (canvasId: string) => ({ componentType: 'Tab', canvasId }) as TabComponent;
  const show = async (canvasId: string) => {
    stage.drawing.openTab(tab(canvasId));
    await settle();
  };

  it('shows the input, and the result of a look-up that was still running', async () => {
    await tapRow(0);
    await stage.type('gross', '5.');
    const { drawing } = stage;
    const fill = drawing.filler();
    let found = () => {};
    void drawing.looksUp(
      new Promise<void>((done) => (found = done)).then(() => fill('user.baseEntity.salaries.salary.category', 'PSU')),
    );
    await show('Widgets');
    await show('Form');
    found();
    await settle();
    expect(stage.drawing.shown(stage.get('gross', 'Field'))).toBe('₹ 5');
    await stage.press('save');
    expect(stage.server.salaries[0]).toMatchObject({ gross: '5', category: 'PSU' });
  });

  it('shows it at once, and does not overwrite what was changed on another device meanwhile', async () => {
    await tapRow(0);
    await show('Widgets');
    stage.server.salaries[0] = { employer: 'Lotus Mills', gross: '7' };
    const answer = hold('query');
    await show('Form');
    expect(shown()).toBe('Lotus');
    await stage.type('gross', '5');
    await stage.press('save-gently');
    await answer();
    expect(shown()).toBe('Lotus Mills');
    expect(stage.server.salaries[0]).toMatchObject({ employer: 'Lotus Mills', gross: '5' });
  });

  it('loads it again if the user was on another screen meanwhile', async () => {
    await tapRow(0);
    await show('Widgets');
    stage.server.salaries[0] = { employer: 'Lotus Mills' };
    await stage.runtime.bringUpToDate();
    const answer = hold('query');
    await show('Form');
    expect(stage.runtime.display.getView().isLoading).toBe(true);
    await answer();
    expect(shown()).toBe('Lotus Mills');
  });

  it('restores the input if the other tab could not be loaded', async () => {
    await tapRow(0);
    await stage.type('gross', '5');
    stage.server.disturbed.set('query', 'unreachable');
    await show('Home');
    expect(stage.texts[0]).toMatch('Unable to connect to the server.');
    stage.runtime.goBack();
    expect(stage.drawing.shown(stage.get('gross', 'Field'))).toBe('₹ 5');
    stage.server.disturbed.clear();
    // The restored form is updated from the server and can be saved.
    stage.server.salaries[0] = { ...stage.server.salaries[0], employer: 'Lotus Mills' };
    await stage.runtime.bringUpToDate();
    expect(shown()).toBe('Lotus Mills');
    await stage.press('save');
    expect(stage.server.salaries[0]).toMatchObject({ employer: 'Lotus Mills', gross: '5' });
  });
});

describe('a new record', () => {
  it('is added after a record that was entered meanwhile', async () => {
    await stage.press('add-next');
    await stage.type('employer', 'Half typed');
    await stage.open('Home');
    await stage.press('add-next');
    await stage.type('employer', 'Tulip');
    await stage.press('save');
    await stage.leave();
    await stage.press('save');
    expect(employers()).toEqual(['Lotus', 'Rose', 'Iris', 'Tulip', 'Half typed']);
  });

  it('is added after a record that was imported meanwhile', async () => {
    await stage.press('add-next');
    await stage.type('employer', 'Typed');
    stage.server.salaries.push({ employer: 'Read from a document' });
    await stage.press('save');
    expect(employers()).toEqual(['Lotus', 'Rose', 'Iris', 'Read from a document', 'Typed']);
  });

  it('does not replace another new record that is still being saved', async () => {
    await stage.press('add-next');
    await stage.type('employer', 'Tulip');
    const answer = hold('updateSalary');
    await stage.press('save');
    await stage.leave();
    await stage.press('add-next');
    await answer();
    expect(shown()).toBe('');
    await stage.type('employer', 'Poppy');
    await stage.press('save');
    expect(employers()).toEqual(['Lotus', 'Rose', 'Iris', 'Tulip', 'Poppy']);
  });

  it('is not saved if the form is blank', async () => {
    await stage.press('add-next');
    await stage.press('save');
    expect([employers(), stage.toasts, stage.drawing.canvas.name]).toEqual([['Lotus', 'Rose', 'Iris'], [], 'Home']);
  });

  it.each([
    ['is merged with the same record that was imported meanwhile', '5', false, ['5']],
    ['is not merged with another record of the same name', '7', false, ['7', '5']],
    ['is not merged with another record of the same name after a lost response', '7', true, ['7', '5']],
  ])('%s', async (_, gross, isLost, sums) => {
    await stage.press('add-next');
    await stage.type('employer', 'HDFC Bank');
    await stage.type('gross', '5');
    if (isLost) {
      for (const part of ['updateSalary', 'SalaryInput']) stage.server.disturbed.set(part, 'unreachable');
      await stage.press('save');
      stage.server.disturbed.clear();
    }
    stage.server.salaries.push({ employer: 'HDFC Bank', category: 'PSU', gross });
    await stage.press('save');
    expect(stage.server.salaries.slice(3).map((salary) => salary.gross)).toEqual(sums);
  });

  it.each([
    ['', 'employer', 'lose'],
    [' and the second attempt is refused', 'gross', 'refuse'],
    [' and only its address was filled in', 'address.city', 'lose'],
  ] as const)('is stored only once if the response gets lost%s', async (_, field, second) => {
    await stage.press('add-next');
    stage.drawing.setToCanvasStore(`user.baseEntity.salaries.salary.${field}`, '5');
    const { host } = stage.runtime;
    const { send } = host;
    host.send = (request) =>
      send(request).finally(() => {
        if (request.query.includes('updateSalary')) stage.server.disturbed.set('updateSalary', second);
      });
    stage.server.disturbed.set('updateSalary', 'lose');
    await stage.press('save');
    expect([stage.toasts, stage.server.asked('updateSalary').length]).toEqual([[unreachableSave], 2]);
    host.send = send;
    stage.server.disturbed.clear();
    await stage.press('save');
    expect(stage.server.salaries).toHaveLength(4);
  });
});

describe('a new record whose save got no response', () => {
  const enterTulip = async (trouble: 'late' | 'unreachable') => {
    await stage.press('add-next');
    await stage.type('employer', 'Tulip');
    // Both names are in the request. Each fault hits one of the two attempts.
    for (const part of ['updateSalary', 'SalaryInput']) stage.server.disturbed.set(part, trouble);
    await stage.press('save');
  };

  it('is not overwritten by another new record if the server still carries out the save', async () => {
    vi.useFakeTimers();
    await enterTulip('late');
    await stage.open('Home');
    await stage.press('add-next');
    await stage.type('employer', 'Poppy');
    await stage.press('save');
    expect(stage.toasts).toEqual([unreachableSave, waitingEntry]);
    await stage.server.carryOutOverdue();
    await waitForTimedOutSaves();
    expect(employers()).toEqual(['Lotus', 'Rose', 'Iris', 'Tulip', 'Poppy']);
  });

  it.each([
    ['saved again', () => stage.press('save'), ['Read from a document', 'Tulip']],
    ['deleted', askToDelete, ['Read from a document']],
  ])('does not affect the record that has its index now when it is %s', async (_, act, behind) => {
    await enterTulip('unreachable');
    stage.server.disturbed.clear();
    stage.server.salaries.push({ employer: 'Read from a document' });
    await act();
    expect(employers()).toEqual(['Lotus', 'Rose', 'Iris', ...behind]);
  });

  it('is not mistaken for an older one with the same values', async () => {
    stage.server.salaries.push({ employer: 'Tulip', address: { country: 'INDIA' } });
    await stage.open('Home');
    await enterTulip('unreachable');
    stage.server.disturbed.clear();
    await stage.press('save');
    expect(employers()).toEqual(['Lotus', 'Rose', 'Iris', 'Tulip', 'Tulip']);
  });
});

describe('a record that the user saves or deletes during an import into its list', () => {
  const startImport = async (employer: string) => {
    let answer = () => {};
    const read = new Promise<void>((done) => (answer = done));
    void importData('user.baseEntity.salaries', () => read);
    await settle();
    return async () => {
      if (!employers().includes(employer)) stage.server.salaries.push({ employer, gross: '9' });
      answer();
      await settle();
    };
  };

  it.each([
    ['is added after the imported ones', 'Tul', [{ employer: 'Tulip Mills Limited', gross: '9' }, { employer: 'Tul' }]],
    ['is merged with an imported one of the same name', 'Tulip', [{ employer: 'Tulip', gross: '9' }]],
  ])('%s', async (_, typed, found) => {
    const endImport = await startImport('Tulip Mills Limited');
    await stage.press('add-next');
    await stage.type('employer', typed);
    await stage.press('save');
    expect([employers().length, stage.toasts]).toEqual([3, [waitingEntry]]);
    await endImport();
    expect(stage.server.salaries.slice(3)).toMatchObject(found);
  });

  it('is not overwritten if the response to the import gets lost while the server still imports', async () => {
    vi.useFakeTimers();
    const before = [...stage.server.salaries];
    await importData('user.baseEntity.salaries', () => Promise.reject(new Unreachable('Cut off'))).catch(
      () => undefined,
    );
    await stage.press('add-next');
    await stage.type('employer', 'Poppy');
    await stage.press('save');
    stage.server.salaries = [...before, { employer: 'Tulip' }];
    await waitForTimedOutSaves();
    expect(employers().slice(3)).toEqual(['Tulip', 'Poppy']);
  });

  it('is part of the filed return, together with the imported ones', async () => {
    const endImport = await startImport('Tulip');
    await stage.press('add-next');
    await stage.type('employer', 'Poppy');
    await stage.press('save');
    const filed = everythingStored().then(employers);
    await endImport();
    expect((await filed).slice(3)).toEqual(['Tulip', 'Poppy']);
  });

  it('is recognised as deleted after a lost response', async () => {
    const endImport = await startImport('Tulip');
    await tapRow(0);
    const { host } = stage.runtime;
    const { send } = host;
    host.send = (request) =>
      send(request).finally(() => (request.query.includes('deleteSalary') ? endImport() : undefined));
    stage.server.disturbed.set('deleteSalary', 'lose');
    await askToDelete();
    await endImport();
    await settle();
    expect([employers(), stage.drawing.canvas.name]).toEqual([['Rose', 'Iris', 'Tulip'], 'Home']);
  });

  it('is deleted at once if the import was never sent', async () => {
    await importData('user.baseEntity.salaries', () => Promise.reject(new NotSent())).catch(() => undefined);
    await tapRow(0);
    await askToDelete();
    expect([employers(), stage.toasts]).toEqual([['Rose', 'Iris'], []]);
  });

  it('is deleted before the next import starts', async () => {
    const endImport = await startImport('Tulip');
    await tapRow(0);
    await askToDelete();
    expect(employers()).toEqual(['Lotus', 'Rose', 'Iris']);
    const again = importData('user.baseEntity.salaries', async () => employers());
    await endImport();
    expect(await again).toEqual(['Rose', 'Iris', 'Tulip']);
  });

  it('is not saved if the user has deleted it while the save was waiting', async () => {
    const endImport = await startImport('Tulip Mills Limited');
    await stage.press('add-next');
    await stage.type('employer', 'Poppy');
    await stage.press('save');
    await askToDelete();
    await endImport();
    expect(employers().slice(3)).toEqual(['Tulip Mills Limited']);
  });
});

it.each([
  ['at once', false, '90'],
  ['after the page has shown the older one', true, '900'],
])('keeps a corrected list that grows while the server has an older one: %s', async (_, isUpdated, shown) => {
  vi.useFakeTimers();
  const parts = 'user.baseEntity.salaries.salary.parts';
  const amounts = () => (stage.drawing.store.get(parts) as { amount: string }[]).map(({ amount }) => amount);
  const save = async (...all: string[]) => {
    stage.drawing.setToCanvasStore(
      parts,
      all.map((amount) => ({ description: 'Bonus', amount })),
    );
    await stage.press('save-gently');
  };
  await tapRow(1);
  stage.server.disturbed.set('updateSalary', 'late');
  await save('900');
  await save('90');
  await stage.server.carryOutOverdue();
  if (isUpdated) await stage.runtime.bringUpToDate();
  expect(amounts()).toEqual([shown]);
  await save(...amounts(), '5');
  await waitForTimedOutSaves();
  expect(stage.server.salaries[1]?.parts).toMatchObject([{ amount: '90' }, { amount: '5' }]);
  expect(amounts()).toEqual(['90', '5']);
});

it('saves the newer values again if the server carries out an earlier save after a gateway timeout', async () => {
  vi.useFakeTimers();
  const parts = 'user.baseEntity.salaries.salary.parts';
  const bonus = [{ description: 'Bonus', amount: '1' }];
  await tapRow(1);
  stage.server.disturbed.set('updateSalary', 'late');
  await stage.type('employer', 'Rosa');
  await stage.type('gross', '5');
  stage.drawing.setToCanvasStore(parts, [{ description: '', amount: '' }]);
  await stage.press('save');
  await tapRow(1);
  await stage.type('employer', 'Rose & Co');
  stage.drawing.setToCanvasStore(parts, bonus);
  await stage.press('save');
  await stage.server.carryOutOverdue();
  expect(employers()[1]).toBe('Rosa');
  const filed = everythingStored().then(employers);
  // The server drops the blank row, and another device changes the same record.
  stage.server.salaries[1] = { ...stage.server.salaries[1], parts: [], gross: '7' };
  // The first attempt to repair the record fails, too.
  stage.server.disturbed.set('updateSalary', 'late');
  await waitForTimedOutSaves();
  expect(stage.server.salaries[1]).toMatchObject({ employer: 'Rose & Co', parts: bonus, gross: '7' });
  expect(stage.texts).toContain('Rose & Co');
  expect(await filed).toContain('Rose & Co');
});
