/** Choices for the parts of a salary: a label that is also the value, or a pair of label and value. */

export const otherAllowances = [
  'Dearness Allowance',
  'Conveyance Allowance',
  'Children Education Allowance',
  'Other Allowance',
  [
    'Contribution by employer towards Pension Scheme',
    'Contribution made by employer towards pension schemes like NPS (For Sec 80CCD)',
  ],
  ['Income Under Rule 11 4th Schedule', 'Amount deemed to be income under Rule 11 of Fourth Schedule'],
  ['Income Under Rule 6 4th Schedule', 'Amount deemed to be income under Rule 6 of Fourth Schedule'],
  'Annuity or pension',
  'Commuted Pension',
  'Gratuity',
  'Advance of Salary',
  'Fees or commission',
  'Leave Encashment',
  'Others',
] as const;

/**
 * Plain strings, so the label is also the value: rewording an entry changes what is stored for a
 * new choice, and records that hold the old wording no longer match an entry. `Other benefits or
 * amenities` is repeated in salaryFields as the default value of this list and has to stay the
 * same in both places.
 */
export const perquisites = [
  'Accomodation',
  'Cars or other automotive',
  'Sweeper, gardener, watchman or personal attendant',
  'Gas, electricity, water',
  'Interest free or concessional loans',
  'Holiday Expenses',
  'Free or concessional travel',
  'Free meals',
  'Free education',
  'Gifts, vouchers, etc.',
  'Credit card expenses',
  'Club expenses',
  'Use of movable assets by employees',
  'Transfer of assets to employee',
  'Value of any other benefit/amenity/service/privilege',
  'Stock options (non-qualified options)',
  'Tax paid by employer on non-monetary perquisite',
  'Contribution by employer to fund or scheme taxable',
  'Annual accretion by way of interest or dividend to the balance at the credit of the fund or scheme and taxabl',
  'Other benefits or amenities',
] as const;

/**
 * Three entries pair a short label with the full wording as the value. Choosing `Any amount
 * due/received by an assessee` gives the long sentence that ends in `employment with that person`.
 * `Any Other` stands alone, so it is its own value, and salaryFields uses it as the default.
 */
export const profitsInLieu = [
  [
    'Compensation due/received by an assessee',
    'Compensation due/received by an assessee from his employer or former employer in connection with the termination of his employment or modification thereto',
  ],
  [
    'Any payment due/received by an assessee',
    'Any payment due/received by an assessee from his employer or a former employer or from a provident or other fund, sum received under Keyman Insurance Policy Including Bonus thereto',
  ],
  [
    'Any amount due/received by an assessee',
    'Any amount due/received by an assessee from any person before joining or after cessation of employment with that person',
  ],
  'Any Other',
] as const;

/**
 * The value is the short code, so the default in salaryFields is `US` and not `United States`.
 * This list fills a field called country instead of description. The United Kingdom has the value
 * `UK`, whereas ISO 3166 lists it as `GB`, so a standard list of country codes cannot simply take
 * its place.
 */
export const notifiedCountries = [
  ['United States', 'US'],
  ['United Kingdom', 'UK'],
  ['Canada', 'CA'],
] as const;

/**
 * Each entry is a pair, and the value, not the label, is what a default must name: salaryFields
 * passes `Others`, which the user sees as `Any Other`. Labels such as `Commuted Pension` also
 * occur in otherAllowances, but there the value is the label itself, while here it is `Commuted
 * value of pension Sec 10(10A)`. The LTA and HRA exemptions are absent because salaryFields gives
 * them fixed fields of their own.
 */
export const exemptions = [
  ['Renumeration rec as Official', 'Remuneration received as an official of an embassy, high commission Sec 10(6)'],
  [
    'Allowances or Perq to Citizen Outside India',
    'Allowance or perquisites paid by the government to a citizen of India for rendering service outside India Sec 10(7)',
  ],
  ['Death cum Retirement Gratuity', 'Death-Retirement gratuity Sec 10(10)'],
  ['Commuted Pension', 'Commuted value of pension Sec 10(10A)'],
  ['Leave Encashment', 'Earned leave encashment on retirement Sec 10(10AA'],
  ['Retrenchment Unapproved Scheme', 'Retrenchment Compensation received in respect of schemes not approved'],
  ['Retrenchment Approved Scheme', 'Retrenchment Compensation received in respect of schemes approved'],
  [
    'Voluntary Retirement or Termination',
    'Amount received on voluntary retirement or termination of service Sec 10(10C)',
  ],
  ['Tax Paid Non Monetary Perq', 'Tax paid by employer on non-monetary perquisite Sec 10(10CC)'],
  [
    'Prescribed Work Allowace',
    'Exemption on allowances paid to meet expenses in performance of duties of employment Sec 10(14)(i)',
  ],
  [
    'Prescribed Personal Allowance',
    'Exemption on allowances paid to meet personal expenses in performance of duties of employment Sec 10(14)(ii)',
  ],
  ['First Proviso Comp Limit', 'Compensation limit notified by CG Sec 10(10B) 1st Proviso'],
  ['Second Proviso Comp Approved Scheme', 'Compensation under CG Approved Scheme Sec 10(10B) 2nd Proviso'],
  [
    'Travel Cost on Tour or Transfer',
    'Allowances referred in Rule 2BB- conveyance, travel cost on tour or on transfer 10(14)(i)(115BAC)',
  ],
  [
    'Transport Allowance Specially Disabled',
    'Transport allowance to specially abled (physically handicapped) 10(14)(ii)(115BAC)',
  ],
  ['Any Other', 'Others'],
] as const;
