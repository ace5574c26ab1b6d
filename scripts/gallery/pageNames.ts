/** One file of exhibits each. */
export const pages = [
  'amounts',
  'buttons',
  'fields',
  'specialFields',
  'forms',
  'choices',
  'selectors',
  'cards',
  'bars',
  'sheet',
  'picker',
  'charts',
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
