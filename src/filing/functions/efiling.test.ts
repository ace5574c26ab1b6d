import { beforeEach, describe, expect, it, vi } from 'vitest';
import { inFlight } from '@/app/inFlight/inFlight';
import { CHANGED } from '@/filing/blocks/constants';
import type { Filing } from '@/filing/intermediary/submission';
import type { EriResult } from '@/filing/intermediary/types';
import { names } from '@/filing/names';
import { Stage, settle } from '@/workflow/testing/stage';
import type { Action, Canvas, Component } from '@/workflow/types';
import type { Call, RendererFunction } from './call';
import { efiling } from './efiling';

const next = vi.hoisted(() => ({ filing: undefined as unknown, result: undefined as unknown }));
vi.mock('@/filing/intermediary/submission', () => ({
  submitReturn: async (
    _client: unknown,
    _credentials: unknown,
    { isAsDeclared }: { isAsDeclared(): Promise<boolean> },
  ) => ((await isAsDeclared()) ? next.filing : { is: 'changed' }),
}));
vi.mock('@/filing/filingEnd', () => ({ filingEnd: async () => null, FILED: 'Filed:', NOT_FILED: 'Not filed.' }));
vi.mock('@/filing/intermediary/credentials', () => ({ credentialsFor: async () => ({}) }));
vi.mock('@/filing/intermediary/client', () => ({
  FilingImplModule: class {
    efile = async () => next.result ?? Promise.reject(new Error('Cut off'));
  },
}));
vi.mock('@/services/storage', () => ({
  retrieveData: async () => null,
  storeData: async () => {},
  removeItem: async () => {},
}));
vi.mock('./tracking', () => ({ makeAToast: vi.fn(), trackEvent: vi.fn() }));

const step = (value: string): Action[] => [{ actionType: 'SetData', key: 'shown', value }];
const lists = [step('progress'), step('success'), step('problem')];
const declared = ['user.userName'];
const canvas: Canvas = {
  componentType: 'Canvas',
  name: 'Summary',
  context: { dataNodes: declared },
  components: [
    ...Object.keys(efiling).map(
      (functionName): Component => ({
        componentType: 'Button',
        name: functionName,
        label: functionName,
        actions: [{ actionType: 'RendererFunction', functionName, functionArguments: [...lists, declared] }],
      }),
    ),
    ...[names.filingSheet, names.checkingSheet].map((name): Component => {
      return { componentType: 'BottomSheet', name, content: [] };
    }),
  ],
};

let stage: Stage;
beforeEach(async () => {
  stage = new Stage({ name: 'filing', version: '1', canvases: [canvas] });
  for (const [name, run] of Object.entries(efiling) as [string, RendererFunction][]) {
    stage.functions[name] = (runtime, { functionArguments = [] }, component) =>
      void (run as (call: Call, ...args: unknown[]) => unknown)({ runtime, component }, ...functionArguments);
  }
  await stage.open('Summary');
});

const outcome = async (functionName: keyof typeof efiling) => {
  await stage.press(functionName);
  await settle();
  return ['shown', 'efilingStatus', 'eFilingResult'].map((key) => stage.drawing.getData(key));
};

const errors = [{ type: 'A', message: 'One.' }, { type: 'B' }];
const EXCEPTION = 'We observed an unusual technical error while processing this request. Please try again in sometime.';

describe('shows how a return was filed', () => {
  it.each<[Filing, string, string, string]>([
    [{ is: 'filed', ackNumber: '12' }, 'success', 'EFILE_RESULT_SUCCESS', '12'],
    [{ is: 'refused', errors }, 'problem', 'EFILE_RESULT_ERRORS', '> [A]\nOne.\n\n> [B]\n'],
    [{ is: 'failed' }, 'problem', 'EFILE_RESULT_FAILURE', `> [EFILE_FAILED_EXCEPTION]\n${EXCEPTION}`],
    [{ is: 'changed' }, 'problem', 'EFILE_RESULT_ERRORS', CHANGED],
  ])('%o', async (filing, ...expected) => {
    next.filing = filing;
    expect(await outcome('EfileClient')).toEqual(expected);
    expect(stage.drawing.getData('isEfilingInProgress')).toBe(false);
  });

  it('as not filed if the server can not be asked whether it has changed since the declaration', async () => {
    next.filing = { is: 'filed', ackNumber: '12' };
    stage.server.disturbed.set('userName', 'unreachable');
    expect((await outcome('EfileClient')).slice(0, 2)).toEqual(['problem', 'EFILE_RESULT_FAILURE']);
  });

  it('never as failed while the outcome is unknown', async () => {
    const followUpLater = vi.spyOn(inFlight, 'followUpLater');
    next.filing = { is: 'unknown' };
    const [shown, status, text] = await outcome('EfileClient');
    expect([shown, status]).toEqual(['problem', 'EFILE_RESULT_AWAITED']);
    expect(text).toMatch(/^We do not know yet/);
    // The user is told the outcome later, also if they leave.
    expect(followUpLater).toHaveBeenCalledOnce();
  });
});

it.each([
  ['EfileClient', names.filingSheet],
  ['ValidateJsonForPaywall', names.checkingSheet],
] as const)('%s opens nothing if the user has closed its sheet', async (functionName, sheet) => {
  next.filing = { is: 'filed', ackNumber: '12' };
  next.result = { status: true, errors: [] };
  stage.drawing.changeNamed(sheet, (held) => ({ ...held, isHidden: true }));
  expect((await outcome(functionName))[0]).toBe('progress');
});

describe('checks a return before its plan is paid', () => {
  it.each<[string, EriResult | undefined, string, string, string | undefined]>([
    ['ready', { status: true, errors: [] }, 'success', 'VALIDATE_JSON_RESULT_SUCCESS', undefined],
    [
      'not ready',
      { status: false, errors: [{ type: 'Successful' }] },
      'problem',
      'VALIDATE_JSON_RESULT_ERRORS',
      '> [Successful]\n',
    ],
    [
      'no answer',
      undefined,
      'problem',
      'VALIDATE_JSON_RESULT_FAILURE',
      `> [VALIDATE_JSON_FAILED_EXCEPTION]\n${EXCEPTION}`,
    ],
  ])('%s', async (_case, result, ...expected) => {
    next.result = result;
    expect(await outcome('ValidateJsonForPaywall')).toEqual(expected);
  });
});
