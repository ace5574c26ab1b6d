import { AADHAAR_OTP, ClientState, OtpSource } from '@/filing/intermediary/enums';
import { changeOnce } from '@/filing/intermediary/lostAnswers';
import type { Body } from '@/filing/intermediary/types';
import { names } from '@/filing/names';
import type { KestrilInstance, Key } from '@/workflow/types';
import { type Call, readText } from './call';
import { requestCode, submitCode } from './codes';
import { type Step, stepOf } from './eriSteps';
import { makeAToast } from './tracking';

const otpSource = (runtime: KestrilInstance, key: Key): OtpSource =>
  runtime.getFromPassStore(key) === AADHAAR_OTP ? OtpSource.Aadhaar : OtpSource.Efiling;

const requestFrom =
  (step: Step, CurrentState: ClientState) =>
  (
    { runtime }: Call,
    _: unknown,
    viewGroup: string,
    expected: ClientState,
    stop: Key,
    waitTime: Key,
    countdown: Key,
    otpType: Key,
  ) => {
    const body = { CurrentState, OtpSource: otpSource(runtime, otpType) };
    return requestCode(runtime, {
      step,
      viewGroup,
      timer: { stop, waitTime, countdown },
      ask: (client, credentials) => client.addRegClient(body, credentials, expected),
      onAnswer(result) {
        if (result?.clientAddedBefore) runtime.setToCanvasStore(names.addClientStatus, 'CLIENT_ADDED_BEFORE');
        else if (result) runtime.setToCanvasStore(names.addClientResult, result.clientState);
      },
    });
  };

async function submit(runtime: KestrilInstance, step: Step, button: string, body: Body, expected: ClientState) {
  const result = await submitCode(runtime, step, button, (client, credentials) =>
    changeOnce(credentials, {
      name: 'link of the PAN',
      send: () => client.addRegClient(body, credentials, expected),
      found: ({ isClientValid }) => (isClientValid ? { clientState: expected } : undefined),
    }),
  );
  if (result) runtime.setToCanvasStore(names.addClientResult, result.clientState);
  runtime.rePaintCanvas();
}

const done = 'Your PAN is added as a client.';
const validateAdd = { ...stepOf('ValidateAdd', 'validate_add', 'VALIDATE_ADD_CLIENT'), done };
const validateRegister = { ...stepOf('ValidateRegister', 'validate_register', 'VALIDATE_REGISTER_CLIENT'), done };

/**
 * Functions that make the user a client of the intermediary. A PAN that the tax office does not know yet is registered
 * there first.
 */
export const registration = {
  AddClient: requestFrom(stepOf('AddClient', 'add_client', 'ADD_CLIENT'), ClientState.AddClientNotInitiated),

  RegisterClient: requestFrom(
    // Canvases know the exception by this spelling.
    { ...stepOf('RegisterClient', 'register_client', 'REGISTER_CLIENT'), exception: 'REGISTER_CLIENT_EXEPTION' },
    ClientState.ClientNotRegisteredOnPortal,
  ),

  ValidateAddClient(
    { runtime }: Call,
    button: string,
    _: unknown,
    length: number,
    mobileOtp: Key,
    otpType: Key,
    expected: ClientState,
  ) {
    const MobileOtp = readText(runtime, mobileOtp);
    if (MobileOtp.length < length) return makeAToast(`OTP field is less than ${length}`);
    const body = {
      CurrentState: ClientState.OtpSentForAddClient,
      MobileOtp,
      OtpSource: otpSource(runtime, otpType),
    };
    return submit(runtime, validateAdd, button, body, expected);
  },

  ValidateRegisterClient(
    { runtime }: Call,
    button: string,
    _: unknown,
    length: number,
    mobileOtp: Key,
    emailOtp: Key,
    otpType: Key,
    expected: ClientState,
  ) {
    const [MobileOtp, EmailOtp] = [readText(runtime, mobileOtp), readText(runtime, emailOtp)];
    if (MobileOtp.length < length || EmailOtp.length < length) {
      return makeAToast(`incomplete OTP, minimum length is ${length}`);
    }
    const body = {
      CurrentState: ClientState.OtpSentForRegisterClient,
      MobileOtp,
      EmailOtp,
      OtpSource: otpSource(runtime, otpType),
    };
    return submit(runtime, validateRegister, button, body, expected);
  },
};
