import type { Domain } from '../domain';

export const domain: Domain = {
  name: 'shortcuts',
  resolvers: {
    Query: {
      appShortcuts: (_source, _args, { origin }) => ({
        data: {
          appShortcutsData: [
            { title: 'My investments', url: `${origin}/links/dashboard` },
            { title: 'Tax Center', url: `${origin}/links/taxcenter-tab` },
          ],
        },
      }),
    },
  },
};
