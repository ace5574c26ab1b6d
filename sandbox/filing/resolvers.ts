import { type Context, type Resolver, signedIn } from '../domain';
import { changing } from './changing';
import { userView } from './reading';
import { configurationOf, returnOf, type Which } from './returns';

/** What answers at the filing endpoint. */
export const filingResolvers: Record<string, Record<string, Resolver>> = {
  Query: {
    user: (_: unknown, _args: unknown, context: Context) => {
      signedIn(context);
      return userView(context);
    },
    configuration: (_: unknown, _args: unknown, { world }: Context) => configurationOf(world),
  },
  Mutation: {
    logDeclaration: (_: unknown, which: Which, context: Context) => {
      returnOf(context, which);
      return { status: 'SUCCESS' };
    },
    ...changing,
  },
};
