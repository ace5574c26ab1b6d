import { sendFilingRequest } from '@/filing/sendFilingRequest';
import { filingEntity } from '../filingEntity';
import type { Employer } from './form16Answer';

const QUERY = `query ($financialYear: Int, $entityIndex: Int) {
  user { baseEntity(financialYear: $financialYear, entityIndex: $entityIndex) {
    baseTaxRecord { salarySection { all { nameOfEmployer tanOfEmployer } } }
  } }
}`;

interface Answer {
  user: { baseEntity: { baseTaxRecord: { salarySection: { all: Employer[] } } } };
}

/** The employers in the user's return. Rejects if the server can't be reached. */
export async function employersInReturn(): Promise<Employer[]> {
  const { index: entityIndex, finYear: financialYear } = filingEntity();
  const answer = await sendFilingRequest({ query: QUERY, variables: { financialYear, entityIndex } });
  const { user } = answer as unknown as Answer;
  return user.baseEntity.baseTaxRecord.salarySection.all;
}
