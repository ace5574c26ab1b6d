import { retryOnce } from '@/api/retryOnce';
import { type InFlightTask, inFlight } from '@/app/inFlight/inFlight';
import { CHANGED, NOT_FILED } from '@/filing/blocks/constants';
import { permanentInfo } from '@/filing/canvases/person/nodes';
import { EfilingITRvStatus } from '@/filing/enums';
import { FILED, filingEnd } from '@/filing/filingEnd';
import { credentialsFor } from '@/filing/intermediary/credentials';
import { EfilePurpose } from '@/filing/intermediary/enums';
import { type Filing, submitReturn } from '@/filing/intermediary/submission';
import { names } from '@/filing/names';
import { keepRefusal, type Refusal } from '@/filing/refusal';
import { toast } from '@/platform/toast';
import { pause } from '@/services/sessionSpan';
import { handleEvent, setOnClickActions } from '@/workflow/actions';
import { returnChanged } from '@/workflow/changes';
import { getComponentSignature } from '@/workflow/components';
import { Event } from '@/workflow/names';
import type { Action, KestrilInstance, Key } from '@/workflow/types';
import { type Call, changeComponents } from './call';
import { errorEntries, exceptionEntry, type FilingErrorEntry, filingModule, trackApiEventStatus } from './eriSteps';
import { makeAToast } from './tracking';

const flattened = (entries: FilingErrorEntry[]): string =>
  entries.map(({ code, wording }) => `> ${code}\n${wording}`).join('\n\n');

export const CHECKING = 'We are checking with the Income Tax Department whether your return was filed.';
export const NOT_KNOWN_YET =
  'We do not know yet whether your return has reached the Income Tax Department. Your return is safe. Please look at its status again in a few minutes: we will not file it twice.';

/** Files the return. `tellChecking` may show a toast meanwhile, which goes once the outcome is known. */
export const handInReturn: typeof submitReturn = (...asked) =>
  submitReturn(...asked).finally(() => toast.dismiss(CHECKING));

/** A toast, unless the canvas has a place that shows the progress of the filing. */
export const tellChecking = (runtime: KestrilInstance): void =>
  getComponentSignature(runtime.state.canvas, names.filingProgress)
    ? changeComponents(runtime, {
        [names.filingStep]: { value: 'Checking with Income tax department' },
        [names.filingProgress]: { value: CHECKING },
      })
    : makeAToast(CHECKING, CHECKING);

const run = ({ runtime, component }: Call, actions: Action[] = []) =>
  void handleEvent(runtime, component, setOnClickActions(actions), Event.Click);

/** Whether the user has closed the sheet that shows the progress. They do not wait then, so nothing opens for them. */
const hasClosed = (runtime: KestrilInstance, sheet: string): boolean =>
  getComponentSignature(runtime.state.canvas, sheet)?.isHidden === true;

const LOOK_EVERY_MS = 10_000;

/** While the sheet says that the outcome of the filing is unknown, checks it again, and then shows it there. */
async function followFiling(call: Call, task: InFlightTask<'filing'>, tell: Action[]): Promise<void> {
  const { runtime } = call;
  const isOpen = () => runtime.isCurrent && !hasClosed(runtime, names.filingSheet);
  while (isOpen()) {
    await pause(LOOK_EVERY_MS);
    const end = runtime.isOnView && isOpen() && (await filingEnd(task));
    if (!end || !isOpen()) continue;
    inFlight.forget(task);
    runtime.setToCanvasStore(names.eFilingStatus, end.isDone ? 'EFILE_RESULT_SUCCESS' : 'EFILE_RESULT_FAILURE');
    runtime.setToCanvasStore(names.eFilingResult, end.text);
    return run(call, tell);
  }
}

const REASONS: string[] = Object.values(EfilingITRvStatus);

/** The details that the tax office compares with its own records. */
const comparedDetails = ({ getData }: KestrilInstance): Partial<Record<string, unknown>> => ({
  [EfilingITRvStatus.NameMisMatch]: getData(`${permanentInfo}.fullName`),
  [EfilingITRvStatus.IncorrectPan]: getData(`${permanentInfo}.pan`),
  [EfilingITRvStatus.DateOfBirthIncorrect]: getData(`${permanentInfo}.dateOfBirth`),
});

/** The cards that say how the last attempt ended have words for some errors. */
function refusalFrom(filing: Filing, handedIn: ReturnType<typeof comparedDetails>): Refusal | null {
  const reason = filing.is === 'refused' && filing.errors.find(({ type = '' }) => REASONS.includes(type))?.type;
  return reason ? { reason, detail: String(handedIn[reason] ?? '') } : null;
}

const VALIDATION = { api: 'ValidateJson', suffix: 'validate_json' };

