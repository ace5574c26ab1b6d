import { readdirSync, readFileSync } from 'node:fs';
import { buildSchema, introspectionFromSchema } from 'graphql';
import { expect, it, vi } from 'vitest';
import { readSettings } from '@/services/readSettings';
import { objectsIn } from '@/workflow/canvasObjects';
import { checkWorkflow } from '@/workflow/check';
import { eachComponent } from '@/workflow/components';
import { Schema } from '@/workflow/schema';
import type { MutationCall } from '@/workflow/types';
import { platforms } from './canvases/gainsByStatement/platforms';
import { ShareDisplay } from './enums';
import { functions } from './functions/handleRendererFunctions';
import { hostsOf } from './hosts';
import { workflow } from './workflow';

// These modules need the phone or a browser and can't be loaded here.
vi.mock('@/app/messages/inAppRating', () => ({}));
vi.mock('@/platform/attribution', () => ({}));
vi.mock('@/platform/cookies', () => ({}));
vi.mock('@/platform/files', () => ({}));
vi.mock('@/platform/nativeModules', () => ({}));
vi.mock('@/platform/network', () => ({}));
vi.mock('@/platform/opener', () => ({}));
vi.mock('@/platform/pickers', () => ({}));
vi.mock('@/platform/share', () => ({}));
vi.mock('@/services/analytics', () => ({}));
vi.mock('@/services/errors', () => ({}));
vi.mock('@/services/platformChecks', () => ({}));
vi.mock('@/services/search', () => ({ searchIndex: () => ({}) }));
vi.mock('@/services/storage', () => ({}));
vi.mock('@/services/supportMail', () => ({}));
vi.mock('@/workflow/sender', () => ({}));
vi.mock('@/workflow/showToast', () => ({}));

const hosts = hostsOf(readSettings({}, 'https://maker.example'));
const contract = 'sandbox/schema/filing';
const parts = readdirSync(contract).map((file) => readFileSync(`${contract}/${file}`, 'utf8'));
const schema = new Schema(introspectionFromSchema(buildSchema(parts.join('\n'))), () => {});

it('uses only nodes, functions and canvases that exist', () => {
  const problems = checkWorkflow(workflow(hosts), schema, Object.keys(functions));
  expect(problems).toEqual([]);
});

it('is plain JSON, so that the server can give it to the app', () => {
  expect(JSON.parse(JSON.stringify(workflow(hosts)))).toEqual(workflow(hosts));
});

it('has another version once anything on a page has changed, so that phones fetch it', () => {
  const other = hostsOf(readSettings({}, 'https://other.example'));
  expect(workflow(other).version).not.toBe(workflow(hosts).version);
});

it('has no sheet whose fields write into a record before its own button is pressed', () => {
  const sheets = [...eachComponent(workflow(hosts).canvases)].filter((each) => each.componentType === 'BottomSheet');
  const inputs = sheets.flatMap((sheet) => [...eachComponent(sheet)]).filter((each) => 'node' in each);
  expect(inputs.length).toBeGreaterThan(0);
  expect(inputs.filter((each) => 'node' in each && !each.isNotGraphType)).toEqual([]);
});

it('deletes on each form the record that the form edits', () => {
  const namesOf = (canvas: object, kind: 'SaveAction' | 'RunMutation') =>
    [...objectsIn(canvas)]
      .filter(({ actionType }) => actionType === kind)
      .flatMap(({ mutations }) => [mutations as MutationCall | MutationCall[]].flat().map(({ name }) => name));
  const forms = workflow(hosts).canvases.flatMap((canvas) => {
    const edited = namesOf(canvas, 'SaveAction').map((name) => name.replace('update', 'delete'));
    const deleted = namesOf(canvas, 'RunMutation').filter((name) => name.startsWith('delete'));
    return edited.length ? deleted.map((name) => ({ name, edited })) : [];
  });
  expect(forms.length).toBeGreaterThan(5);
  expect(forms.filter(({ name, edited }) => !edited.some((each) => name.startsWith(each)))).toEqual([]);
});

it('uploads the statements of each broker by a code of its own, since the server reads each in another way', () => {
  const codes = platforms.map(({ code }) => code);
  expect(codes).toEqual([...new Set(codes)]);
});

it('calls exactly those securities "Non …" that are not of the kind', () => {
  const wrong = Object.entries(ShareDisplay).filter(
    ([type, label]) => type.includes('NON_') !== label.includes('Non '),
  );
  expect(wrong).toEqual([]);
});

it('shows another value in each row of a card', () => {
  const rows = [...eachComponent(workflow(hosts).canvases)]
    .filter((each) => each.componentType === 'SimpleCard')
    .filter(({ attributes }) => attributes?.type === 'summary')
    .map(({ components = [] }) => components.map((row) => JSON.stringify(row).match(/"dataKey":"[^"]+"/)?.[0]));
  expect(rows.flat().length).toBeGreaterThan(0);
  expect(rows.filter((keys) => new Set(keys).size < keys.length)).toEqual([]);
});
