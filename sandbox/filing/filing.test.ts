import { type GraphQLObjectType, getNamedType, isObjectType } from 'graphql';
import { describe, expect, it } from 'vitest';
import { PEOPLE } from '../people';
import type { GraphqlAnswer } from '../process';
import { testSandbox } from '../testSandbox';
import { filingSchema } from './merging';
import type { TaxReturn } from './records';
import { SALES_ELSEWHERE } from './statements';

const sandbox = testSandbox();

async function ask(sid: string, query: string, variables = {}): Promise<GraphqlAnswer> {
  const headers = { 'content-type': 'application/json', ...(sid && { sid }) };
  const body = JSON.stringify({ query, variables });
  return (await fetch(`${sandbox.origin}/filing/graphql`, { method: 'POST', headers, body })).json();
}

const sessionOf = async (person: string) => (await sandbox.ask<{ sid: string }>('be', { person })).sid;

/** The text of a query for all fields of a type. */
function allOf(type: GraphQLObjectType): string {
  const fields = Object.values(type.getFields()).map((field) => {
    const inner = getNamedType(field.type);
    return isObjectType(inner) ? `${field.name} ${allOf(inner)}` : field.name;
  });
  return `{ ${fields.join(' ')} }`;
}

describe('the filing endpoint', () => {
  it.each(PEOPLE.map(({ key }) => key))('returns every field of the return of %s', async (key) => {
    const { errors } = await ask(await sessionOf(key), allOf(filingSchema.getQueryType() as GraphQLObjectType));
    expect(errors).toBeUndefined();
  });

  it.each(['', 'unknown'])('refuses the session "%s"', async (sid) => {
    const { errors } = await ask(sid, '{ user { userName } }');
    expect(errors?.[0]?.extensions?.code).toBe('UNAUTHENTICATED');
  });

  it('fills in a new return with the details from the investment account only', async () => {
    const personIn = async (person: string) => {
      await sandbox.ask('taxReturn', { person, stage: 'none' });
      const query = '{ user { baseEntity { permanentInfo { pan dateOfBirth fullName gender fatherName } } } }';
      const { data } = await ask(await sessionOf(person), query);
      return data?.user.baseEntity.permanentInfo;
    };
    const nothing = { pan: null, dateOfBirth: null, fullName: null, gender: null, fatherName: null };
    expect(await personIn('vikram')).toEqual(nothing);
    const given = { pan: 'AHTPJ5527M', dateOfBirth: '25/01/1991', fullName: 'Meera Joshi', gender: 'FEMALE' };
    expect(await personIn('meera')).toEqual({ ...nothing, ...given });
  });

  it('keeps missing fields, clears null fields, and replaces lists without their empty rows', async () => {
    const sid = await sessionOf('nina');
    const save = async (salary: object, index = 0) => {
      const text = `mutation ($salary: SalaryInput!, $index: Int) { updateSalary(salary: $salary, index: $index) {
        index nameOfEmployer tdsSalary employerAddress { country pincode } otherAllowances { description amount } } }`;
      const { data, errors } = await ask(sid, text, { salary, index });
      return data?.updateSalary ?? errors?.[0]?.message;
    };
    await save({ nameOfEmployer: 'Lotus Mills', tdsSalary: '9000', employerAddress: { country: 'INDIA' } });
    await save({ otherAllowances: [{ description: 'Gratuity', amount: '700' }] });
    expect(
      await save({
        tdsSalary: null,
        employerAddress: { pincode: '380009' },
        otherAllowances: [
          { description: 'Others', amount: '' },
          { description: 'Annuity or pension', amount: '5000' },
        ],
      }),
    ).toEqual({
      index: 0,
      nameOfEmployer: 'Lotus Mills',
      tdsSalary: null,
      employerAddress: { country: 'INDIA', pincode: '380009' },
      otherAllowances: [{ description: 'Annuity or pension', amount: '5000' }],
    });
    expect(await save({ nameOfEmployer: 'Annapurna Foods' }, 1)).toMatchObject({ index: 1 });
    expect(await save({ nameOfEmployer: 'Nobody' }, 3)).toContain("can't be saved");
    // A row that was never saved can be deleted, too.
    const { data } = await ask(sid, 'mutation { deleteSalary(index: 2) { count } }');
    expect(data).toEqual({ deleteSalary: { count: 2 } });
  });

  it('adds a sale once, even if its form is sent twice, and only with both dates', async () => {
    const sid = await sessionOf('nina');
    const add = async (dateOfPurchase: string) => {
      const anyOtherAsset = { dateOfPurchase, dateOfSale: '10/06/2022' };
      const text = `mutation ($anyOtherAsset: AnyOtherAssetInput!) {
        updateAnyOtherAsset(anyOtherAsset: $anyOtherAsset) { id termType } }`;
      const { data, errors } = await ask(sid, text, { anyOtherAsset });
      return data?.updateAnyOtherAsset ?? errors?.[0]?.message;
    };
    expect(await add('10/01')).toContain('dates');
    const first = await add('10/01/2015');
    expect(first).toMatchObject({ termType: 'LONG_TERM' });
    expect(await add('10/01/2015')).toEqual(first);
    expect((await add('11/01/2015')).id).not.toBe(first.id);
    const query = `{ user { baseEntity { summary { whichItr } validation { sectionValidity { item isValid } }
      baseTaxRecord { capitalGainSection { count } } } } }`;
    const inReturn = async () => (await ask(sid, query)).data?.user.baseEntity;
    const gains = 'user.baseEntity.baseTaxRecord.capitalGainSection';
    // As long as they have only their dates, they count nowhere.
    expect(await inReturn()).toMatchObject({
      summary: { whichItr: 'ITR1' },
      validation: { sectionValidity: expect.arrayContaining([{ item: gains, isValid: true }]) },
      baseTaxRecord: { capitalGainSection: { count: 0 } },
    });
    // The second form was saved with all its fields blank.
    await ask(sid, `mutation { updateAnyOtherAsset(anyOtherAsset: { id: "${first.id}" }) { id } }`);
    expect(await inReturn()).toMatchObject({
      validation: { sectionValidity: expect.arrayContaining([{ item: gains, isValid: false }]) },
      baseTaxRecord: { capitalGainSection: { count: 1 } },
    });
  });

  it('applies a fault to the next request of a mutation only', async () => {
    const sid = await sessionOf('nina');
    const save = () => ask(sid, 'mutation { updateAddress(address: { mobile: "9820011001" }) { mobile } }');
    await sandbox.ask('fault', { operation: 'updateAddress', kind: 'refuse', message: 'Not now' });
    expect((await save()).errors?.[0]?.message).toBe('Not now');
    expect((await save()).data).toEqual({ updateAddress: { mobile: '9820011001' } });
  });
});

