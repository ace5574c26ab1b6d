/** One file of exhibits each. */
export const pages = [
  'amounts',
  'buttons',
  'fields',
  'specialFields',
  'forms',
  'keptFiles',
  'choices',
  'selectors',
  'cards',
  'bars',
  'sheet',
  'picker',
  'funds',
  'items',
  'logos',
  'pictures',
  'failures',
  'views',
  'tooltip',
  'menu',
] as const;
export type PageName = (typeof pages)[number];
