import { beforeEach, expect, it, vi } from 'vitest';
import { endSession } from '@/services/sessionSpan';
import { Context } from '@/workflow/stores';
import { type FilingWorkflow, getFilingWorkflowFromMemory } from './loadedWorkflow';
import { storeFilingWorkflow } from './storedWorkflow';
import { ensureFilingWorkflow, warmUpFilingWorkflow } from './warmUp';

const phone = vi.hoisted(() => ({
  sid: null as string | null,
  told: null as string | null,
  files: new Map<string, Uint8Array>(),
}));
const server = vi.hoisted(() => ({ version: '1', isDown: false, asked: [] as string[], meanwhile: () => {} }));

vi.mock('@/platform/files', () => ({
  files: {
    documents: {
      read: async (name: string) => phone.files.get(name) ?? null,
      write: async (name: string, content: Uint8Array) => void phone.files.set(name, content),
      remove: async (name: string) => void phone.files.delete(name),
    },
  },
}));
vi.mock('@/platform/http', () => ({
  httpFetch: async (address: string) => {
    const part = address.split('/').at(-1) as string;
    server.asked.push(part);
    server.meanwhile();
    if (server.isDown) throw new Error('No connection');
    const { version } = server;
    const answers: Record<string, unknown> = {
      versions: { versions: { returns: { current: Number(version) } } },
      schema: { __schema: {} },
      sketch: { name: 'returns', version, canvases: [{ name: 'Entry' }] },
    };
    return Response.json(answers[part]);
  },
}));
vi.mock('@/platform/device', () => ({ device: { os: 'android' } }));
vi.mock('@/services/storage', () => ({ retrieveData: async () => (phone.told = phone.sid) }));
vi.mock('@/services/settings', () => ({ settings: { TALLIX_BASE_URL: 'https://api.example', ENV: 'prod' } }));
vi.mock('@/services/ownHost', () => ({ isOwnHost: () => true }));
vi.mock('@/services/errors', () => ({ logError: vi.fn() }));
vi.mock('@/services/analytics', () => ({ recordView: vi.fn() }));
vi.mock('@/services/funnelMetrics', () => ({ FunnelMetrics: { init: vi.fn() } }));

const loadedVersion = () => getFilingWorkflowFromMemory()?.workflow.sketch.version;

beforeEach(() => {
  endSession();
  phone.files.clear();
  Object.assign(server, { version: '1', isDown: false, asked: [], meanwhile: () => {} });
  phone.sid = 'asha';
});

it('fetches the workflow once, and again when the server has a newer one', async () => {
  await warmUpFilingWorkflow();
  await vi.waitFor(() => expect(phone.files.size).toBe(1));
  expect(loadedVersion()).toBe('1');
  expect(Context.getData('zeroString')).toBe('0');

  server.asked = [];
  await warmUpFilingWorkflow();
  expect([loadedVersion(), server.asked]).toEqual(['1', ['versions']]);

  server.version = '2';
  await warmUpFilingWorkflow();
  await vi.waitFor(() => expect(loadedVersion()).toBe('2'));
});

it('is loaded when a return is opened, unless it is loaded or loading', async () => {
  server.isDown = true;
  await ensureFilingWorkflow();
  expect(getFilingWorkflowFromMemory()?.error).toBeTruthy();
  Object.assign(server, { isDown: false, asked: [] });
  await Promise.all([ensureFilingWorkflow(), ensureFilingWorkflow()]);
  await ensureFilingWorkflow();
  expect([loadedVersion(), server.asked]).toEqual(['1', ['schema', 'sketch']]);
});

it('uses the stored workflow while the server can’t be reached, and fails if there is none', async () => {
  server.isDown = true;
  await warmUpFilingWorkflow();
  await vi.waitFor(() => expect(getFilingWorkflowFromMemory()?.error).toEqual(new Error('No connection')));
  expect(phone.files.size).toBe(0);

  server.isDown = false;
  await warmUpFilingWorkflow();
  await vi.waitFor(() => expect(phone.files.size).toBe(1));
  server.isDown = true;
  await warmUpFilingWorkflow();
  expect(getFilingWorkflowFromMemory()).toMatchObject({ sid: 'asha', error: null });
});

it('fetches the workflow if an older app has stored one of another form', async () => {
  await storeFilingWorkflow({ createTimeStamp: 0 } as FilingWorkflow);
  await warmUpFilingWorkflow();
  expect(loadedVersion()).toBe('1');
});

it('keeps nothing for a user who signs out while the server is asked', async () => {
  const signOut = () => {
    phone.sid = null;
  };
  await warmUpFilingWorkflow();
  await vi.waitFor(() => expect(phone.files.size).toBe(1));
  server.meanwhile = signOut;
  await warmUpFilingWorkflow();
  expect(server.asked.at(-1)).toBe('versions');
  expect(getFilingWorkflowFromMemory()).toBeNull();

  endSession();
  phone.files.clear();
  expect(Context.getData('zeroString')).toBeUndefined();
  phone.sid = 'ravi';
  await warmUpFilingWorkflow();
  expect(server.asked.at(-1)).toBe('sketch');
  // Before it uses the fetched workflow, it reads the session again.
  await vi.waitFor(() => expect(phone.told).toBeNull());
  expect([getFilingWorkflowFromMemory(), phone.files.size]).toEqual([null, 0]);
});
