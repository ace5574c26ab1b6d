/** Older links carry the id of a plan; today's pack pages have ids of their own. */
export const PLAN_ID_TO_PACK_ID: ReadonlyMap<string, string> = new Map([
  ['19', '96'],
  ['20', '87'],
  ['21', '95'],
  ['22', '94'],
  ['24', '91'],
  ['25', '86'],
  ['26', '88'],
]);
