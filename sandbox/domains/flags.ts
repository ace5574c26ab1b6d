import type { Context, Domain } from '../domain';
import { needsCode } from '../investing/redeeming';
import { perPerson, perWorld } from '../world';

type Flags = Record<string, unknown>;

/** Feature flags, for all people and for single accounts. */
const forEverybody = perWorld<Flags>(() => ({
  VONTRA_PAYLATER: true,
  VONTRA_GMAIL_AUTO_IMPORT: true,
  VONTRA_REGULAR_SIP_SWITCH: true,
}));
const forAccount = perPerson<Flags>((person) => (needsCode(person) ? { VONTRA_REDEMPTION_2FA: true } : {}));

const flagsOf = ({ world, person }: Context): Flags => ({
  ...forEverybody(world),
  ...(person && forAccount(person, world)),
});

export const domain: Domain = {
  name: 'flags',
  resolvers: {
    Query: {
      abFlagsForApp: (_source, _args, context) => ({ abValues: flagsOf(context) }),
      getAbFlagByName(_source, { flag }: { flag: string }, context) {
        const abValue = flagsOf(context)[flag];
        return abValue === undefined ? null : { abValue };
      },
    },
  },
  controls: {
    /** Sets flags by name, for one person or for all: `{ "person": "asha", "VONTRA_MANDATE_V2": true }`. */
    flags(world, { person, ...flags }) {
      Object.assign(person ? forAccount(world.person(String(person)), world) : forEverybody(world), flags);
    },
  },
};
