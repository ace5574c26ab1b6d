import { type Context, type Domain, refusal, signedIn } from '../domain';
import { marketOf } from '../funds/market';
import { bookOf } from '../investing/books';
import { beginImport, type Import, type ImportStage, importsOf, stageOf } from '../person/imports';
import type { World } from '../world';

/** Where people forward the registrar's mail. */
const MAILBOX = 'import@vontra.example';

const STATUS: Record<ImportStage, string> = { failed: '', waiting: 'CAS_STATEMENT_REQUESTED', done: 'IMPORTED' };

function listed(one: Import, world: World) {
  return {
    externalId: one.id,
    importStatus: one.outcome ?? STATUS[stageOf(one, world)],
    version: 1,
    updatedAt: one.begunAt.toISOString(),
    createdAt: one.begunAt.toISOString(),
    email: one.email,
    pan: one.pan,
    source: one.source,
    autoTrackingEnabled: one.autoTracking,
    userEmailCasAuthDetailsExternalId: one.mailbox,
  };
}

interface Step {
  title: string;
  message?: string;
  processingTime?: string;
  status: string;
  email?: string;
  actionRequired?: boolean;
}

/** How the steps "reading" and "in your portfolio" stand. */
const PROGRESS: Record<ImportStage, readonly [reading: string, ending: string]> = {
  failed: ['FAILED', 'CREATED'],
  waiting: ['PROCESSING', 'CREATED'],
  done: ['SUCCESS', 'SUCCESS'],
};

function stepsOf(one: Import, stage: ImportStage): Step[] {
  const [reading, ending] = PROGRESS[stage];
  const isForwarded = one.source === 'FORWARD_EMAIL';
  return [
    { title: 'Request received', status: 'SUCCESS' },
    {
      title: isForwarded ? 'Forward the statement' : 'Reading the statement',
      status: reading,
      ...(isForwarded && { email: MAILBOX, actionRequired: stage === 'waiting' }),
      ...(stage === 'waiting' && { processingTime: 'About an hour' }),
      ...(stage === 'failed' && { message: 'We could not read your statement. Please try again.' }),
    },
    { title: 'Funds in your portfolio', status: ending },
  ];
}

/** Financial years in which the person bought tax-saving funds: "FY2627" ends in March 2027. */
function taxSavingYears(context: Context): string[] {
  const person = signedIn(context);
  const market = marketOf(context.world);
  const { ledger } = bookOf(person, context.world);
  const bought = [...ledger.lots(), ...ledger.sales.flatMap(({ parts }) => parts)];
  const years = bought
    .filter(({ fundId }) => market.fund(fundId)?.kind.type === 'ELSS')
    .map(({ day }) => {
      const date = new Date(day * 86_400_000);
      const start = date.getUTCFullYear() - (date.getUTCMonth() < 3 ? 1 : 0);
      return `FY${String(start).slice(2)}${String(start + 1).slice(2)}`;
    });
  return [...new Set(years)].sort();
}

interface Asked {
  email?: string | null;
  pan?: string | null;
}

const byMailbox = (context: Context, mailbox: string) =>
  importsOf(signedIn(context), context.world).find((one) => one.mailbox === mailbox);

export const domain: Domain = {
  name: 'imports',
  resolvers: {
    Query: {
      externalFundsHistory: (_: unknown, _args: unknown, context) =>
        importsOf(signedIn(context), context.world).map((one) => listed(one, context.world)),
      externalFundsTrackingDetails(_: unknown, { externalId }: { externalId?: string | null }, context) {
        const one = importsOf(signedIn(context), context.world).find(({ id }) => id === externalId);
        if (!one) return null;
        const blank = { message: null, processingTime: null, email: null, actionRequired: false };
        const steps = stepsOf(one, stageOf(one, context.world));
        return { forwardEmail: MAILBOX, itemHistoryList: steps.map((step) => ({ ...blank, ...step })) };
      },
      elssInvestmentYears: (_: unknown, _args: unknown, context) => taxSavingYears(context),
    },
    Mutation: {
      uploadCasDocs(
        _: unknown,
        {
          email = null,
          pan = null,
          casDocs,
        }: Asked & { casDocs?: { password?: string | null; file?: unknown } | null },
        context,
      ) {
        if (!casDocs?.file) throw refusal('Choose the statement first.');
        const asked = { source: 'UPLOAD', email, pan, mailbox: null, autoTracking: false } as const;
        return { externalId: beginImport(signedIn(context), context.world, asked).id };
      },
      forwardCas(_: unknown, { email = null, pan = null }: Asked, context) {
        const person = signedIn(context);
        const isRunning = importsOf(person, context.world).some(
          (one) => one.source === 'FORWARD_EMAIL' && stageOf(one, context.world) === 'waiting',
        );
        if (isRunning) return { success: false, message: 'A statement is already on its way.' };
        beginImport(person, context.world, { source: 'FORWARD_EMAIL', email, pan, mailbox: null, autoTracking: false });
        return { success: true, message: null };
      },
      /** With an authorisation it begins an import; without one it only changes the monthly update. */
      saveUserEmailAuthDetails(
        _: unknown,
        asked: Asked & { authToken?: string | null; autoTrackingEnabled?: boolean | null },
        context,
      ) {
        const { email = null, pan = null, authToken } = asked;
        const person = signedIn(context);
        const autoTracking = asked.autoTrackingEnabled ?? false;
        const known = importsOf(person, context.world).filter((one) => one.mailbox && one.email === email);
        for (const one of known) one.autoTracking = autoTracking;
        if (authToken) {
          const mailbox = known[0]?.mailbox ?? `mailbox-${person.userId}-${email}`;
          beginImport(person, context.world, { source: 'GMAIL', email, pan, mailbox, autoTracking });
        }
        const success = authToken ? true : known.length > 0;
        return { success, message: success ? null : 'We know no such mailbox.' };
      },
      generateCasStatementAsync(
        _: unknown,
        { userEmailCasAuthDetailsExternalId }: { userEmailCasAuthDetailsExternalId: string },
        context,
      ) {
        const known = byMailbox(context, userEmailCasAuthDetailsExternalId);
        if (!known) return { success: false, message: 'We know no such mailbox.' };
        const { email, pan, mailbox, autoTracking } = known;
        beginImport(signedIn(context), context.world, { source: 'GMAIL_REFRESH', email, pan, mailbox, autoTracking });
        return { success: true, message: null };
      },
    },
  },
  controls: {
    /** The newest import of a person ends badly. */
    failImport(world, { person, status = 'PROCESSING_CAS_STATEMENT_FAILED' }) {
      const newest = importsOf(world.person(String(person)), world).at(-1);
      if (!newest) throw new Error('This person has no import.');
      newest.outcome = String(status);
    },
  },
};
