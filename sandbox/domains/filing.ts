import { type Answer, type Context, type Domain, refusal } from '../domain';
import { eVerification } from '../filing/eVerification';
import { efile, lifeCycle } from '../filing/intermediary';
import { pdfOf } from '../filing/pdf';
import { prefill } from '../filing/prefill';
import { submittedReturn, type TaxReturn, withSubmittedCopies } from '../filing/records';
import { registration } from '../filing/registration';
import { computationReport, FILING_GUIDE, returnJson } from '../filing/reports';
import { filingResolvers } from '../filing/resolvers';
import { configurationOf, returnOf, returnsOf } from '../filing/returns';
import { returnAt } from '../filing/seeds';
import { importSales } from '../filing/statements';
import { resultOf, type TaskRequest } from '../filing/tasks';
import { taxOfficeOf } from '../filing/taxOffice';
import { taxPaymentPage } from '../filing/taxPayment';
import { FILING_STAGES } from '../people';
import { htmlPage } from '../site';

function file(content: string | Uint8Array<ArrayBuffer>, type: string, name: string): Response {
  return new Response(content, {
    headers: { 'content-type': type, 'content-disposition': `attachment; filename="${name}"` },
  });
}

type Action = (taxReturn: TaxReturn, context: Context, taskRequest: TaskRequest) => Answer;

const imported: Action = (taxReturn) => {
  importSales(taxReturn);
  return new Response(null, { status: 303, headers: { location: 'CapitalGain' } });
};

const GET: Record<string, Action> = {
  CompleteReportVontra: (taxReturn) =>
    file(pdfOf(computationReport(submittedReturn(taxReturn))), 'application/pdf', 'ITR-Computation-Report.pdf'),
  DownloadFilingGuide: () => file(pdfOf(FILING_GUIDE), 'application/pdf', 'Filing-Guide.pdf'),
  DownloadJson: (taxReturn) => file(returnJson(submittedReturn(taxReturn)), 'application/json', 'ITR.json'),
  CheckTask: (_taxReturn, context, { query }) => resultOf(context, query),
  // A broker redirects the user here after signing in. The app recognises the last part of the address that follows.
  InitiateFivePaisaDataImport: imported,
  InitiateBrokerDataImport: imported,
  CapitalGain: () => htmlPage('Capital gains', '<p>Your sales were imported.</p>'),
  CapitalGainApiImportFailed: () => htmlPage('Capital gains', '<p>Nothing was imported.</p>'),
};

const POST: Record<string, Action> = {
  Registration: registration,
  PrefillFromItPortal: prefill,
  UpdateEvc: eVerification('UpdateEvc'),
  GenerateEvc: eVerification('GenerateEvc'),
  ValidateEvc: eVerification('ValidateEvc'),
  GetEfilingJson: (taxReturn, context, { query }) => efile(taxReturn, context, Number(query.get('purpose'))),
  GetItrLifeCycle: lifeCycle,
};

/** Handles "/paytax/y2023/0/…", which names the assessment year, the taxpayer, and an action on that return. */
const answer =
  (actions: Record<string, Action>): NonNullable<Domain['routes']>[string] =>
  async (request, context, { year = '', entity, action = '' }) => {
    const [, assessmentYear] = /^y(\d{4})$/.exec(year) ?? [];
    if (!assessmentYear || !Object.hasOwn(actions, action)) return new Response('No such page.', { status: 404 });
    const which = { financialYear: Number(assessmentYear) - 1, entityIndex: Number(entity) };
    const text = await request.text();
    const taskRequest = { query: new URL(request.url).searchParams, body: text ? JSON.parse(text) : {} };
    return (actions[action] as Action)(returnOf(context, which), context, taskRequest);
  };

export const domain: Domain = {
  name: 'filing',
  routes: {
    'GET /tallix/paytax/:year/:entity/:action': answer(GET),
    'POST /tallix/paytax/:year/:entity/:action': answer(POST),
    'GET /pages/tax-portal/pay/:user': taxPaymentPage,
    'POST /pages/tax-portal/pay/:user': taxPaymentPage,
  },
  controls: {
    /** Sets the stage of the person's return for this year. `otherForm` makes it one that the app can't file. */
    taxReturn(world, { person, stage = 'none', ...more }) {
      const found = world.person(String(person));
      const known = FILING_STAGES.find((name) => name === stage);
      if (!known) throw refusal(`There is no stage "${stage}". Known: ${FILING_STAGES.join(', ')}.`);
      const taxReturn = withSubmittedCopies({ ...returnAt(known, found, world), ...(more as Partial<TaxReturn>) });
      returnsOf(found, world).set(taxReturn.financialYear, taxReturn);
    },
    /**
     * Adds records to the person's return for this year, as the forms send them: a list of [mutation, arguments].
     * Returns the whole return.
     */
    enterReturn(world, { person, records = [] }) {
      const context: Context = { world, person: world.person(String(person)), sid: null, origin: '' };
      for (const [mutation, args] of records as [string, object][]) {
        const change = filingResolvers.Mutation?.[mutation];
        if (!change) throw refusal(`There is no mutation "${mutation}".`);
        change(null as never, args as never, context);
      }
      return returnOf(context);
    },
    /**
     * Changes what the tax office knows about the person and how it responds, such as {isPanRegistered: false} or
     * {evcError: "EF00101"}. Returns all of it, including `submissions`.
     */
    taxOffice(world, { person, ...changes }) {
      return Object.assign(taxOfficeOf(world.person(String(person)), world), changes);
    },
    /** Sets switches for all people, such as `isEfilingEnabled`, and the note above the buttons of the forms. */
    filingConfiguration(world, input) {
      return Object.assign(configurationOf(world), input);
    },
  },
};
