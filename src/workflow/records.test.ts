import { beforeEach, describe, expect, it, vi } from 'vitest';
import { NotSent } from '@/api/failure';
import { goneRecord, notDeleted, unreachableSave, unsureDeletion } from './failures';
import { lateChange } from './lateChanges';
import { whenNothingComesLate } from './lateSaves';
import { checkingDeletion, waitingDeletion } from './mutations';
import { waitingEntry } from './saveAction';
import { importData } from './saveBlockers';
import { Stage, settle } from './testing/stage';
import { everything } from './testing/workflow';
import { Unreachable } from './transport';
import type { TabComponent } from './types';

// Records of a list go by their place at the server: a page must stay with its own, whatever happens beside it.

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
/** For as long as a server may be at work whose gateway has given up. */
const looksForLong = async () => {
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

it('saves the record that it was opened for, whatever was opened above it', async () => {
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

  it('is shown as it stands, with what was typed here', async () => {
    await stage.runtime.cameBack();
    await settle();
    expect(shown()).toBe('Rose & Co');
    await stage.press('save');
    expect(stage.server.salaries[1]).toMatchObject(saved);
  });

  it('keeps that change when this page could not be read again', async () => {
    stage.server.disturbed.set('query', 'unreachable');
    await stage.runtime.cameBack();
    stage.server.disturbed.delete('query');
    expect(shown()).toBe('Rose');
    await stage.press('save');
    expect(stage.server.salaries[1]).toMatchObject(saved);
  });
});

describe('a change that comes late', () => {
  it('reaches the list that is on view by then', async () => {
    vi.useFakeTimers();
    await tapRow(1);
    await stage.type('employer', 'Rose & Co');
    const answer = hold('updateSalary');
    await stage.press('save');
    await stage.open('Home');
    // Nobody waits for a save for ever.
    await vi.advanceTimersByTimeAsync(15_000);
    await settle();
    expect(stage.texts).toContain('Rose');
    await answer();
    vi.useRealTimers();
    await settle();
    expect(stage.texts).toContain('Rose & Co');
  });

  it('fills in the blank form that was left for a document', async () => {
    await stage.press('add-next');
    stage.runtime.exit('UPLOAD_FORM16', {}, false);
    await stage.runtime.cameBack();
    stage.server.salaries.push({ employer: 'Read from a document' });
    lateChange.notifyChanged('document');
    await settle();
    expect(shown()).toBe('Read from a document');
  });

  it('turns that form to the record which the document has gone into', async () => {
    await stage.press('add-next');
    stage.runtime.exit('UPLOAD_FORM16', {}, false);
    Object.assign(stage.server.salaries[1]!, { gross: '1200000' });
    await stage.runtime.cameBack();
    expect(shown()).toBe('Rose');
    await stage.type('employer', 'Rose & Co');
    await stage.press('save');
    expect(employers()).toEqual(['Lotus', 'Rose & Co', 'Iris']);
  });
});

describe('a link names no record', () => {
  it.each([
    ['of several the user picks one', ['Lotus', 'Rose'], 'Home', undefined],
    ['the only one is meant', ['Lotus'], 'Form', 'Lotus'],
    ['the first is entered', [], 'Form', ''],
  ])('%s', async (_, held, canvas, employer) => {
    stage.server.salaries = held.map((name) => ({ employer: name }));
    await stage.open('Form');
    expect(stage.drawing.canvas.name).toBe(canvas);
    if (employer !== undefined) expect(shown()).toBe(employer);
  });
});

describe('a deletion', () => {
  it('leads no tap on the former list to another record', async () => {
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

  it('moves the record of a page that is open below', async () => {
    await tapRow(2);
    await stage.type('gross', '5');
    await stage.open('Home');
    await tapRow(0);
    await askToDelete();
    await stage.leave();
    await stage.press('save');
    expect(stage.server.salaries).toMatchObject([{ employer: 'Rose' }, { employer: 'Iris', gross: '5' }]);
  });

  it('leaves a page of the record that went nothing to save', async () => {
    await tapRow(1);
    await stage.open('Home');
    await tapRow(1);
    await askToDelete();
    await stage.leave();
    await stage.press('save');
    expect(stage.toasts).toEqual([goneRecord]);
    expect(employers()).toEqual(['Lotus', 'Iris']);
    await stage.runtime.cameBack();
    expect(stage.texts[0]).toMatch('This entry was deleted.');
  });

  it('whose answer got lost is looked up before anything is said', async () => {
    await tapRow(0);
    stage.server.disturbed.set('deleteSalary', 'lose');
    await askToDelete();
    expect([employers(), stage.toasts, stage.drawing.canvas.name]).toEqual([
      ['Rose', 'Iris'],
      [checkingDeletion],
      'Home',
    ]);
    // The list says it now.
    expect(stage.dismissed).toEqual([checkingDeletion]);
  });

  it('that never arrived is told once the server can be at work no more, and the next press carries it out', async () => {
    vi.useFakeTimers();
    await tapRow(0);
    stage.server.disturbed.set('deleteSalary', 'unreachable');
    await askToDelete();
    expect(stage.toasts).toEqual([checkingDeletion]);
    await looksForLong();
    expect([employers().length, stage.toasts.at(-1)]).toEqual([3, notDeleted]);
    expect(stage.get('confirm').isHidden).toBe(false);
    stage.server.disturbed.clear();
    await stage.press('yes');
    expect(employers()).toEqual(['Rose', 'Iris']);
  });

  it.each<['unreachable' | 'lose', string, () => unknown, string[], string[]]>([
    ['unreachable', 'another one goes', () => stage.server.salaries.pop(), ['Lotus', 'Rose'], [notDeleted]],
    ['lose', 'another one comes', () => stage.server.salaries.push({ employer: 'Lily' }), ['Rose', 'Iris', 'Lily'], []],
  ])('without an answer (%s) is told from what changes elsewhere: %s', async (way, _, elsewhere, left, told) => {
    vi.useFakeTimers();
    await tapRow(0);
    const { send } = stage.runtime.host;
    stage.runtime.host.send = (request) =>
      send(request).finally(() => void (request.query.includes('deleteSalary') && elsewhere()));
    stage.server.disturbed.set('deleteSalary', way);
    await askToDelete();
    await looksForLong();
    expect([employers(), stage.toasts]).toEqual([left, [checkingDeletion, ...told]]);
  });

  it('that takes so long that the question was closed is told on the form', async () => {
    await tapRow(0);
    const answer = hold('deleteSalary');
    await askToDelete();
    stage.drawing.setHidden(stage.get('confirm'), true);
    await answer();
    expect(stage.texts[0]).toMatch('This entry was deleted.');
  });

  it('of which nobody knows takes no second record', async () => {
    await tapRow(0);
    await stage.press('delete');
    const { send } = stage.runtime.host;
    stage.runtime.host.send = async (request) => {
      // From this answer on the connection is gone.
      if (request.query.includes('deleteSalary')) stage.server.disturbed.set('all', 'unreachable');
      return send(request);
    };
    stage.server.disturbed.set('deleteSalary', 'lose');
    vi.useFakeTimers();
    await stage.press('yes');
    await looksForLong();
    expect(stage.toasts).toEqual([checkingDeletion, unsureDeletion]);
    stage.server.disturbed.clear();
    stage.runtime.host.send = send;
    await stage.press('yes');
    expect(employers()).toEqual(['Rose', 'Iris']);
    expect(stage.drawing.canvas.name).toBe('Home');
  });
});

describe('a deletion after a save that the server carries out late', () => {
  beforeEach(async () => {
    vi.useFakeTimers();
    await tapRow(1);
    stage.server.disturbed.set('updateSalary', 'late');
    await stage.type('employer', 'Rosa');
    await stage.press('save');
    await tapRow(1);
    await askToDelete();
  });

  it('leaves the next record as it is', async () => {
    await stage.server.carryOutOverdue();
    await looksForLong();
    expect([employers(), stage.drawing.canvas.name]).toEqual([['Lotus', 'Iris'], 'Home']);
    expect(stage.toasts).toEqual([waitingDeletion]);
  });

  it('needs nobody who waits for it, and keeps no other save waiting', async () => {
    await stage.leave();
    await stage.open('Home');
    await tapRow(2);
    await stage.type('employer', 'Iris & Co');
    await stage.press('save');
    expect(employers()).toEqual(['Lotus', 'Rosa', 'Iris & Co']);
    await looksForLong();
    expect(employers()).toEqual(['Lotus', 'Iris & Co']);
  });
});

describe('on another device', () => {
  it('a deletion leads neither a tap nor a save to another record', async () => {
    stage.server.salaries.shift();
    await tapRow(1);
    expect(shown()).toBe('Rose');
    stage.server.salaries.unshift({ employer: 'Lily' });
    await stage.type('employer', 'Rose & Co');
    await stage.press('save');
    expect(employers()).toEqual(['Lily', 'Rose & Co', 'Iris']);
  });

  it('what was changed there stays, and so does what is typed here, be it what stood there before', async () => {
    await tapRow(0);
    Object.assign(stage.server.salaries[0]!, { employer: 'Lotus Mills', gross: '7' });
    await stage.type('employer', 'Lot');
    await stage.type('employer', 'Lotus');
    await stage.press('save');
    expect(stage.server.salaries[0]).toMatchObject({ employer: 'Lotus', gross: '7' });
  });

  it.each([
    ['changed', { city: 'Pune', street: 'MG Road' }],
    ['entered, where there was none,', undefined],
  ])('another part of the same address was %s: both stay', async (_, before) => {
    const address = 'user.baseEntity.salaries.salary.address';
    stage.server.salaries[0]!.address = before;
    await tapRow(0);
    stage.server.salaries[0]!.address = { city: 'Nashik', street: 'MG Road' };
    stage.drawing.setToCanvasStore(`${address}.street`, 'Link Road');
    await stage.press('save');
    expect(stage.server.salaries[0]?.address).toMatchObject({ city: 'Nashik', street: 'Link Road' });
  });

  it('the record itself was deleted: nothing is saved, and a tap says so', async () => {
    await tapRow(0);
    await stage.type('employer', 'Lotus Mills');
    stage.server.salaries.shift();
    await stage.press('save');
    expect([stage.toasts, employers()]).toEqual([[goneRecord], ['Rose', 'Iris']]);
    await stage.runtime.cameBack();
    expect(stage.texts[0]).toMatch('This entry was deleted.');
  });

  it('it was deleted already: whoever deletes it too takes no other one', async () => {
    await tapRow(0);
    stage.server.salaries.shift();
    await askToDelete();
    expect([employers(), stage.drawing.canvas.name]).toEqual([['Rose', 'Iris'], 'Home']);
  });

  it.each([
    ['moved up and was changed', [{ employer: 'Rose', gross: '7', since: '2019' }, { employer: 'Iris' }], 0],
    ['moved up behind one that was changed', [{ employer: 'Rose', gross: '5', since: '2019' }], 0],
    ['went while another came in', [{ employer: 'Lotus' }, { employer: 'Iris' }, { employer: 'Lily' }], undefined],
  ])('a record that %s is followed', async (_, left, place) => {
    Object.assign(stage.server.salaries[1]!, { gross: '5', since: '2019' });
    await stage.open('Home');
    await tapRow(1);
    await stage.type('employer', 'Rose & Co');
    stage.server.salaries = left.map((each) => ({ ...each }));
    await stage.press('save');
    expect(employers()).toEqual(left.map(({ employer }, at) => (at === place ? 'Rose & Co' : employer)));
  });

  it('a deletion leaves a form its record that it has saved already', async () => {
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

  it('what may have arrived without an answer is taken back by the next save', async () => {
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

  it('a changed record stays itself, though another one looks as it did', async () => {
    stage.server.salaries = ['Rose', 'Rose'].map((employer) => ({ employer }));
    await stage.open('Home');
    await tapRow(0);
    stage.server.salaries[0] = { employer: 'Rose & Co' };
    await stage.type('gross', '5');
    await stage.press('save');
    expect(stage.server.salaries.map(({ gross }) => gross)).toEqual(['5', undefined]);
  });
});

it('is saved though one answer on the way gets lost', async () => {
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

it('a row that is corrected while it is still being saved stays one', async () => {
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

it('a row that is corrected once its answer got lost stays one', async () => {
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

describe('a tab that was left', () => {
  const tab = (canvasId: string) => ({ componentType: 'Tab', canvasId }) as TabComponent;
  const show = async (canvasId: string) => {
    stage.drawing.openTab(tab(canvasId));
    await settle();
  };

  it('is there again with what was being looked up for it', async () => {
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

  it('is there at once, and saves nothing of what was changed elsewhere meanwhile', async () => {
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

  it('is read anew by whoever was elsewhere meanwhile', async () => {
    await tapRow(0);
    await show('Widgets');
    stage.server.salaries[0] = { employer: 'Lotus Mills' };
    await stage.runtime.cameBack();
    const answer = hold('query');
    await show('Form');
    expect(stage.runtime.getView().isLoading).toBe(true);
    await answer();
    expect(shown()).toBe('Lotus Mills');
  });

  it('is what whoever leaves a tab that can not be read goes back to', async () => {
    await tapRow(0);
    await stage.type('gross', '5');
    stage.server.disturbed.set('query', 'unreachable');
    await show('Home');
    expect(stage.texts[0]).toMatch('Unable to connect to the server.');
    stage.runtime.goBack();
    expect(stage.drawing.shown(stage.get('gross', 'Field'))).toBe('₹ 5');
    stage.server.disturbed.clear();
    // It follows the return again, and is saved and left as ever.
    stage.server.salaries[0] = { ...stage.server.salaries[0], employer: 'Lotus Mills' };
    await stage.runtime.cameBack();
    expect(shown()).toBe('Lotus Mills');
    await stage.press('save');
    expect(stage.server.salaries[0]).toMatchObject({ employer: 'Lotus Mills', gross: '5' });
  });
});

describe('a new record', () => {
  it('stands behind one that was entered meanwhile', async () => {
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

  it('gives way to one that came by another road', async () => {
    await stage.press('add-next');
    await stage.type('employer', 'Typed');
    stage.server.salaries.push({ employer: 'Read from a document' });
    await stage.press('save');
    expect(employers()).toEqual(['Lotus', 'Rose', 'Iris', 'Read from a document', 'Typed']);
  });

  it('is a second one when the first is still on its way', async () => {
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

  it('is none as long as nothing is entered, though its form goes on', async () => {
    await stage.press('add-next');
    await stage.press('save');
    expect([employers(), stage.toasts, stage.drawing.canvas.name]).toEqual([['Lotus', 'Rose', 'Iris'], [], 'Home']);
  });

  it.each([
    ['is the one that came in meanwhile', '5', false, ['5']],
    ['is no other one of its name that came in meanwhile', '7', false, ['7', '5']],
    ['is no other one of its name that came in while its answer got lost', '7', true, ['7', '5']],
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

  it('is stored once when its answer got lost', async () => {
    await stage.press('add-next');
    await stage.type('employer', 'Tulip');
    stage.server.disturbed.set('updateSalary', 'lose');
    await stage.press('save');
    expect([stage.toasts, stage.server.asked('updateSalary').length]).toEqual([[unreachableSave], 2]);
    stage.server.disturbed.clear();
    await stage.press('save');
    expect(employers()).toEqual(['Lotus', 'Rose', 'Iris', 'Tulip']);
  });
});

describe('a new record of which nobody knows whether it has arrived', () => {
  const enterTulip = async (trouble: 'late' | 'unreachable') => {
    await stage.press('add-next');
    await stage.type('employer', 'Tulip');
    // Both tries.
    for (const part of ['updateSalary', 'SalaryInput']) stage.server.disturbed.set(part, trouble);
    await stage.press('save');
  };

  it('is no other one that is entered before the server carries it out', async () => {
    vi.useFakeTimers();
    await enterTulip('late');
    await stage.open('Home');
    await stage.press('add-next');
    await stage.type('employer', 'Poppy');
    await stage.press('save');
    expect(stage.toasts).toEqual([unreachableSave, waitingEntry]);
    await stage.server.carryOutOverdue();
    await looksForLong();
    expect(employers()).toEqual(['Lotus', 'Rose', 'Iris', 'Tulip', 'Poppy']);
  });

  it.each([
    ['saved again', () => stage.press('save'), ['Read from a document', 'Tulip']],
    ['deleted', askToDelete, ['Read from a document']],
  ])('leaves what has taken its place since when it is %s', async (_, act, behind) => {
    await enterTulip('unreachable');
    stage.server.disturbed.clear();
    stage.server.salaries.push({ employer: 'Read from a document' });
    await act();
    expect(employers()).toEqual(['Lotus', 'Rose', 'Iris', ...behind]);
  });
});

describe('what the user changes while data are brought into the list', () => {
  const brings = async (employer: string) => {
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
    ['stands behind them', 'Tul', [{ employer: 'Tulip Mills Limited', gross: '9' }, { employer: 'Tul' }]],
    ['is one with the record that it names', 'Tulip', [{ employer: 'Tulip', gross: '9' }]],
  ])('%s', async (_, typed, found) => {
    const comeIn = await brings('Tulip Mills Limited');
    await stage.press('add-next');
    await stage.type('employer', typed);
    await stage.press('save');
    expect([employers().length, stage.toasts]).toEqual([3, [waitingEntry]]);
    await comeIn();
    expect(stage.server.salaries.slice(3)).toMatchObject(found);
  });

  it('is in the return that is handed in, and so are they', async () => {
    const comeIn = await brings('Tulip');
    await stage.press('add-next');
    await stage.type('employer', 'Poppy');
    await stage.press('save');
    const filed = whenNothingComesLate().then(employers);
    await comeIn();
    expect((await filed).slice(3)).toEqual(['Tulip', 'Poppy']);
  });

  it('is known to be deleted though the answer to that gets lost', async () => {
    const comeIn = await brings('Tulip');
    await tapRow(0);
    const { host } = stage.runtime;
    const { send } = host;
    host.send = (request) =>
      send(request).finally(() => (request.query.includes('deleteSalary') ? comeIn() : undefined));
    stage.server.disturbed.set('deleteSalary', 'lose');
    await askToDelete();
    await comeIn();
    await settle();
    expect([employers(), stage.drawing.canvas.name]).toEqual([['Rose', 'Iris', 'Tulip'], 'Home']);
  });

  it('is deleted at once where nothing was sent, since there was no connection', async () => {
    await importData('user.baseEntity.salaries', () => Promise.reject(new NotSent())).catch(() => undefined);
    await tapRow(0);
    await askToDelete();
    expect([employers(), stage.toasts]).toEqual([['Rose', 'Iris'], []]);
  });

  it('is deleted before the same data are brought in once more', async () => {
    const comeIn = await brings('Tulip');
    await tapRow(0);
    await askToDelete();
    expect(employers()).toEqual(['Lotus', 'Rose', 'Iris']);
    const again = importData('user.baseEntity.salaries', async () => employers());
    await comeIn();
    expect(await again).toEqual(['Rose', 'Iris', 'Tulip']);
  });

  it('is not entered any more once its form was deleted', async () => {
    const comeIn = await brings('Tulip Mills Limited');
    await stage.press('add-next');
    await stage.type('employer', 'Poppy');
    await stage.press('save');
    await askToDelete();
    await comeIn();
    expect(employers().slice(3)).toEqual(['Tulip Mills Limited']);
  });
});

it('stands as it was decided last, though the server carries out an earlier save long after its gateway', async () => {
  vi.useFakeTimers();
  await tapRow(1);
  stage.server.disturbed.set('updateSalary', 'late');
  await stage.type('employer', 'Rosa');
  await stage.type('gross', '5');
  await stage.press('save');
  await tapRow(1);
  await stage.type('employer', 'Rose & Co');
  await stage.press('save');
  await stage.server.carryOutOverdue();
  expect(employers()[1]).toBe('Rosa');
  const filed = whenNothingComesLate().then(employers);
  // On another device.
  stage.server.salaries[1] = { ...stage.server.salaries[1], gross: '7' };
  await looksForLong();
  expect(stage.server.salaries[1]).toMatchObject({ employer: 'Rose & Co', gross: '7' });
  expect(stage.texts).toContain('Rose & Co');
  expect(await filed).toContain('Rose & Co');
});
