/** The filing season that the app serves. Texts, requests and downloads all take it from here. */
export const season = {
  financialYear: 2022,
  assessmentYear: '2023-2024',
} as const;
