import { beforeEach, describe, expect, it } from 'vitest';
import { setComponentSignature } from './components';
import { Stage, settle } from './testing/stage';
import { Unreachable } from './transport';
import type { Action, ButtonComponent, Canvas, Component, MutationCall } from './types';

// A request that was sent from a sheet ends with it: once the user has closed the sheet, its actions lead nowhere, and
// a late response does not close the sheets that were opened since.

const button = (name: string, ...actions: Action[]): ButtonComponent => ({
  componentType: 'Button',
  name,
  label: name,
  actions,
});
const show = (componentName: string, isShown = true): Action => ({
  actionType: 'UpdateComponentProp',
  componentName,
  fieldName: 'IsHidden',
  value: !isShown,
});
const sheet = (name: string, ...content: Component[]): Component => ({
  componentType: 'BottomSheet',
  name,
  isHidden: true,
  content,
});
const call = (functionName: string): Action => ({ actionType: 'RendererFunction', functionName });
const say: Action = {
  actionType: 'RendererFunction',
  functionName: 'MakeAToast',
  functionArguments: ['It has changed'],
};
const next: Action = { actionType: 'NavigateToCanvas', canvasName: 'Next', isNewRoute: true };
const mutation: MutationCall = { name: 'updateSalary', arguments: [['entityIndex']] };
const save: Action = {
  actionType: 'SaveAction',
  mutations: [{ name: 'updateSalary', rootNode: 'user.baseEntity.salaries.salary' }],
  onResult: [{ actionType: 'DeleteElement', names: ['item'] }, show('other', false), { actionType: 'refreshCanvas' }],
};

const page: Canvas = {
  componentType: 'Canvas',
  name: 'Page',
  context: { dataNodes: ['user.userName'] },
  components: [
    button('ask', show('question')),
    button('open-item', show('item')),
    button('open-other', show('other')),
    button('look-up', call('LookUp')),
    button('finish', show('other'), { ...save, onResult: [show('other', false), next] }),
    sheet(
      'question',
      button('prepare', {
        actionType: 'RunMutation',
        mutations: mutation,
        isPreparation: true,
        onResult: [call('File'), next],
      }),
      button('change', { actionType: 'RunMutation', mutations: mutation, onResult: [call('Tell'), say, next] }),
      button('cancel', show('question', false)),
    ),
    sheet('item', button('done', save)),
    { componentType: 'View', components: [sheet('other')] },
  ],
};

let stage: Stage;
let answer: () => Promise<void>;
const names = () => stage.calls.map(([name]) => name);
const isOpen = (name: string) => stage.has(name) && !stage.get(name).isHidden;

beforeEach(async () => {
  const canvases: Canvas[] = [page, { componentType: 'Canvas', name: 'Next', components: [] }];
  stage = new Stage({ name: 'sheets', version: '1', canvases });
  await stage.open();
  let release = () => {};
  stage.server.disturbed.set('updateSalary', new Promise<void>((done) => (release = done)));
  answer = async () => {
    release();
    await settle();
  };
});

describe('a sheet with a question', () => {
  it.each([
    ['"Cancel"', () => stage.press('cancel')],
    ['a tap beside it', async () => stage.drawing.setHidden(stage.get('question'), true)],
  ])('runs no further actions if it is closed by %s before the response', async (_, close) => {
    await stage.press('ask');
    await stage.press('prepare');
    await close();
    await answer();
    expect([names(), stage.moves]).toEqual([[], []]);
    // Opened again, the sheet works as before.
    await stage.press('ask');
    await stage.press('prepare');
    expect([names(), stage.moves.length]).toEqual([['File'], 1]);
  });

  it('does not retry a lost request after it was cancelled', async () => {
    let lose = () => {};
    const lost = new Promise<void>((_, fail) => (lose = () => fail(new Unreachable('Cut off'))));
    stage.server.disturbed.set('updateSalary', lost);
    await stage.press('ask');
    await stage.press('prepare');
    await stage.press('cancel');
    lose();
    await settle();
    expect([stage.server.asked('updateSalary').length, names(), stage.toasts]).toEqual([1, [], []]);
  });

  it('runs the further actions if it stays open', async () => {
    await stage.press('ask');
    await stage.press('prepare');
    await answer();
    expect([names(), stage.moves.length]).toEqual([['File'], 1]);
  });

  it('shows the outcome of a request that could not be cancelled, but does not navigate', async () => {
    await stage.press('ask');
    await stage.press('change');
    await stage.press('cancel');
    await answer();
    expect([names(), stage.moves]).toEqual([['Tell', 'MakeAToast'], []]);
  });

  it('shows the outcome as a toast if the user has left the page', async () => {
    await stage.open();
    await stage.press('ask');
    await stage.press('change');
    await stage.leave();
    await answer();
    expect([names(), stage.toasts, stage.moves]).toEqual([[], ['It has changed'], []]);
  });

  it('sends a request only once if it is answered on two pages', async () => {
    await stage.open();
    await stage.press('ask');
    await stage.press('change');
    await stage.leave();
    await stage.press('ask');
    await stage.press('change');
    await answer();
    expect(stage.server.asked('updateSalary')).toHaveLength(1);
    expect(stage.drawing.canvas.name).toBe('Next');
  });
});

describe('a sheet that its button shows during a save', () => {
  it('keeps the button from leading on if the user closes it, but only until the next tap', async () => {
    await stage.press('finish');
    stage.drawing.setHidden(stage.get('other'), true);
    await answer();
    expect(stage.moves).toEqual([]);
    await stage.press('finish');
    expect(stage.moves).toHaveLength(1);
  });
});

describe('a sheet that was opened after a request was sent', () => {
  it('is not closed by the response, nor by the refresh after it', async () => {
    await stage.press('open-item');
    await stage.press('done');
    stage.drawing.setHidden(stage.get('item'), true);
    await stage.press('open-item');
    await answer();
    expect(isOpen('item')).toBe(true);
    const reads = stage.server.asked('userName').length;
    stage.drawing.setHidden(stage.get('item'), true);
    await settle();
    expect(stage.server.asked('userName')).toHaveLength(reads + 1);
  });

  it('is not closed by a function that repaints the canvas late', async () => {
    let found = () => {};
    stage.functions.LookUp = async (runtime) => {
      await new Promise<void>((done) => (found = done));
      runtime.setToCanvasStore('town', 'Pune');
      runtime.rePaintCanvas();
    };
    void stage.press('look-up');
    await settle();
    const copy = stage.drawing.getCopyOfCanvas();
    setComponentSignature(copy, 'other', { ...stage.get('other'), isHidden: false });
    stage.drawing.showCanvas(copy);
    found();
    await settle();
    expect([isOpen('other'), stage.drawing.getData('town')]).toEqual([true, 'Pune']);
  });
});
