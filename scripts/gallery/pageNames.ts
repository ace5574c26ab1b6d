/** One file of exhibits each. */
export const pages = ['buttons', 'fields', 'cards', 'sheet'] as const;
export type PageName = (typeof pages)[number];
