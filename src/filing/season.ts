const startYear = 2022;
const endYear = startYear + 1;

/** The filing season that the app serves. Texts, requests and downloads all take it from here. */
export const season = {
  financialYear: startYear,
  assessmentYear: `${endYear}-${endYear + 1}`,
  /** As in the addresses of a return. */
  path: `y${endYear}`,
  /** As in texts for the user. */
  shortAssessmentYear: `${endYear}-${(endYear + 1) % 100}`,
  firstDay: `1 April ${startYear}`,
  lastDay: `31 March ${endYear}`,
} as const;
