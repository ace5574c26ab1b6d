import { EvcMode, TaskStatus } from '@/filing/intermediary/enums';
import { type Context, signedIn } from '../domain';
import type { TaxReturn } from './records';
import { type Answer, startTask, type TaskRequest } from './tasks';
import { problemWith, sendCode, taxOfficeOf } from './taxOffice';

const EVC_ERRORS: Record<string, string> = {
  EF00101: 'No bank account is enabled for EVC.',
  EF500075: 'No mobile number is linked with this Aadhaar.',
  EF00099: 'PAN and Aadhaar are not linked.',
};

const EVC_LENGTH = 10;
const OTP_LENGTH = 6;

const purposeOf = (mode: EvcMode) => (mode === EvcMode.Aadhaar ? 'Aadhaar OTP' : 'EVC');

type Stage = (taxReturn: TaxReturn, context: Context, mode: EvcMode, code: unknown) => Answer | null;

/** The steps of an e-verification. Each returns an error, or null if it succeeded. */
const STAGES: Record<string, Stage> = {
  UpdateEvc: () => null,
  GenerateEvc(_taxReturn, context, mode) {
    const person = signedIn(context);
    const { evcError } = taxOfficeOf(person, context.world);
    if (evcError) return { code: evcError, desc: EVC_ERRORS[evcError] ?? 'No code can be sent now.' };
    sendCode(purposeOf(mode), person, context.world, mode === EvcMode.Aadhaar ? OTP_LENGTH : EVC_LENGTH);
    return null;
  },
  ValidateEvc({ filings }, context, mode, code) {
    const { world } = context;
    const person = signedIn(context);
    const problem = problemWith(purposeOf(mode), code, person, world);
    const latest = filings.at(-1);
    if (problem || !latest) return problem;
    latest.verifiedAt = world.clock.now();
    const text = `Your tax return ${latest.acknowledgment} is verified. Income Tax Department`;
    world.send({ by: 'mail', to: person.email, text });
    return null;
  },
};

export const eVerification =
  (stage: 'UpdateEvc' | 'GenerateEvc' | 'ValidateEvc') =>
  (taxReturn: TaxReturn, context: Context, { body }: TaskRequest): Answer => {
    const latest = taxReturn.filings.at(-1);
    const isOpen = latest?.viaIntermediary && !latest.verifiedAt;
    const nothing = { code: 'EF00031', desc: 'There is no return that waits for an e-verification.' };
    const mode = Number(body.EvcMode ?? EvcMode.Aadhaar);
    const problem = isOpen ? STAGES[stage]?.(taxReturn, context, mode, body.Otp) : nothing;
    const data = problem ? { isSuccessful: false, messages: [problem] } : { isSuccessful: true };
    return startTask(context, { task: { status: TaskStatus.Successful }, data }, { evcMode: mode }, { evcMode: mode });
  };
