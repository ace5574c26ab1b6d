import { ClientState } from '@/filing/intermediary/enums';
import { type Context, signedIn } from '../domain';
import type { TaxReturn } from './records';
import { type Answer, startTask, type TaskRequest } from './tasks';
import { type Purpose, problemWith, sendCode, taxOfficeOf } from './taxOffice';

const refused = (currentState: ClientState, departmentErrorCode: string, errorMessage: string): Answer => ({
  currentState,
  departmentErrorCode,
  errorMessage,
});

/** Registers the person as a client of the intermediary. The tax office confirms this with a one-time code. */
function register(taxReturn: TaxReturn, context: Context, body: Answer): Answer {
  const person = signedIn(context);
  const { world } = context;
  const office = taxOfficeOf(person, world);

  const send = (purposes: Purpose[], currentState: ClientState): Answer => {
    for (const purpose of purposes) {
      const isKnown = purpose === 'client';
      sendCode(purpose, person, world, 6, isKnown ? {} : taxReturn.address);
    }
    return { currentState };
  };
  const confirm = (codes: [Purpose, unknown][]): Answer => {
    // Once it is linked, the user can't correct the PAN any more.
    if (person.pan && taxReturn.person.pan !== person.pan) {
      return refused(ClientState.ClientAddFailed, 'EF00011', 'This PAN is not yours. Please correct it.');
    }
    for (const [purpose, code] of codes) {
      const problem = problemWith(purpose, code, person, world);
      if (problem) return refused(ClientState.ClientAddFailed, problem.code, problem.desc);
    }
    office.isPanRegistered = true;
    taxReturn.isClientOfIntermediary = true;
    return { currentState: ClientState.ClientAdded };
  };

  switch (body.CurrentState) {
    case ClientState.AddClientNotInitiated:
      return office.isPanRegistered
        ? send(['client'], ClientState.OtpSentForAddClient)
        : refused(ClientState.ClientNotRegisteredOnPortal, 'EF00045', 'This PAN is not registered on the portal.');
    case ClientState.OtpSentForAddClient:
      return confirm([['client', body.MobileOtp]]);
    case ClientState.ClientNotRegisteredOnPortal:
      return send(['registration', 'registration by mail'], ClientState.OtpSentForRegisterClient);
    case ClientState.OtpSentForRegisterClient:
      return confirm([
        ['registration', body.MobileOtp],
        ['registration by mail', body.EmailOtp],
      ]);
    default:
      return { currentState: ClientState.AddClientNotInitiated };
  }
}

const ALREADY_A_CLIENT = 1;
const UNDER_WAY = 2;

export function registration(taxReturn: TaxReturn, context: Context, { body }: TaskRequest): Answer {
  const step = taxReturn.isClientOfIntermediary ? ALREADY_A_CLIENT : UNDER_WAY;
  const result = step === UNDER_WAY ? register(taxReturn, context, body) : {};
  return startTask(context, result, { step }, { clientStep: step });
}
