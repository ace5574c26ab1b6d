const person = ['fullName', 'pan', 'dob', 'fatherName', 'address', 'aadhaar', 'mobile'];
const salary = [
  ...['nameOfEmployer', 'tanOfEmployer', 'totalGrossSalary', 'profitInLieuSalary', 'totalExemptions10'],
  ...['standardDeductions', 'professionTax', 'taxDeducted'],
];
const deductions = [
  ...['sec80C', 'sec80CCC', 'sec80CCD1', 'sec80CCD1B', 'sec80CCD2', 'sec80E'],
  ...['sec80DSelfInsurance', 'sec80DSelfCheckup', 'sec80DSelfExpenditure'],
  ...['sec80DParentsInsurance', 'sec80DParentsCheckup', 'sec80DParentsExpenditure'],
];

/** What the tax office may know of somebody, by dotted path. The last three sections are lists. */
const KNOWN = [
  ...person,
  ...salary.map((field) => `salaryDetails.${field}`),
  ...deductions.map((field) => `deductionsDetails.amounts.${field}`),
  ...['challanNo', 'amount', 'date'].map((field) => `taxPaymentDetails.${field}`),
  ...['nameOfDeductor', 'tdsDeductedOnNonSalaryIncome'].map((field) => `tdsNonSalary.${field}`),
  ...['nameOfBank', 'accountNumber'].map((field) => `bankDetails.${field}`),
].map((path) => path.split('.'));

type Values = { [name: string]: unknown };

function filled(told: unknown, paths: string[][]): unknown {
  if (told === undefined || told === null) return null;
  if (Array.isArray(told)) return told.length ? told.map((row) => filled(row, paths)) : null;
  if (typeof told !== 'object') return told;
  const values: Values = { ...told };
  for (const name of new Set(paths.map(([first = '']) => first))) {
    const below = paths.filter(([first]) => first === name).map((path) => path.slice(1));
    values[name] = filled(values[name], below);
  }
  return values;
}

/** With null for whatever the tax office did not tell, since canvases leave out what is null. */
export const completed = (imported: object): unknown => filled(imported, KNOWN);
