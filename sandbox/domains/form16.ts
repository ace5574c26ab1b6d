import { PDFDocument } from '@cantoo/pdf-lib';
import type { Domain } from '../domain';
import { asText } from '../filing/money';
import { returnOf } from '../filing/returns';
import { addSalary, changedSalary, jobsAt } from '../filing/salary';
import { EMPLOYER } from '../filing/seeds';
import { taxpayerOf } from '../filing/taxpayer';

const ENCRYPTED = 10;
const OTHER_PAN = 5;
const FORM_26AS = 1;

/** Test documents contain the values to read in a comment after their end: `%read {"deductionSection80g":"20000"}`. */
function valuesInComment(file: Buffer): Record<string, unknown> | null {
  const [, found] = /%read (\{.*\})/.exec(file.subarray(-2000).toString('latin1')) ?? [];
  return found ? JSON.parse(found) : null;
}

export const opens = (file: ArrayBuffer | Buffer, password = '') =>
  PDFDocument.load(file, { password, updateMetadata: false }).then(
    () => true,
    () => false,
  );

/** Simulates the service that reads salary statements into the return. */
export const domain: Domain = {
  name: 'form16',
  routes: {
    async 'POST /form16'(request, context) {
      const { person, world } = context;
      if (!person) return new Response('Please sign in first.', { status: 401 });
      const { base64File, password } = (await request.json()) as { base64File: string; password?: string };
      const file = Buffer.from(base64File, 'base64');
      const comment = valuesInComment(file);
      const { type = 0, ...found } = comment ?? {};
      const taxReturn = returnOf(context);
      // Any other document is taken for that of the employer that the user has entered.
      const employer = (comment ? null : taxReturn.salaries.findLast((job) => job.nameOfEmployer)) ?? EMPLOYER;
      const taxpayer = taxpayerOf(person, world);
      // The documents must be for the PAN in the return. If it has none yet, any PAN is accepted.
      const expectedPan = taxReturn.person.pan ?? taxpayer.pan;
      const values = {
        reasonOfFailure: (await opens(file, password)) ? 0 : ENCRYPTED,
        hasPartB: type !== FORM_26AS,
        tan: employer.tanOfEmployer ?? EMPLOYER.tanOfEmployer,
        pan: expectedPan,
        nameOfEmployee: taxpayer.fullName,
        nameOfEmployer: employer.nameOfEmployer,
        tdsOnSalary: '150000',
        grossTotalIncome: '1147500',
        taxOnTotalIncome: '150000',
        incomeFromPreviousEmployer: null,
        tdsOnSalaryFromPreviousEmployer: null,
        deductionSection80g: null,
        ...found,
      };
      if (expectedPan && values.pan !== expectedPan) values.reasonOfFailure = OTHER_PAN;
      const wasDataAssigned = values.reasonOfFailure === 0;
      if (wasDataAssigned) {
        const document = {
          nameOfEmployer: values.nameOfEmployer,
          tanOfEmployer: values.tan,
          tdsSalary: values.tdsOnSalary,
          ...(values.hasPartB && {
            salaryAsPerSec17: asText(Number(values.grossTotalIncome) + 52_500),
            deductionsUnder161A: '50000',
            professionalTax: '2500',
          }),
        };
        const [job, ...others] = jobsAt(document, taxReturn.salaries);
        // The employer's figures replace typed ones, unless the user has split them into several jobs. Parts,
        // exemptions, and the type and address of the employer are kept, since only the user knows them.
        if (job && others.length === 0) Object.assign(job, changedSalary(job, document));
        // Adds the job, or fills in what is blank.
        addSalary(taxReturn.salaries, { ...EMPLOYER, ...document });
        taxReturn.hasBegun = true;
      }
      return {
        isParsingFailed: !wasDataAssigned,
        failMessage: wasDataAssigned ? null : 'The document was not used.',
        parsedPdfType: type,
        pdfParsedValues: { ...values, wasDataAssigned },
        pdfDiscrepancyValues: { entityPan: expectedPan },
        form26ASParsedValues: {
          panOfEmployee: values.pan,
          nameOfEmployee: values.nameOfEmployee,
          totalAmountCredited: values.grossTotalIncome,
          totalTaxDeducted: values.tdsOnSalary,
        },
      };
    },
  },
};
