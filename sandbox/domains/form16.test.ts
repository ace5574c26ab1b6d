import { PDFDocument } from '@cantoo/pdf-lib';
import { expect, it } from 'vitest';
import { returnOf } from '../filing/returns';
import { changedSalary } from '../filing/salary';
import type { SalaryInput } from '../filing/schema.generated';
import { PEOPLE, type Person } from '../people';
import { World } from '../world';
import { domain } from './form16';

const [SOMEBODY] = PEOPLE as [Person];

/** A person's return, and a function that reads a document into it. */
function reader(person: Person, ...typed: SalaryInput[]) {
  const world = new World();
  world.addPerson(person);
  const context = { world, person, sid: null, origin: '' };
  const taxReturn = returnOf(context);
  taxReturn.salaries.push(...typed.map((salary) => changedSalary(null, salary)));
  const read = async (values: object) => {
    const document = await PDFDocument.create();
    document.addPage();
    const file = Buffer.concat([await document.save(), Buffer.from(`\n%read ${JSON.stringify(values)}\n`)]);
    const body = JSON.stringify({ base64File: file.toString('base64') });
    const request = new Request('http://sandbox/form16', { method: 'POST', body });
    const answer = await domain.routes?.['POST /form16']?.(request, context, {});
    return answer as { pdfDiscrepancyValues: { entityPan: string | null } };
  };
  return { taxReturn, read };
}

it('accepts only documents of the person that the return is for', async () => {
  const newcomer = { ...SOMEBODY, key: 'somebody', fullName: '', pan: null };
  const [own, other] = ['AAAPI1234K', 'BBBPI1234K'];
  const outcome = async (person: Person, pan: string, panOfReturn: string | null) => {
    const { taxReturn, read } = reader(person);
    taxReturn.person.pan = panOfReturn;
    const { pdfDiscrepancyValues } = await read({ pan });
    return [taxReturn.salaries.length, pdfDiscrepancyValues.entityPan];
  };
  expect(await outcome(newcomer, own, own)).toEqual([1, own]);
  expect(await outcome(newcomer, other, own)).toEqual([0, own]);
  expect(await outcome(newcomer, own, null)).toEqual([1, null]);
  expect(await outcome({ ...newcomer, pan: own }, other, null)).toEqual([0, own]);
});

it.each<[string, SalaryInput, jobs: number]>([
  ['another employer', { nameOfEmployer: 'Infinia Foods' }, 2],
  ['the employer without the TAN', { nameOfEmployer: 'Infinia Systems Pvt. Ltd.' }, 1],
  ['a short name', { nameOfEmployer: 'infinia' }, 1],
  ['another name with the same TAN', { nameOfEmployer: 'My office', tanOfEmployer: 'BLRI04215C' }, 1],
  ['another branch', { nameOfEmployer: 'Infinia Systems', tanOfEmployer: 'MUMI07133B' }, 2],
  ['a job without a name', { salaryAsPerSec17: '300000' }, 2],
])('recognises whether a document is about the same job: %s', async (_case, typed, jobs) => {
  const { taxReturn, read } = reader(SOMEBODY, typed);
  await read({});
  expect(taxReturn.salaries).toHaveLength(jobs);
});

it('updates only the tax from a document without the salary', async () => {
  const { taxReturn, read } = reader(SOMEBODY);
  const reads = async (values: object) => {
    await read(values);
    return taxReturn.salaries.map(({ tdsSalary, salaryAsPerSec17 }) => [tdsSalary, salaryAsPerSec17]);
  };
  expect(await reads({ type: 1 })).toEqual([['150000', null]]);
  expect(await reads({})).toEqual([['150000', '1200000']]);
  expect(await reads({ hasPartB: false, tdsOnSalary: '145000' })).toEqual([['145000', '1200000']]);
});

it('replaces the typed salary, and keeps its parts, perquisites and exemptions, and the kind of employer', async () => {
  const employer = { employerCategory: 'CENTRAL_GOVERNMENT', employerAddress: { pincode: '110001' } } as const;
  const details = { ...employer, hraAllowance: '240000', hRAExemptionUnder10: '90000', valueOfPerqs: '30000' };
  const typed = { nameOfEmployer: 'Infinia Systems', salaryAsPerSec17: '1170000', tdsSalary: '15000' };
  const { taxReturn, read } = reader(SOMEBODY, { ...typed, ...details });
  await read({});
  expect(taxReturn.salaries).toMatchObject([{ ...details, salaryAsPerSec17: '1200000', tdsSalary: '150000' }]);
});

it('completes several jobs at one employer, and does not replace them', async () => {
  const job = { nameOfEmployer: 'Infinia Systems', salaryAsPerSec17: '600000' };
  const { taxReturn, read } = reader(SOMEBODY, job, job);
  await read({});
  expect(taxReturn.salaries.map(({ salaryAsPerSec17, tdsSalary }) => [salaryAsPerSec17, tdsSalary])).toEqual([
    ['600000', '150000'],
    ['600000', null],
  ]);
});
