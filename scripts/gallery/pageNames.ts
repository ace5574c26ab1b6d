/** One file of exhibits each. */
export const pages = [
  'amounts',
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
  'items',
  'logos',
  'pictures',
  'failures',
  'states',
  'views',
  'tooltip',
  'menu',
] as const;
export type PageName = (typeof pages)[number];
