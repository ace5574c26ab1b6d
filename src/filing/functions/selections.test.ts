import { afterEach, expect, it, vi } from 'vitest';
import { Stage } from '@/workflow/testing/stage';
import type { Canvas } from '@/workflow/types';
import type { Call } from './call';
import { selections } from './selections';

vi.mock('./tracking', () => ({ makeAToast: vi.fn(), trackEvent: vi.fn() }));
vi.mock('./lifeCycle', () => ({ progressOf: vi.fn() }));
afterEach(() => {
  vi.useRealTimers();
});

const canvas: Canvas = {
  componentType: 'Canvas',
  name: 'Errors',
  components: [{ componentType: 'BottomSheet', name: 'toWebSite', isHidden: true, content: [] }],
};

it.each([
  [['salary', 'bank'], true],
  [['salary', 'foreignAssets'], false],
])('leads to the web site if the app lacks one of the sections with errors: %j', async (sections, isHidden) => {
  vi.useFakeTimers();
  const stage = new Stage({ name: 'filing', version: '1', canvases: [canvas] });
  await stage.open('Errors');
  const { drawing } = stage;
  drawing.setToCanvasStore(
    'sections',
    sections.map((item) => ({ item })),
  );
  const texts = { salary: 'Salary', bank: 'Bank account' };
  const call = { runtime: drawing } as unknown as Call;
  selections.UnhandledErrorRedirectToWeb(call, 'sections', texts, 'toWebSite', 'isChecked');
  await vi.advanceTimersByTimeAsync(1000);
  expect(stage.get('toWebSite').isHidden).toBe(isHidden);
});
