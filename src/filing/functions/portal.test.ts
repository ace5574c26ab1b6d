import { beforeEach, expect, it, vi } from 'vitest';
import { Stage, settle } from '@/workflow/testing/stage';
import type { Canvas, Component } from '@/workflow/types';
import type { Call } from './call';
import { portal } from './portal';

/** Calls of the native module, and its next answers. */
const site = vi.hoisted(() => ({ calls: [] as unknown[][], answers: [] as object[] }));
vi.mock('@/platform/nativeModules', () => {
  const ask =
    (name: string) =>
    async (...args: unknown[]) => {
      site.calls.push([name, ...args]);
      const answer = (await site.answers.shift()) ?? { status: true };
      if (answer instanceof Error) throw answer;
      return JSON.stringify(answer);
    };
  const names = ['login', 'validate', 'generateOtp', 'submitOtp', 'efileAndEverify'];
  return { ItrEfileModule: Object.fromEntries(names.map((name) => [name, ask(name)])) };
});
vi.mock('@/filing/intermediary/credentials', () => ({
  credentialsFor: async () => ({ sid: 'own', ay: 2023, entity: 0 }),
}));
vi.mock('@/platform/network', () => ({ network: { settled: async () => 'online' } }));
const stored = vi.hoisted(() => new Map<string, string>());
vi.mock('@/services/storage', () => ({
  retrieveData: async (key: string) => stored.get(key) ?? null,
  storeData: async (key: string, value: string) => void stored.set(key, value),
  removeItem: async (key: string) => void stored.delete(key),
}));
const filed = vi.hoisted(() => ({ hasFiled: false, acknowledgmentNumber: null as string | null }));
vi.mock('@/filing/intermediary/filingInfo', () => ({ readFilingInfo: async () => filed }));
vi.mock('./eriSteps', () => ({ trackApiEventStatus: vi.fn() }));
const toasts = vi.hoisted(() => [] as { text: string; about?: unknown }[]);
vi.mock('./tracking', () => ({
  makeAToast: (text: string, about?: unknown) => toasts.push({ text, about }),
  trackEvent: vi.fn(),
}));
vi.mock('@/platform/toast', () => ({
  toast: {
    dismiss: (dismissed: unknown) => toasts.splice(0, Infinity, ...toasts.filter(({ about }) => about !== dismissed)),
  },
}));
const texts = () => toasts.map(({ text }) => text);

const stages = ['login', 'check', 'code', 'file'].map((name) => ({ icon: `${name}-icon`, loader: `${name}-loader` }));
const button = (name: string, functionName: string, ...functionArguments: unknown[]): Component => ({
  componentType: 'Button',
  name,
  label: name,
  actions: [{ actionType: 'RendererFunction', functionName, functionArguments }],
});

const canvas: Canvas = {
  componentType: 'Canvas',
  name: 'Portal',
  context: {
    canvasConstants: [
      { name: 'user', value: ' BQNPF4821K' },
      { name: 'secret', value: 'pass word' },
      { name: 'typed', value: '12 34 56' },
      { name: 'serverDrivenFilingErrors', value: '["KNOWN"]' },
    ],
  },
  components: [
    { componentType: 'View', name: 'sheet', isHidden: true, components: [] },
    { componentType: 'Field', name: 'field', node: 'typed', isNotGraphType: true },
    button('enter', 'ItrLogin', 'enter', 'field', 'user', 'secret', 'sheet', 'proceed', stages),
    button('proceed', 'ItrGenerateOtp'),
    button('submit', 'ItrSubmitOtp', 'typed', 'sheet', 'isDone', 'submit', 6, 'field', 'WRONG', stages),
    ...stages.flatMap(({ icon, loader }): Component[] => [
      { componentType: 'Icon', name: icon, iconName: 'radio-button-unchecked' },
      { componentType: 'Loader', name: loader, isHidden: true },
    ]),
  ],
};

let stage: Stage;
const press = async (name: string) => {
  await stage.press(name);
  for (let step = 0; step < 3; step += 1) {
    await vi.advanceTimersByTimeAsync(1000);
    await settle();
  }
};
const read = (key: string) => stage.drawing.getData(key);
const marks = () => stages.map(({ icon }) => stage.get(icon, 'Icon').iconName);