describe('filing a return', () => {
  const STATE = '{ user { baseEntity { myAccountState filingInfo { acknowledgmentNumber hasFiledViaEri } } } }';

  async function file(sid: string, purpose: number) {
    const base = `${sandbox.origin}/tallix/paytax/y2023/0`;
    const headers = { cookie: `sid=${sid}` };
    let answer = await (await fetch(`${base}/GetEfilingJson?purpose=${purpose}`, { method: 'POST', headers })).json();
    const { filingId } = answer.extraParams ?? {};
    while (answer.identifier) {
      const question = `${answer.targetActionToCheck}?filingId=${filingId}&identifier=${answer.identifier}`;
      answer = await (await fetch(`${base}/${question}`, { headers })).json();
    }
    return answer;
  }

  it('assigns one acknowledgement number', async () => {
    await sandbox.ask('taxReturn', { person: 'asha', stage: 'refund' });
    const sid = await sessionOf('asha');
    const { data } = await file(sid, 1);
    expect(data).toEqual({ isSuccessful: true, acknowledgementNo: expect.stringMatching(/^\d{15}$/) });
    expect((await ask(sid, STATE)).data.user.baseEntity).toEqual({
      myAccountState: 'FILING_DONE',
      filingInfo: { acknowledgmentNumber: data.acknowledgementNo, hasFiledViaEri: true },
    });
    expect(await file(sid, 1)).toEqual({ errorMessage: 'This return was filed before.' });
  });

  it.each(['asha', 'arjun', 'kabir'])('keeps the report of %s as it was filed after later changes', async (key) => {
    const sid = await sessionOf(key);
    // The other two people have already filed their returns.
    if (key === 'asha') {
      await sandbox.ask('taxReturn', { person: key, stage: 'refund' });
      await file(sid, 1);
    }
    const report = async () => {
      const address = `${sandbox.origin}/tallix/paytax/y2023/0/CompleteReportVontra`;
      return (await fetch(address, { headers: { cookie: `sid=${sid}` } })).text();
    };
    const before = await report();
    expect(before).toContain('12,00,000');
    await ask(sid, 'mutation { updateSalary(salary: { salaryAsPerSec17: "900000" }) { index } }');
    expect(await report()).toBe(before);
  });

  it.each([
    [
      'refused since the name differs',
      'failed',
      1,
      { data: { isSuccessful: false, messages: [{ code: 'NameMismatch' }] } },
    ],
    ['stopped by an unpaid plan', 'paywall', 1, { downloadJsonStatus: 'RedirectToPaywall' }],
    ['stopped by missing details', 'begun', 1, { errorMessage: expect.stringContaining('missing') }],
    ['prepared for a download', 'refund', 0, { downloadJsonStatus: 'Successful' }],
  ])('%s', async (_case, stage, purpose, expected) => {
    await sandbox.ask('taxReturn', { person: 'nina', stage });
    const sid = await sessionOf('nina');
    expect(await file(sid, purpose)).toMatchObject(expected);
    expect((await ask(sid, STATE)).data.user.baseEntity.filingInfo.acknowledgmentNumber).toBeNull();
  });
});

