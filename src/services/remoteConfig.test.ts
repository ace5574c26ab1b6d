import { expect, it, vi } from 'vitest';
import { remoteConfig, remoteConfigDocument } from './remoteConfig';

const parameter = vi.hoisted(() => ({ text: '' }));
vi.mock('@/platform/remoteConfig', () => ({ remoteConfiguration: { text: () => parameter.text } }));

it('is an empty record until there is a readable document', () => {
  expect([remoteConfig(), remoteConfigDocument().state]).toEqual([{}, 'absent']);
  for (const damaged of ['{"splashVersion":', '7', 'null']) {
    parameter.text = damaged;
    expect([remoteConfig(), remoteConfigDocument().state]).toEqual([{}, 'damaged']);
  }
  parameter.text = '{"splashVersion":2}';
  expect([remoteConfig(), remoteConfigDocument().state]).toEqual([{ splashVersion: 2 }, 'read']);
  expect(remoteConfig()).toBe(remoteConfig());
});
