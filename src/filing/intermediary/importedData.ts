interface Row {
  label: string;
  /** Path below that of the section. */
  field: string;
  format?: 'rupee' | 'date';
  /** Shown even if the tax office has no value. */
  isFixed?: boolean;
}

interface Section {
  heading: string;
  /** Path in the imported data. The personal details have none: they are at the top level. */
  path?: string;
  /** The section is a list of records. */
  isList?: boolean;
  rows: Row[];
}

const row = (label: string, field: string, format?: Row['format']): Row => ({ label, field, format });
const fixed = (label: string, field: string): Row => ({ label, field, isFixed: true });

/** The data that the tax office may have on the user, as the app shows them. */
export const importedSections: Section[] = [
  {
    heading: 'Personal Info',
    rows: [
      row('Name', 'fullName'),
      fixed('PAN', 'pan'),
      row('Date Of Birth', 'dob', 'date'),
      fixed("Father's Name", 'fatherName'),
      row('Address', 'address'),
      row('Aadhaar No.', 'aadhaar'),
      row('Mobile No.', 'mobile'),
    ],
  },
  {
    heading: 'Income Sources',
    path: 'salaryDetails',
    rows: [
      row('Employer Name', 'nameOfEmployer'),
      row('TAN', 'tanOfEmployer'),
      row('Salary as per section 17(1)', 'totalGrossSalary', 'rupee'),
      row('Profit in lieu of salary 17(3)', 'profitInLieuSalary', 'rupee'),
      row('Total Exemption 10', 'totalExemptions10', 'rupee'),
      row('Standard Deduction', 'standardDeductions', 'rupee'),
      row('Professional Tax', 'professionTax', 'rupee'),
      row('TDS Deducted', 'taxDeducted', 'rupee'),
    ],
  },
  {
    heading: 'Deductions',
    path: 'deductionsDetails',
    rows: (
      [
        ['80C', 'sec80C'],
        ['80CCC', 'sec80CCC'],
        ['80CCD(1)', 'sec80CCD1'],
        ['80CCD(1B)', 'sec80CCD1B'],
        ['80CCD(2)', 'sec80CCD2'],
        ['80E', 'sec80E'],
        ['80D Self Insurance', 'sec80DSelfInsurance'],
        ['80D Self Checkup', 'sec80DSelfCheckup'],
        ['80D Self Expenditure', 'sec80DSelfExpenditure'],
        ['80D Parents Insurance', 'sec80DParentsInsurance'],
        ['80D Parents Checkup', 'sec80DParentsCheckup'],
        ['80D Parents Expenditure', 'sec80DParentsExpenditure'],
      ] as const
    ).map(([label, field]) => row(label, `amounts.${field}`, 'rupee')),
  },
  {
    heading: 'Tax Payments',
    path: 'taxPaymentDetails',
    isList: true,
    rows: [fixed('Challan No.', 'challanNo'), row('Amount', 'amount', 'rupee'), row('Date', 'date', 'date')],
  },
  {
    heading: 'TDS on non-salary Income',
    path: 'tdsNonSalary',
    isList: true,
    rows: [fixed('Deductor', 'nameOfDeductor'), row('Amount', 'tdsDeductedOnNonSalaryIncome', 'rupee')],
  },
  {
    heading: 'Bank Info',
    path: 'bankDetails',
    isList: true,
    // The bank's name is the title of the card, so it has no label.
    rows: [fixed('', 'nameOfBank'), fixed('Account No.', 'accountNumber')],
  },
];

const knownPaths = importedSections.flatMap(({ path, rows }) =>
  rows.map(({ field }) => (path ? `${path}.${field}` : field).split('.')),
);

type Values = { [name: string]: unknown };

function fillIn(imported: unknown, paths: string[][]): unknown {
  if (imported === undefined || imported === null) return null;
  if (Array.isArray(imported)) return imported.length ? imported.map((each) => fillIn(each, paths)) : null;
  if (typeof imported !== 'object') return imported;
  const values: Values = { ...imported };
  for (const name of new Set(paths.map(([first = '']) => first))) {
    const below = paths.filter(([first]) => first === name).map((path) => path.slice(1));
    values[name] = fillIn(values[name], below);
  }
  return values;
}

/** Adds null for each field that the import lacks, since canvases hide what is null. */
export const withNulls = (imported: object): unknown => fillIn(imported, knownPaths);