describe('a broker’s statement', () => {
  async function upload(sid: string, name: string, password?: string) {
    const query = `mutation ($file: Upload!, $password: String) {
      uploadFile(file: $file, password: $password) { taskId statusQuery } }`;
    const form = new FormData();
    form.append('operations', JSON.stringify({ query, variables: { file: null, password } }));
    form.append('map', JSON.stringify({ 0: ['variables.file'] }));
    form.append('0', new File(['date,price'], name));
    const answer = await fetch(`${sandbox.origin}/filing/graphql`, { method: 'POST', headers: { sid }, body: form });
    const { taskId, statusQuery } = (await answer.json()).data.uploadFile;
    return async (more = '') => {
      const text = `{ user { baseEntity { ${statusQuery}(taskId: "${taskId}" ${more}) { status }
        baseTaxRecord { capitalGainSection { count } } } } }`;
      const { baseEntity } = (await ask(sid, text)).data.user;
      return [baseEntity[statusQuery].status, baseEntity.baseTaxRecord.capitalGainSection.count];
    };
  }

  it('adds its sales once, as soon as the missing information is there', async () => {
    const sid = await sessionOf('nina');
    expect(await (await upload(sid, 'protected.pdf', 'guess'))()).toEqual(['DOCUMENT_SERVICE_FAILURE', 0]);
    const read = await upload(sid, 'missing-pan.csv');
    expect(await read()).toEqual(['MISSING_PAN', 0]);
    expect(await read('ignoreMissingPan: true')).toEqual(['PARSE_SUCCESSFUL', 2]);
    expect(await read('ignoreMissingPan: true')).toEqual(['PARSE_SUCCESSFUL', 2]);
    expect(await (await upload(sid, 'again.csv'))()).toEqual(['PARSE_SUCCESSFUL', 2]);

    const enter = (records: unknown[] = []) => sandbox.ask<TaxReturn>('enterReturn', { person: 'nina', records });
    const id = (await enter()).sales[0]?.record.id;
    await enter([['updateShare', { share: { id, totalSalePrice: '105000' } }]]);
    expect(await (await upload(sid, 'after-a-correction.csv'))()).toEqual(['PARSE_SUCCESSFUL', 2]);
    expect((await enter()).sales[0]?.record.totalSalePrice).toBe('105000');

    const { shareType: _, descriptionOfAsset: __, ...typed } = SALES_ELSEWHERE[0]!;
    // The statement says that the transaction tax was paid, unless the user has said that it was not.
    for (const isSttPaid of [null, false]) {
      await enter([
        ['deleteAllAssets', {}],
        ['updateShare', { share: { ...typed, totalSalePrice: '1,04,000', transferExpenses: null, isSttPaid } }],
      ]);
      expect(await (await upload(sid, 'after-typing.csv'))()).toEqual(['PARSE_SUCCESSFUL', 2]);
      expect((await enter()).sales[0]?.record).toMatchObject({ isSttPaid: isSttPaid ?? true });
    }
    const left = (await enter([['deleteAllShares', {}]])).sales;
    expect(left).toMatchObject([{ record: { shareType: 'EQUITY_ORIENTED_MUTUAL_FUND' } }]);
  });
});
