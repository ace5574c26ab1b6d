const startYear = 2022;
const endYear = startYear + 1;

/** The filing season that the app serves. Texts, requests and downloads all take it from here. */
export const season = {
  financialYear: startYear,
  assessmentYear: `${endYear}-${endYear + 1}`,
  /** As the addresses of a return write it. */
  path: `y${endYear}`,
  /** As people write it. */
  shortAssessmentYear: `${endYear}-${(endYear + 1) % 100}`,
  firstDay: `1 April ${startYear}`,
  lastDay: `31 March ${endYear}`,
} as const;
