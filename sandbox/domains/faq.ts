import type { Domain } from '../domain';
import { QUESTION_SECTIONS } from '../search/questions';

export const domain: Domain = {
  name: 'faq',
  resolvers: {
    Query: {
      faq: () => Object.entries(QUESTION_SECTIONS).map(([section, categories]) => ({ section, categories })),
      faqByCategory: (_: unknown, { sectionId, categoryId }: { sectionId: string; categoryId: string }) =>
        Object.values(QUESTION_SECTIONS)
          .flat()
          .find((entry) => entry.sectionId === sectionId && entry.id === categoryId) ?? null,
    },
  },
};
