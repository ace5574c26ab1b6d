import { readdirSync, readFileSync } from 'node:fs';
import { buildSchema, introspectionFromSchema } from 'graphql';
import { expect, it } from 'vitest';
import { readSettings } from '@/services/readSettings';
import { checkWorkflow } from '@/workflow/check';
import { Schema } from '@/workflow/schema';
import { hostsOf } from './hosts';
import { Canvases } from './names';
import { workflow } from './workflow';

const hosts = hostsOf(readSettings({}, 'https://maker.example'));
const contract = 'sandbox/schema/filing';
const parts = readdirSync(contract).map((file) => readFileSync(`${contract}/${file}`, 'utf8'));
const schema = new Schema(introspectionFromSchema(buildSchema(parts.join('\n'))), () => {});

/** Canvases that others lead to and that are still to be written. */
const carried = new Set(workflow(hosts).canvases.map(({ name }) => name));
const toCome = Object.values(Canvases).filter((name) => !carried.has(name));

it('asks the server for nothing that it lacks, and leads nowhere by mistake', () => {
  const problems = checkWorkflow(workflow(hosts), schema);
  const isToCome = (problem: string) => toCome.some((name) => problem.endsWith(`unknown canvas "${name}"`));
  expect(problems.filter((problem) => !isToCome(problem))).toEqual([]);
});

it('is plain JSON, so that the server can give it to the app', () => {
  expect(JSON.parse(JSON.stringify(workflow(hosts)))).toEqual(workflow(hosts));
});
