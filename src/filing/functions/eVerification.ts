import { inFlight } from '@/app/inFlight/inFlight';
import { E_VERIFIED } from '@/filing/blocks/constants';
import { AADHAAR_OTP, DEMAT_A_OTP, EVerifyStage, EvcMode } from '@/filing/intermediary/enums';
import { changeOnce, endWith } from '@/filing/intermediary/lostAnswers';
import type { EriError } from '@/filing/intermediary/types';
import { names } from '@/filing/names';
import type { KestrilInstance, Key } from '@/workflow/types';
import { type Call, changeComponents, readText } from './call';
import { requestCode, submitCode } from './codes';
import { stepOf } from './eriSteps';
import { makeAToast } from './tracking';

const MODES: { [otpType: string]: EvcMode } = { [AADHAAR_OTP]: EvcMode.Aadhaar, [DEMAT_A_OTP]: EvcMode.DematEvc };

function modeOf(runtime: KestrilInstance, otpType: Key): EvcMode {
  const chosen = String(runtime.getFromPassStore(otpType));
  return Object.hasOwn(MODES, chosen) ? (MODES[chosen] as EvcMode) : EvcMode.BankEvc;
}

/** Error codes for which the canvas has a view of its own, and the status that shows it. The first match wins. */
type ErrorStates = { codes: string[]; state: string }[];

function stateFor(errors: EriError[], states: ErrorStates): string | undefined {
  const hasMessage = (code: string) => errors.some(({ type, message }) => type === code && message);
  return states.find(({ codes }) => codes.some(hasMessage))?.state;
}

const update = stepOf('UpdateEvc', 'update_evc', 'UPDATEEVC', 'UPDATEEVC_RESULT');
const generate = stepOf('GenerateEvc', 'generate_evc', 'GENERATEEVC', 'GENERATEEVC_RESULT');
const validate = {
  ...stepOf('ValidateEvc', 'validate_evc', 'VALIDATEEVC', 'VALIDATEEVC_RESULT'),
  done: E_VERIFIED,
};

/** E-verification: a filed return is valid only once the user has confirmed it with a code. */
export const eVerification = {
  async UpdateEvcClient({ runtime }: Call, button: string, loader: string) {
    const answer = submitCode(runtime, update, button, (client, credentials) =>
      client.eVerify({}, credentials, EVerifyStage.UpdateEvc),
    );
    changeComponents(runtime, { [loader]: { isHidden: false } });
    await answer;
    runtime.rePaintCanvas();
  },

  GenerateEvcClient(
    { runtime }: Call,
    _: unknown,
    viewGroup: string,
    stop: Key,
    waitTime: Key,
    countdown: Key,
    otpType: Key,
    states: ErrorStates = [],
  ) {
    const body = { EvcMode: modeOf(runtime, otpType) };
    return requestCode(runtime, {
      step: generate,
      viewGroup,
      timer: { stop, waitTime, countdown },
      ask: (client, credentials) => client.eVerify(body, credentials, EVerifyStage.GenerateEvc),
      onAnswer(result) {
        if (!result) return;
        const state = stateFor(result.errors, states);
        if (state) runtime.setToCanvasStore(names.addClientStatus, state);
        runtime.setToCanvasStore(names.addClientResult, result.status);
      },
    });
  },

  async ValidateEvcClient(
    { runtime }: Call,
    button: string,
    loader: string,
    length: number,
    codeKey: Key,
    otpType: Key,
    wrongCodes: string[],
    wrongText: string,
    stop: Key,
    shortText: string,
    label: string,
  ) {
    const Otp = readText(runtime, codeKey);
    if (Otp.length < length) return makeAToast(shortText);
    const body = { EvcMode: modeOf(runtime, otpType), Otp };
    const answer = submitCode(runtime, validate, button, (client, credentials) => {
      const { ay, entity } = credentials;
      const task = inFlight.begin('eVerification', { ay, entity });
      const verified = changeOnce(credentials, {
        name: 'e-verification',
        send: () => client.eVerify(body, credentials, EVerifyStage.ValidateEvc),
        found: ({ hasEverified }) => (hasEverified ? {} : undefined),
      });
      return endWith(task, verified);
    });
    changeComponents(runtime, { [loader]: { isHidden: false }, [wrongText]: { isHidden: true } });
    const result = await answer;
    if (result) runtime.setToCanvasStore(names.addClientResult, result.status);
    if (result?.status) runtime.setGlobalContext(names.eVerifiedAt, Date.now());
    if (result?.errors.some(({ type = '' }) => wrongCodes.includes(type))) {
      // The user can enter the code again, and the countdown goes on. Another code may be there already.
      if (readText(runtime, codeKey) === Otp) runtime.deleteFromCanvasStore(codeKey);
      changeComponents(runtime, {
        [wrongText]: { isHidden: false },
        [loader]: { isHidden: true },
        [button]: { disabled: false, label },
      });
      return;
    }
    runtime.setToCanvasStore(stop, true);
    runtime.rePaintCanvas();
  },
};