beforeEach(async () => {
  vi.useFakeTimers();
  for (const list of [site.calls, site.answers, toasts]) list.length = 0;
  stage = new Stage({ name: 'portal', version: '1', canvases: [canvas] });
  stage.functions = Object.fromEntries(
    Object.entries(portal).map(([name, run]) => [
      name,
      (runtime, { functionArguments = [] }, component) =>
        void (run as (call: Call, ...args: unknown[]) => unknown)({ runtime, component }, ...functionArguments),
    ]),
  );
  await stage.open('Portal');
});

it('signs in and checks the return at once, and forgets the password', async () => {
  await press('enter');
  expect(site.calls).toEqual([['login', 'BQNPF4821K', 'password', 'own', 2023], ['validate']]);
  expect(marks()).toEqual(['check-circle', 'check-circle', 'radio-button-checked', 'radio-button-unchecked']);
  expect([read('efilingStatus'), read('secret')]).toEqual(['VALIDATE_STATUS_SUCCESS', undefined]);
});

it('shows the site’s messages only for errors that the canvas lists', async () => {
  const errors = ['KNOWN', 'OTHER'].map((type) => ({ type, message: `${type} went wrong` }));
  site.answers.push({ status: false, errors });
  await press('enter');
  expect(read('efilingStatus')).toBe('LOGIN_STATUS_ERRORS');
  expect(read('eFilingResult')).toEqual([
    { key: 'KNOWN', code: '[KNOWN]', wording: 'KNOWN went wrong' },
    { key: 'OTHER', code: '[OTHER]', wording: '' },
  ]);
  expect(stage.get('enter', 'Button').label).toBe('enter');
});

it('lets a wrong code be corrected, and files once the right one is in', async () => {
  site.answers.push({ status: false, errors: [{ type: 'WRONG' }] });
  await press('submit');
  expect([stage.get('field').isHidden, stage.get('submit').isHidden, read('isDone')]).toEqual([
    false,
    false,
    undefined,
  ]);
  site.answers.push({ status: true }, { status: true, ackNumber: '123456789012345' });
  await press('submit');
  expect(site.calls.map(([name]) => name)).toEqual(['submitOtp', 'submitOtp', 'efileAndEverify']);
  expect([read('efilingStatus'), read('eFilingResult')]).toEqual(['EFILE_STATUS_SUCCESS', '123456789012345']);
});

it('calls the site once if two pages ask for the same thing', async () => {
  let answer = () => {};
  site.answers.push(new Promise<object>((done) => (answer = () => done({ status: true }))));
  await press('proceed');
  await stage.open('Portal');
  await press('proceed');
  answer();
  await settle();
  expect(site.calls).toEqual([['generateOtp']]);
  expect(read('efilingStatus')).toBe('OTP_STATUS_SUCCESS');
  // A later request asks for a new code.
  await press('proceed');
  expect(site.calls).toHaveLength(2);
});

it('files a return once, also when the answer got lost', async () => {
  site.answers.push({ status: true }, new Error('Cut off'));
  await press('submit');
  expect(read('efilingStatus')).toBe('EFILE_RESULT_AWAITED');
  expect(texts()).toEqual([expect.stringMatching(/^We are checking/)]);
  await press('submit');
  Object.assign(filed, { hasFiled: true, acknowledgmentNumber: '543210987654321' });
  await vi.advanceTimersByTimeAsync(4000);
  await settle();
  expect([read('efilingStatus'), read('eFilingResult')]).toEqual(['EFILE_STATUS_SUCCESS', '543210987654321']);
  expect(site.calls.filter(([name]) => name === 'efileAndEverify')).toHaveLength(1);
  expect(toasts).toEqual([]);
});

it('sends nothing that can’t be right', async () => {
  stage.drawing.setToCanvasStore('user', '  ');
  stage.drawing.setToCanvasStore('typed', '12345a');
  await press('enter');
  await press('submit');
  expect(site.calls).toEqual([]);
  expect(texts()).toEqual(['Fields cannot be empty', 'Please enter OTP received on Aadhaar linked mobile number']);
});
