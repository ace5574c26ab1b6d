import type { Domain } from '../domain';
import { perWorld } from '../world';

/** Variants that are being tried on some users; here they are the same for everybody. */
const flagsOf = perWorld<Record<string, unknown>>(() => ({}));

export const domain: Domain = {
  name: 'flags',
  resolvers: {
    Query: {
      abFlagsForApp: (_source, _args, { world }) => ({ abValues: flagsOf(world) }),
      getAbFlagByName: (_source, { flag }: { flag: string }, { world }) => ({
        abValue: flagsOf(world)[flag] ?? null,
      }),
    },
  },
  controls: {
    /** Sets flags by name: `{ "VONTRA_MANDATE_V2": true }`. */
    flags: (world, input) => Object.assign(flagsOf(world), input),
  },
};
