import { expect, it } from 'vitest';
import { hostsOf } from '@/filing/hosts';
import { workflow } from '@/filing/workflow';
import { readSettings } from '@/services/readSettings';
import { testSandbox } from './testSandbox';

const sandbox = testSandbox();

it('has a page for every link in the tax return', async () => {
  const { origin } = sandbox;
  const { canvases } = workflow(hostsOf(readSettings({}, origin)));
  const texts: string[] = [];
  JSON.stringify(canvases, (_, value) => {
    if (typeof value === 'string' && value.startsWith(origin)) texts.push(value);
    return value;
  });
  const missing: string[] = [];
  for (const address of new Set(texts)) {
    const answer = await fetch(address);
    if (answer.status === 404) missing.push(address.slice(origin.length));
  }
  expect(missing).toEqual([]);
});
