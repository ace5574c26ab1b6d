import { findBank, findPinCode, isIfsc, isPinCode, plainName } from '@/services/places';
import { pause } from '@/services/sessionSpan';
import type { Key } from '@/workflow/types';
import { type Call, readText } from './call';

const LOOK_AGAIN_MS = 5000;

type Fill = ReturnType<Call['runtime']['filler']>;

/**
 * Looks up a code once it is complete and fills other fields with the result, except those that the user has edited
 * meanwhile. The result is dropped if the code has changed. A failed look-up is repeated while the code stays the same,
 * but leaving the form does not wait for that.
 */
function fillFrom<Found>(
  { runtime }: Call,
  node: Key,
  isComplete: (code: string) => boolean,
  find: (code: string) => Promise<Found | undefined>,
  apply: (found: Found, fill: Fill) => void,
): Promise<void> | undefined {
  const code = readText(runtime, node);
  if (!isComplete(code)) return undefined;
  const fill = runtime.filler();
  const isUnchanged = () => readText(runtime, node) === code;
  const lookUp = async () => {
    const found = await find(code);
    if (!found || !isUnchanged()) return;
    apply(found, fill);
    runtime.paintBelowSheets();
  };
  const checkAgain = async (): Promise<void> => {
    await pause(LOOK_AGAIN_MS);
    if (runtime.isCurrent && isUnchanged()) await lookUp().catch(checkAgain);
  };
  return runtime.looksUp(lookUp().catch(() => void checkAgain()));
}

/**
 * The return's list of states writes names with "&" in other words. If it lacks a state, the field is emptied: the
 * state of the old address must not stay beside the new town.
 */
const wordedState = ({ runtime }: Call, name: string): unknown =>
  runtime.choicesOf('State').find(({ label }) => plainName(label).includes(plainName(name)))?.value ?? null;

export const lookups = {
  PrefillAddressPage(call: Call, [pin, city, state]: Key[]) {
    if (!pin || !city || !state) return undefined;
    return fillFrom(call, pin, isPinCode, findPinCode, ({ Districtname, statename }, fill) => {
      fill(city, Districtname);
      fill(state, statename.includes('&') ? wordedState(call, statename) : statename.replace(/\s/g, ''));
    });
  },

  AutofillIfscBankName(call: Call, [ifsc, bank]: Key[]) {
    if (!ifsc || !bank) return undefined;
    return fillFrom(call, ifsc, isIfsc, findBank, (name, fill) => fill(bank, name));
  },
};