export const efiling = {
  /**
   * Files the return, and never twice. While it is unknown whether it has arrived, the status stays
   * "EFILE_RESULT_AWAITED"; if that lasts, the error actions show a text that says so. `declared`: nodes that the user
   * has confirmed. If one of them has changed since, nothing is filed.
   */
  async EfileClient(call: Call, start: Action[], success: Action[], error: Action[], declared: Key[] = []) {
    const { runtime } = call;
    const isLeft = () => !runtime.isOnView || hasClosed(runtime, names.filingSheet);
    const write = (status: string, result: string, message = result) => {
      runtime.setToCanvasStore(names.eFilingStatus, status);
      runtime.setToCanvasStore(names.eFilingResult, result);
      // A user who has left may not come back to the sheet that says so.
      if (isLeft()) makeAToast(message);
    };
    runtime.setToCanvasStore(names.isEfilingInProgress, true);
    trackApiEventStatus(runtime, 'Process', {});
    runtime.setToCanvasStore(names.eFilingStatus, 'EFILE_RESULT_AWAITED');
    run(call, start);
    const handIn = async () => {
      const credentials = await credentialsFor(runtime);
      const { ay, entity } = credentials;
      task = inFlight.begin('filing', { ay, entity });
      return handInReturn(filingModule(), credentials, {
        onChecking: () => tellChecking(runtime),
        isAsDeclared: () => retryOnce(() => runtime.isSameOnServer(declared)),
      });
    };
    let task: InFlightTask<'filing'> | undefined;
    const handedIn = comparedDetails(runtime);
    const filing = await handIn().catch(() => ({ is: 'failed' }) as const);
    if (filing.is !== 'unknown') await keepRefusal(refusalFrom(filing, handedIn));
    switch (filing.is) {
      case 'filed':
        write('EFILE_RESULT_SUCCESS', filing.ackNumber, `${FILED} ${filing.ackNumber}`);
        trackApiEventStatus(runtime, 'Success', {}, { status: true, errors: [] });
        break;
      case 'refused':
        write(
          'EFILE_RESULT_ERRORS',
          flattened(errorEntries(filing.errors)),
          `${NOT_FILED} ${filing.errors[0]?.message ?? ''}`,
        );
        trackApiEventStatus(runtime, 'Error', {}, { status: false, errors: filing.errors });
        break;
      case 'failed':
        write('EFILE_RESULT_FAILURE', flattened(exceptionEntry('EFILE_FAILED_EXCEPTION')), NOT_FILED);
        trackApiEventStatus(runtime, 'Failure', {});
        break;
      case 'changed':
        write('EFILE_RESULT_ERRORS', CHANGED);
        break;
      case 'unknown':
        write('EFILE_RESULT_AWAITED', NOT_KNOWN_YET);
    }
    if (task && filing.is === 'unknown') inFlight.followUpLater(task, { isTold: true });
    else if (task) inFlight.forget(task);
    if (filing.is === 'filed' && isLeft()) returnChanged.notifyChanged();
    if (!hasClosed(runtime, names.filingSheet)) run(call, filing.is === 'filed' ? success : error);
    runtime.setToCanvasStore(names.isEfilingInProgress, false);
    if (task && filing.is === 'unknown') await followFiling(call, task, error);
  },

  /** Checks the return before the user pays for its plan. */
  async ValidateJsonForPaywall(call: Call, start: Action[], success: Action[], error: Action[]) {
    const { runtime } = call;
    const end = (status: string, entries?: FilingErrorEntry[]) => {
      runtime.setToCanvasStore(names.eFilingStatus, status);
      if (entries) runtime.setToCanvasStore(names.eFilingResult, flattened(entries));
      if (!hasClosed(runtime, names.checkingSheet)) run(call, entries ? error : success);
    };
    runtime.setToCanvasStore(names.eFilingStatus, 'VALIDATE_JSON_RESULT_AWAITED');
    trackApiEventStatus(runtime, 'Process', VALIDATION);
    run(call, start);
    const result = await credentialsFor(runtime)
      .then((credentials) => filingModule().efile(credentials, EfilePurpose.ValidateJsonForPaywall))
      .catch(() => null);
    if (result?.status) {
      trackApiEventStatus(runtime, 'Success', VALIDATION, result);
      end('VALIDATE_JSON_RESULT_SUCCESS');
    } else if (result?.errors.length) {
      trackApiEventStatus(runtime, 'Error', VALIDATION, result);
      end('VALIDATE_JSON_RESULT_ERRORS', errorEntries(result.errors));
    } else {
      trackApiEventStatus(runtime, 'Failure', VALIDATION);
      end('VALIDATE_JSON_RESULT_FAILURE', exceptionEntry('VALIDATE_JSON_FAILED_EXCEPTION'));
    }
  },
};
