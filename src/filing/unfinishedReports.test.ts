import { expect, it, vi } from 'vitest';
import { Context } from '@/workflow/stores';
import { names } from './names';
import { keepReport } from './unfinishedReports';

vi.mock('@/services/storage', () => ({ retrieveData: async () => null, storeData: async () => {} }));

it('keeps reports of two brokers with the same file name, and only the newest of each', () => {
  for (const [taskId, reportFileType] of [
    [1, 'CAMS'],
    [2, 'GROWW'],
    [3, 'CAMS'],
  ]) {
    keepReport({ taskId, jsonKey: '', reportFileType, fileName: 'Capital gains.xlsx' });
  }
  expect(Context.getData(names.unfinishedReports, 'GlobalData')).toMatchObject([{ taskId: 2 }, { taskId: 3 }]);
});
