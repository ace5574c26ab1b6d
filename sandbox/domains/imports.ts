import { type Context, type Domain, refusal, signedIn } from '../domain';
import type { Person } from '../people';
import { type Import, type ImportStage, importsOf, stageOf, startImport } from '../person/imports';
import type { World } from '../world';
import { opens } from './form16';
import { proofsOf, taxSavingYears } from './imports/proofs';

/** The address to which users forward the registrar's mail. */
const MAILBOX = 'import@vontra.example';

const STATUS: Record<ImportStage, string> = { failed: '', waiting: 'CAS_STATEMENT_REQUESTED', done: 'IMPORTED' };

/** While a mailbox is read again, its import keeps the status "IMPORTED". */
const statusOf = (one: Import, world: World) =>
  one.outcome ?? (one.source === 'GMAIL_REFRESH' ? 'IMPORTED' : STATUS[stageOf(one, world)]);

/** Lists only the newest of a mailbox's finished imports. */
function currentImports(person: Person, world: World): Import[] {
  const imports = importsOf(person, world);
  const isReplaced = ({ mailbox }: Import, index: number) =>
    mailbox !== null && imports.slice(index + 1).some((later) => later.mailbox === mailbox);
  return imports.filter((one, index) => stageOf(one, world) !== 'done' || !isReplaced(one, index));
}

function listed(one: Import, world: World) {
  return {
    externalId: one.id,
    importStatus: statusOf(one, world),
    version: 1,
    updatedAt: one.begunAt.getTime(),
    createdAt: one.begunAt.getTime(),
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

/** Status of the steps "Reading the statement" and "Funds in your portfolio". */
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
      ...(stage === 'failed' && { message: 'We got no statement that we can read. Please try again.' }),
    },
    { title: 'Funds in your portfolio', status: ending },
  ];
}

interface ImportRequest {
  email?: string | null;
  pan?: string | null;
}

const REFRESH_AFTER = 12 * 3_600_000;

/** The newest import from a mailbox. */
const newestImport = (context: Context, mailbox: string) =>
  importsOf(signedIn(context), context.world).findLast((one) => one.mailbox === mailbox);

/** Reads every tracked mailbox again one month after the last time. */
function readTrackedMailboxes(person: Person, world: World): void {
  const now = world.clock.now();
  const newest = new Map(importsOf(person, world).map((one) => [one.mailbox, one]));
  for (const [mailbox, last] of newest) {
    if (!mailbox || !last.autoTracking) continue;
    const { email, pan, autoTracking } = last;
    for (let due = aMonthAfter(last.begunAt); due <= now; due = aMonthAfter(due)) {
      const source = 'PERIODICALLY_AUTO_TRACK' as const;
      startImport(person, world, { source, email, pan, mailbox, autoTracking, begunAt: due });
    }
  }
}

function aMonthAfter(date: Date): Date {
  const next = new Date(date);
  next.setUTCMonth(next.getUTCMonth() + 1);
  return next;
}

