import { PDFDocument } from '@cantoo/pdf-lib';
import { expect, it } from 'vitest';
import { returnOf } from '../filing/returns';
import { changedSalary } from '../filing/salary';
import { PEOPLE, type Person } from '../people';
import { World } from '../world';
import { domain } from './form16';

/** What comes of a document with a PAN, for somebody whose return names one. */
async function read(person: Person, pan: string, panOfReturn: string | null, typed?: string) {
  const world = new World();
  world.admit(person);
  const context = { world, person, sid: null, origin: '' };
  const taxReturn = returnOf(context);
  taxReturn.person.pan = panOfReturn;
  if (typed) taxReturn.salaries.push(changedSalary(null, { nameOfEmployer: typed }));
  const document = await PDFDocument.create();
  document.addPage();
  const file = Buffer.concat([await document.save(), Buffer.from(`\n%read ${JSON.stringify({ pan })}\n`)]);
  const body = JSON.stringify({ base64File: file.toString('base64') });
  const request = new Request('http://sandbox/form16', { method: 'POST', body });
  const answer = await domain.routes?.['POST /form16']?.(request, context, {});
  const { pdfDiscrepancyValues } = answer as { pdfDiscrepancyValues: { entityPan: string | null } };
  return [taxReturn.salaries.length, pdfDiscrepancyValues.entityPan];
}

it('takes the documents of whoever the return is for', async () => {
  const newcomer = { ...PEOPLE[0]!, key: 'somebody', fullName: '', pan: null };
  const [own, other] = ['AAAPI1234K', 'BBBPI1234K'];
  expect(await read(newcomer, own, own)).toEqual([1, own]);
  expect(await read(newcomer, other, own)).toEqual([0, own]);
  expect(await read(newcomer, own, null)).toEqual([1, null]);
  expect(await read({ ...newcomer, pan: own }, other, null)).toEqual([0, own]);
});

it('knows an employer who was typed without the number of the document', async () => {
  const [somebody] = PEOPLE as [Person];
  const employers = async (typed: string) => (await read(somebody, 'AAAPI1234K', 'AAAPI1234K', typed))[0];
  expect(await employers('Infinia Systems')).toBe(1);
  expect(await employers('Lotus Mills')).toBe(2);
});

it('takes the tax from a paper that lacks the salary, and leaves the salary alone', async () => {
  const [person] = PEOPLE as [Person];
  const world = new World();
  world.admit(person);
  const context = { world, person, sid: null, origin: '' };
  const { salaries } = returnOf(context);
  const reads = async (told: object) => {
    const document = await PDFDocument.create();
    document.addPage();
    const file = Buffer.concat([await document.save(), Buffer.from(`\n%read ${JSON.stringify(told)}\n`)]);
    const body = JSON.stringify({ base64File: file.toString('base64') });
    const request = new Request('http://sandbox/form16', { method: 'POST', body });
    await domain.routes?.['POST /form16']?.(request, context, {});
    return salaries.map(({ tdsSalary, salaryAsPerSec17 }) => [tdsSalary, salaryAsPerSec17]);
  };
  expect(await reads({ type: 1 })).toEqual([['150000', null]]);
  expect(await reads({})).toEqual([['150000', '1200000']]);
  expect(await reads({ hasPartB: false, tdsOnSalary: '145000' })).toEqual([['145000', '1200000']]);
});
