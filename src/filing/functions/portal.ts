import { sendOnce } from '@/app/sending/sendOnce';
import { codeNames } from '@/filing/blocks/codeEntry';
import { credentialsFor } from '@/filing/intermediary/credentials';
import type { EriError, EriResult } from '@/filing/intermediary/types';
import { names } from '@/filing/names';
import { EVENT_CTA_ACTIVATED } from '@/names/events';
import { EventType } from '@/names/tracking';
import { ItrEfileModule } from '@/platform/nativeModules';
import type { ItrEfile } from '@/platform/nativeModules/types';
import { pause } from '@/services/sessionSpan';
import type { KestrilInstance, Key } from '@/workflow/types';
import { type Call, type Changes, changeComponents, readText } from './call';
import { handInReturn, NOT_KNOWN_YET, tellChecking } from './efiling';
import { type FilingErrorEntry, trackApiEventStatus } from './eriSteps';
import { makeAToast, trackEvent } from './tracking';

/** The native module needs the canvas to be drawn before it starts. */
const BEFORE_CALL_MS = 1000;

/** Names of the icon and the loader of each of the four stages: login, validation, code, filing. */
type Stages = { icon: string; loader: string }[];

const STAGE_ICONS = {
  done: { iconName: 'check-circle', attributes: { type: 'success' }, isHidden: false },
  current: { iconName: 'radio-button-checked', attributes: { type: 'success' }, isHidden: false },
  running: { iconName: 'radio-button-unchecked', attributes: { type: 'inactive' }, isHidden: true },
  waiting: { iconName: 'radio-button-unchecked', attributes: { type: 'inactive' }, isHidden: false },
} as const;
type StageState = keyof typeof STAGE_ICONS;

const stageChanges = (stages: Stages, ...states: StageState[]): Changes =>
  Object.fromEntries(
    stages.flatMap(({ icon, loader }, at): [string, Changes[string]][] => {
      const state = states[at] ?? 'waiting';
      return [
        [icon, STAGE_ICONS[state]],
        [loader, { isHidden: state !== 'running' }],
      ];
    }),
  );

interface Answer {
  status?: boolean;
  errors?: EriError[];
  ackNumber?: string;
}

interface PortalStep {
  /** Prefix of its statuses: LOGIN_RESULT_AWAITED, LOGIN_STATUS_SUCCESS, LOGIN_STATUS_ERRORS. */
  word: string;
  api?: string;
  suffix?: string;
  /** The suffix in analytics while the step is running, if it differs. */
  suffixUnderWay?: string;
  exception?: string;
}

const LOGIN: PortalStep = { word: 'LOGIN', api: 'Login', suffix: 'login', exception: 'LOGIN_FAILED_EXCEPTION' };
const VALIDATION: PortalStep = { word: 'VALIDATE', api: 'Validate', suffix: 'validate' };
const CODE: PortalStep = { word: 'OTP', api: 'OtpRequest', suffix: 'request_otp', suffixUnderWay: 'otp_request' };
const SUBMISSION: PortalStep = { word: 'SUBMIT', api: 'eVerify', suffix: 'everify' };
const FILING: PortalStep = { word: 'EFILE' };

/** Shows the site's own message only for the error types that the canvas lists. */
function errorList(runtime: KestrilInstance, errors: EriError[] = []): FilingErrorEntry[] {
  let shownTypes: unknown = null;
  try {
    shownTypes = JSON.parse(readText(runtime, names.serverDrivenFilingErrors));
  } catch {
    // The canvas lists no error types.
  }
  const isShown = (type: string) => Array.isArray(shownTypes) && shownTypes.includes(type);
  return errors.map(({ type = '', message = '' }) => ({
    key: type,
    code: type && `[${type}]`,
    wording: isShown(type) ? message : '',
  }));
}

/** Parses the answer of the native module. */
const answerOf = async (text: Promise<string>) => JSON.parse(await text) as Answer;

/**
 * The phone has one session on the site for all open pages. If another page has already made the same call, its result
 * is shared; other calls wait for their turn.
 */
async function askOnce(step: PortalStep, content: string[], ask: () => Promise<string>): Promise<Answer> {
  const request = { name: 'step on the tax site', subject: step.word, content, send: () => answerOf(ask()) };
  const outcome = await sendOnce(request);
  if (outcome.is !== 'done') throw new Error('The phone gave no answer');
  return outcome.answer;
}

/**
 * Calls the native module and writes the status for the canvas. Resolves with null if there was no answer. If `ask`
 * resolves with null, the outcome is unknown and the status stays as it is.
 */
async function runStep(
  runtime: KestrilInstance,
  step: PortalStep,
  ask: (portal: ItrEfile) => Promise<Answer | null>,
): Promise<Answer | null> {
  const write = (status: string, result: unknown) => {
    runtime.setToCanvasStore(names.eFilingStatus, `${step.word}_STATUS_${status}`);
    runtime.setToCanvasStore(names.eFilingResult, result);
  };
  await pause(BEFORE_CALL_MS);
  try {
    if (!ItrEfileModule) throw new Error('This build has no way to the portal');
    const answer = await ask(ItrEfileModule);
    if (!answer) return null;
    const { status = false, errors = [] } = answer;
    if (status) write('SUCCESS', step === FILING ? answer.ackNumber : answer);
    else write('ERRORS', errorList(runtime, errors));
    trackApiEventStatus(runtime, status ? 'Success' : 'Error', step, { status, errors });
    return answer;
  } catch {
    write('ERRORS', errorList(runtime, [{ type: step.exception ?? 'VALIDATION_FAILED_EXCEPTION' }]));
    trackApiEventStatus(runtime, 'Failure', step);
    return null;
  }
}

