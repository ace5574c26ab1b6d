import { season } from '@/filing/season';
import { type Context, type Resolver, signedIn } from '../domain';
import { returnMutations } from './mutations';
import { userView } from './queries';
import { configurationOf, type ReturnArgs, returnOf } from './returns';
import { saleMutations } from './sales';
import { statementMutations, statementQueries } from './statements';

/** The resolvers of the filing endpoint. */
export const filingResolvers: Record<string, Record<string, Resolver>> = {
  Query: {
    user: (_: unknown, _args: unknown, context: Context) => {
      signedIn(context);
      return userView(context);
    },
    configuration: (_: unknown, _args: unknown, { world }: Context) => configurationOf(world),
  },
  BaseEntity: {
    ...statementQueries,
    capitalGainApiComponents: (_: unknown, _args: unknown, { origin }: Context) => {
      const target = `${origin}/tallix/paytax/${season.path}/0/InitiateBrokerDataImport`;
      return {
        loginLink: `${origin}/pages/WebVendorLogin/VLogin/Index?ResponseURL=${encodeURIComponent(target)}`,
        successActionLink: 'CapitalGain',
        failureActionLink: 'CapitalGainApiImportFailed',
      };
    },
  },
  Mutation: {
    logDeclaration: (_: unknown, which: ReturnArgs, context: Context) => {
      returnOf(context, which);
      return { status: 'SUCCESS' };
    },
    ...returnMutations,
    ...saleMutations,
    ...statementMutations,
  },
};
