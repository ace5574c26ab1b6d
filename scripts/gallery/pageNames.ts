/** One file of exhibits each. */
export const pages = [
  'buttons',
  'fields',
  'specialFields',
  'choices',
  'selectors',
  'cards',
  'bars',
  'sheet',
  'picker',
  'funds',
  'pictures',
  'failures',
  'views',
  'tooltip',
  'menu',
  'paging',
  'answers',
  'question',
] as const;
export type PageName = (typeof pages)[number];