export const domain: Domain = {
  name: 'imports',
  routes: {
    'GET /tallix/save/api/generator/get-provisional-statement-v3/:year': (_request, context, { year = '' }) =>
      proofsOf(context, year),
  },
  resolvers: {
    Query: {
      externalFundsHistory: (_: unknown, _args: unknown, context) =>
        currentImports(signedIn(context), context.world).map((one) => listed(one, context.world)),
      externalFundsTrackingDetails(_: unknown, { externalId }: { externalId?: string | null }, context) {
        const one = importsOf(signedIn(context), context.world).find(({ id }) => id === externalId);
        if (!one) return null;
        const blank = { message: null, processingTime: null, email: null, actionRequired: false };
        const steps = stepsOf(one, stageOf(one, context.world));
        return { forwardEmail: MAILBOX, itemHistoryList: steps.map((step) => ({ ...blank, ...step })) };
      },
      elssInvestmentYears: (_: unknown, _args: unknown, context) => taxSavingYears(signedIn(context), context.world),
      emailElssReports(_: unknown, { financialYear }: { financialYear?: string | null }, context) {
        const person = signedIn(context);
        const success = taxSavingYears(person, context.world).includes(`FY${financialYear}`);
        const text = `Your proofs of tax-saving investments for ${financialYear}`;
        if (success) context.world.send({ by: 'mail', to: person.email, text });
        return { success, message: success ? null : 'There are no tax-saving investments in this year.' };
      },
    },
    Mutation: {
      async uploadCasDocs(
        _: unknown,
        {
          email = null,
          pan = null,
          casDocs,
        }: ImportRequest & { casDocs?: { password?: string | null; file?: File | null } | null },
        context,
      ) {
        if (!casDocs?.file) throw refusal('Choose the statement first.');
        if (!(await opens(await casDocs.file.arrayBuffer(), casDocs.password ?? undefined))) {
          throw refusal('The statement does not open with this password.');
        }
        const upload = { source: 'UPLOAD', email, pan, mailbox: null, autoTracking: false } as const;
        return { externalId: startImport(signedIn(context), context.world, upload).id };
      },
      forwardCas(_: unknown, { email = null, pan = null }: ImportRequest, context) {
        const person = signedIn(context);
        const isRunning = importsOf(person, context.world).some(
          (one) => one.source === 'FORWARD_EMAIL' && stageOf(one, context.world) === 'waiting',
        );
        if (isRunning) return { success: false, message: 'A statement is already on its way.' };
        startImport(person, context.world, { source: 'FORWARD_EMAIL', email, pan, mailbox: null, autoTracking: false });
        const text = `CAMS: your Consolidated Account Statement is attached. (The sandbox forwards it to ${MAILBOX} for you.)`;
        context.world.send({ by: 'mail', to: email ?? person.email, text });
        return { success: true, message: null };
      },
      /** Starts an import if there is an authorisation. Otherwise it only turns the monthly update on or off. */
      saveUserEmailAuthDetails(
        _: unknown,
        args: ImportRequest & { authToken?: string | null; autoTrackingEnabled?: boolean | null },
        context,
      ) {
        const { email = null, pan = null, authToken } = args;
        const person = signedIn(context);
        const autoTracking = args.autoTrackingEnabled ?? false;
        // E-mail addresses are compared without regard to case.
        const isSameMailbox = (one: Import) => one.mailbox && one.email?.toLowerCase() === email?.toLowerCase();
        const known = importsOf(person, context.world).filter(isSameMailbox);
        for (const one of known) one.autoTracking = autoTracking;
        if (authToken) {
          const mailbox = known[0]?.mailbox ?? `mailbox-${person.userId}-${email}`;
          startImport(person, context.world, { source: 'GMAIL', email, pan, mailbox, autoTracking });
        }
        const success = authToken ? true : known.length > 0;
        return { success, message: success ? null : 'We know no such mailbox.' };
      },
      generateCasStatementAsync(
        _: unknown,
        { userEmailCasAuthDetailsExternalId }: { userEmailCasAuthDetailsExternalId: string },
        context,
      ) {
        const known = newestImport(context, userEmailCasAuthDetailsExternalId);
        if (!known) return { success: false, message: 'We know no such mailbox.' };
        const { source, begunAt, email, pan, mailbox, autoTracking } = known;
        const isSoon = context.world.clock.now().getTime() - begunAt.getTime() < REFRESH_AFTER;
        if (source === 'GMAIL_REFRESH' && isSoon) return { success: false, message: 'We are reading it already.' };
        startImport(signedIn(context), context.world, { source: 'GMAIL_REFRESH', email, pan, mailbox, autoTracking });
        return { success: true, message: null };
      },
    },
  },
  clockMoved(world) {
    for (const person of world.people) readTrackedMailboxes(person, world);
  },
  controls: {
    /** Lets the person's newest import fail. */
    failImport(world, { person, status = 'PROCESSING_CAS_STATEMENT_FAILED' }) {
      const newest = importsOf(world.person(String(person)), world).at(-1);
      if (!newest) throw new Error('This person has no import.');
      newest.outcome = String(status);
    },
  },
};
