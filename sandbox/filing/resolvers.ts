import { season } from '@/filing/season';
import { type Context, type Resolver, signedIn } from '../domain';
import { changing } from './changing';
import { userView } from './reading';
import { configurationOf, returnOf, type Which } from './returns';
import { changingSales } from './sales';
import { statementChanges, statementReading } from './statements';

/** What answers at the filing endpoint. */
export const filingResolvers: Record<string, Record<string, Resolver>> = {
  Query: {
    user: (_: unknown, _args: unknown, context: Context) => {
      signedIn(context);
      return userView(context);
    },
    configuration: (_: unknown, _args: unknown, { world }: Context) => configurationOf(world),
  },
  BaseEntity: {
    ...statementReading,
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
    logDeclaration: (_: unknown, which: Which, context: Context) => {
      returnOf(context, which);
      return { status: 'SUCCESS' };
    },
    ...changing,
    ...changingSales,
    ...statementChanges,
  },
};