function begin(runtime: KestrilInstance, step: PortalStep, changes?: Changes): void {
  trackApiEventStatus(runtime, 'Process', { ...step, suffix: step.suffixUnderWay ?? step.suffix });
  runtime.setToCanvasStore(names.eFilingStatus, `${step.word}_RESULT_AWAITED`);
  if (changes) changeComponents(runtime, changes);
}

/** Files through `submitReturn`, as the intermediary does, so that the same return is not filed twice. */
async function fileOnce(runtime: KestrilInstance, site: ItrEfile): Promise<Answer | null> {
  const efile = async (): Promise<EriResult> => {
    const { status = false, errors = [], ackNumber } = await answerOf(site.efileAndEverify());
    return { status, errors, ackNumber };
  };
  const filing = await handInReturn({ efile }, await credentialsFor(runtime), {
    onChecking: () => tellChecking(runtime),
  });
  switch (filing.is) {
    case 'filed':
      return { status: true, ackNumber: filing.ackNumber };
    case 'refused':
      return { status: false, errors: filing.errors };
    case 'changed':
    case 'failed':
      throw new Error('Nothing was filed');
    case 'unknown':
      makeAToast(NOT_KNOWN_YET);
      return null;
  }
}

const withoutSpaces = (text: string) => text.replace(/ /g, '');

/**
 * Functions that file a return on the tax office's own site, through a native module. Only canvases from the server use
 * them.
 */
export const portal = {
  async ItrLogin(
    call: Call,
    button: string,
    field: string,
    userKey: Key,
    passwordKey: Key,
    sheet: string,
    proceed: string,
    stages: Stages,
  ) {
    const { runtime } = call;
    const [user, password] = [userKey, passwordKey].map((key) => withoutSpaces(readText(runtime, key)));
    if (!user || !password) return makeAToast('Fields cannot be empty');
    begin(runtime, LOGIN, {
      [sheet]: { isHidden: false },
      [button]: { disabled: true, isHidden: false, label: 'Please wait...' },
      [field]: { disabled: true },
      ...stageChanges(stages, 'running'),
    });
    const { sid, ay } = await credentialsFor(runtime);
    const answer = await runStep(runtime, LOGIN, (site) =>
      askOnce(LOGIN, [user, password], () => site.login(user, password, sid, ay)),
    );
    if (!answer?.status) return runtime.rePaintCanvas();
    // The password is not needed any more.
    runtime.deleteFromCanvasStore(passwordKey);
    changeComponents(runtime, stageChanges(stages, 'done'));
    await portal.ItrValidate(call, field, button, sheet, proceed, stages);
  },

  async ItrValidate({ runtime }: Call, _: unknown, __: unknown, ___: unknown, proceed: string, stages: Stages) {
    begin(runtime, VALIDATION, {
      [proceed]: { disabled: true, isHidden: false },
      ...stageChanges(stages, 'done', 'running'),
    });
    const answer = await runStep(runtime, VALIDATION, (site) => askOnce(VALIDATION, [], () => site.validate()));
    if (!answer?.status) return runtime.rePaintCanvas();
    changeComponents(runtime, { [proceed]: { disabled: false }, ...stageChanges(stages, 'done', 'done', 'current') });
    const extraInfo = { label: 'Proceed to get OTP', header: 'Filing Steps Bottom Sheet' };
    trackEvent(runtime, { eventInfo: { eventName: EVENT_CTA_ACTIVATED, extraInfo }, eventType: EventType.View });
  },

  async ItrGenerateOtp(
    { runtime }: Call,
    stop: Key = codeNames.timerStop,
    waitTime: Key = codeNames.waitTime,
    countdown: Key = codeNames.countdown,
  ) {
    runtime.setToCanvasStore(stop, false);
    runtime.setToCanvasStore(countdown, runtime.getFromCanvasStore(waitTime));
    begin(runtime, CODE);
    runtime.rePaintCanvas();
    const answer = await runStep(runtime, CODE, (site) => askOnce(CODE, [], () => site.generateOtp()));
    if (answer?.status) return;
    runtime.setToCanvasStore(stop, true);
    runtime.rePaintCanvas();
  },

  async ItrSubmitOtp(
    call: Call,
    codeKey: Key,
    sheet: string,
    doneKey: Key,
    button: string,
    length: number,
    field: string,
    wrongCode: string,
    stages: Stages,
  ) {
    const { runtime } = call;
    const code = withoutSpaces(readText(runtime, codeKey));
    if (code.length < length || !/^\d+$/.test(code)) {
      return makeAToast('Please enter OTP received on Aadhaar linked mobile number');
    }
    begin(runtime, SUBMISSION, {
      [field]: { isHidden: true },
      [button]: { disabled: false, isHidden: true },
      [sheet]: { isHidden: false },
      ...stageChanges(stages, 'done', 'done', 'running'),
    });
    const answer = await runStep(runtime, SUBMISSION, (site) =>
      askOnce(SUBMISSION, [code], () => site.submitOtp(code)),
    );
    if (!answer?.status && answer?.errors?.some(({ type }) => type === wrongCode)) {
      changeComponents(runtime, {
        [sheet]: { isHidden: true },
        [field]: { isHidden: false },
        [button]: { isHidden: false },
      });
      return;
    }
    runtime.setToCanvasStore(doneKey, true);
    if (!answer?.status) return runtime.rePaintCanvas();
    changeComponents(runtime, stageChanges(stages, 'done', 'done', 'done'));
    await portal.ItrEverifyFile(call, stages);
  },

  async ItrEverifyFile({ runtime }: Call, stages: Stages) {
    begin(runtime, FILING, stageChanges(stages, 'done', 'done', 'done', 'running'));
    await runStep(runtime, FILING, (site) => fileOnce(runtime, site));
    runtime.rePaintCanvas();
  },
};
