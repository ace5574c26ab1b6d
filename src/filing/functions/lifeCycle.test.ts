import { expect, it, vi } from 'vitest';
import { activityCodes } from '@/filing/canvases/afterFiling/lifeCycle';
import { ITR_LIFECYCLE } from '@/filing/intermediary/fakeClient';
import type { EriResult } from '@/filing/intermediary/types';
import { names } from '@/filing/names';
import { Context } from '@/workflow/stores';
import { Stage, settle } from '@/workflow/testing/stage';
import type { Call } from './call';
import { lifeCycle } from './lifeCycle';

const office = vi.hoisted(() => ({ answer: undefined as Promise<unknown> | undefined }));
vi.mock('@/filing/intermediary/credentials', () => ({ credentialsFor: async () => ({}) }));
vi.mock('@/filing/intermediary/client', () => ({
  FilingImplModule: class {
    lifeCycleStatus = () => office.answer;
  },
}));
vi.mock('./tracking', () => ({ makeAToast: vi.fn(), trackEvent: vi.fn() }));

const canvases = [{ componentType: 'Canvas' as const, name: 'Returns', components: [] }];
const stage = new Stage({ name: 'filing', version: '1', canvases });

/** Opens the page of the filed returns. Gives its status, and the number of returns that it lists. */
async function look(): Promise<unknown[]> {
  await stage.open('Returns');
  const { drawing } = stage;
  void lifeCycle.LifeCycleTrackDetails({ runtime: drawing } as unknown as Call, activityCodes);
  await settle();
  const listed = drawing.getData(`${names.eriLifeCycleResponse}.itrs`) as unknown[] | undefined;
  return [drawing.getData(names.eriLifeCycleStatus), listed?.length];
}

it('lists the known returns while the tax office is asked again, but not those of a user who has signed out', async () => {
  const answer: EriResult = { status: true, errors: [], itrsFiled: ITR_LIFECYCLE };
  office.answer = Promise.resolve(answer);
  expect(await look()).toEqual(['FETCH_SUCCESS', 2]);
  office.answer = new Promise(() => {});
  expect(await look()).toEqual(['FETCH_SUCCESS', 2]);
  Context.clearAll();
  expect(await look()).toEqual(['FETCH_IN_PROGRESS', undefined]);
});
