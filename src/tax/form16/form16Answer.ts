import { season } from '@/filing/season';
import { NumberFormatUtils } from '@/services/numberFormat';

type Text = string | null | undefined;

/** The response of the service that reads the documents. */
export interface Form16ParseResult {
  isParsingFailed?: boolean;
  failMessage?: Text;
  parsedPdfType?: number;
  pdfParsedValues?: {
    /** The values were entered into the user's return. */
    wasDataAssigned?: boolean;
    reasonOfFailure?: number;
    /** Part B contains the salary. Without it, only the tax is known. */
    hasPartB?: boolean;
    tan?: Text;
    pan?: Text;
    nameOfEmployee?: Text;
    nameOfEmployer?: Text;
    tdsOnSalary?: Text;
    grossTotalIncome?: Text;
    taxOnTotalIncome?: Text;
    incomeFromPreviousEmployer?: Text;
    tdsOnSalaryFromPreviousEmployer?: Text;
    deductionSection80g?: Text;
  };
  pdfDiscrepancyValues?: { entityPan?: Text };
  form26ASParsedValues?: {
    panOfEmployee?: Text;
    nameOfEmployee?: Text;
    totalAmountCredited?: Text;
    totalTaxDeducted?: Text;
  };
}

export const PdfType = { Form16: 0, Form26AS: 1 } as const;

const UNREADABLE = {
  name: 'NotInit',
  title: 'Unable to read your Form-16',
  text: 'We were unable to read your Form-16, please try one of the options below.',
};

const DIGITAL_OR_BELOW = 'Upload a Digital Form-16 or try the below options';
const DIGITAL_PDF = 'You can upload a Digital Form-16 PDF or try the below options';
const NOT_STANDARD = 'Your Form-16 is not in the standard format';

/** By the service's `reasonOfFailure`. */
const FAILURES: readonly (typeof UNREADABLE)[] = [
  UNREADABLE,
  { name: 'Section80cHigherThanLimit', title: 'Unable to read the document', text: UNREADABLE.text },
  {
    name: 'Form16AUploaded',
    title: 'Unable to read your Form-16',
    text: 'Please upload Form-16 Part B or try the below options',
  },
  {
    name: 'Form26ASUploaded',
    title: 'You have uploaded a Form26AS',
    text: 'You can also upload a Digital Form-16 or try the below options',
  },
  { name: 'HousePropertyLimitCrossed', title: 'Unable to read your Form-16', text: DIGITAL_PDF },
  { name: 'PanMismatch', title: 'Found a different PAN', text: '' },
  {
    name: 'AlreadyEFiled',
    title: 'Older Form-16 detected',
    text: `Please upload the form-16 for AY ${season.shortAssessmentYear.slice(2)}`,
  },
  { name: 'EmptyForm', title: 'Unable to read the document', text: DIGITAL_OR_BELOW },
  {
    name: 'EntityTypeMismatch',
    title: 'Invalid form-16 ',
    text: 'Upload a Digital Form-16 for the right entity. Please continue on Tallix Web.',
  },
  {
    name: 'ImageUploaded',
    title: 'Wrong PDF format',
    text: 'Scanned PDF doesn’t work. Please try again with digital form-16',
  },
  { name: 'EncryptedFormUploaded', title: 'Please upload a Form-16', text: DIGITAL_OR_BELOW },
  {
    name: 'IncomeTaxComputationSheetUploaded',
    title: 'You have uploaded Income Tax computation sheet',
    text: DIGITAL_OR_BELOW,
  },
  { name: 'Section80GIssues', title: 'Unable to read your Form-16', text: DIGITAL_PDF },
  { name: 'SalaryBreakUpDiscrepancy', title: 'Unable to read your Form-16', text: NOT_STANDARD },
  { name: 'DeductionSection16NonGranular', title: 'Unable to read your Form-16', text: NOT_STANDARD },
];

/** A response without values means that the document was not read. */
export function hasFailed({ isParsingFailed, failMessage, pdfParsedValues }: Form16ParseResult): boolean {
  if (!pdfParsedValues) return true;
  return pdfParsedValues.wasDataAssigned === false && (isParsingFailed === true || (failMessage ?? null) !== null);
}

/** Why a document could not be used. */
export function failureOf({ pdfParsedValues: values, pdfDiscrepancyValues: expected }: Form16ParseResult) {
  const failure = FAILURES[values?.reasonOfFailure ?? 0] ?? UNREADABLE;
  const isOtherPan = failure.name === 'PanMismatch';
  const text = `The form-16 uploaded belongs to ${values?.pan ?? '-'}, while the expected PAN is ${expected?.entityPan ?? '-'}.`;
  return { ...failure, text: isOtherPan ? text : failure.text, isOtherPan };
}

export interface Employer {
  nameOfEmployer?: Text;
  tanOfEmployer?: Text;
}

/**
 * Whether the employer that a document has added to the return was deleted there. The user may only have changed its
 * name or TAN. An employer of the same name from another document doesn't count.
 */
export function isDeleted(
  { parsedPdfType, pdfParsedValues: values }: Form16ParseResult,
  employers: readonly Employer[],
  documents: readonly Form16ParseResult[],
) {
  if (parsedPdfType !== PdfType.Form16 || !values?.wasDataAssigned || !values.hasPartB) return false;
  const isOfDocument = (tan: Text) =>
    Boolean(tan) && documents.some(({ pdfParsedValues }) => pdfParsedValues?.tan === tan);
  return !employers.some(
    ({ nameOfEmployer, tanOfEmployer: tan }) =>
      tan === values.tan || (nameOfEmployer === values.nameOfEmployer && !isOfDocument(tan)),
  );
}

const amount = (text: Text) => NumberFormatUtils.formatRupee(text || '-');

/** The content of the card for a document that was read. */
export function summaryOf({
  parsedPdfType,
  pdfParsedValues: values,
  form26ASParsedValues: credits,
}: Form16ParseResult) {
  const isForm16 = parsedPdfType === PdfType.Form16;
  const rows: (readonly [title: string, value: string])[] = [
    ['PAN', (isForm16 ? values?.pan : credits?.panOfEmployee) || '---'],
    ['Name', (isForm16 ? values?.nameOfEmployee : credits?.nameOfEmployee) || '-'],
    ['Employer', values?.nameOfEmployer || '-'],
    ...(values?.hasPartB === false ? [['Taxes Paid', amount(values.tdsOnSalary)] as const] : []),
    ['Total Income', amount(isForm16 ? values?.grossTotalIncome : credits?.totalAmountCredited)],
    ['Total Tax', amount(isForm16 ? values?.taxOnTotalIncome : credits?.totalTaxDeducted)],
  ];
  const form16 = values?.hasPartB ? 'Form-16 Identified' : 'Form-16 Part A Identified';
  return { title: isForm16 ? form16 : 'Form 26AS Identified', rows };
}

/** What the user should do next, after the newest document. */
export function promptsOf({ parsedPdfType, pdfParsedValues: values }: Form16ParseResult) {
  const donation = values?.deductionSection80g;
  return {
    wantsPartB: parsedPdfType === PdfType.Form26AS || values?.hasPartB === false,
    hadOtherEmployer: Boolean(values?.incomeFromPreviousEmployer || values?.tdsOnSalaryFromPreviousEmployer),
    donation: donation && donation !== '0' ? amount(donation) : undefined,
  };
}
