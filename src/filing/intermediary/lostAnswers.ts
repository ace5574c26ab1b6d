import { OutcomeUnknown } from './client';
import { type FilingInfo, readFilingInfo } from './filingInfo';
import type { EriCredentials, EriResult } from './types';

/**
 * The intermediary's answer or, when it got lost, what the return itself shows. `found` reads that; nothing means that
 * it was not carried out.
 */
export async function answerOrFound(
  answer: Promise<EriResult>,
  credentials: EriCredentials,
  found: (info: FilingInfo) => Partial<EriResult> | undefined,
): Promise<EriResult> {
  try {
    return await answer;
  } catch (error) {
    const info = await readFilingInfo(credentials).catch(() => {
      throw new OutcomeUnknown();
    });
    const result = found(info);
    if (!result) throw error;
    return { status: true, errors: [], ...result };
  }
}
