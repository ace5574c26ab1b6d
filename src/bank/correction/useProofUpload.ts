import { useApolloClient } from '@apollo/client/react';
import { GetUserDetailsDocument } from '@/api/documents/account.generated';
import {
  PlaceBankDetailsRectificationRequestDocument,
  RectifyBankDetailsDocument,
} from '@/api/documents/banks.generated';
import { readFailure } from '@/api/failure';
import type { BankDetailRectificationInput } from '@/api/schema.generated';
import { EVENT_API_RESPONSE } from '@/names/events';
import { BankDetailsRectifyMode } from '@/names/schemaEnums';
import type { PickedFile } from '@/platform/pickers/types';
import { toast } from '@/platform/toast';
import { recordEvent } from '@/services/analytics';
import { getRNFile } from '@/services/uploadFile';
import { isPdf } from './useBankProof';
import { useCorrection } from './useCorrection';

/** "forced": the proof is for the stored account. "manual": it is for the corrected account of the previous form. */
export type CorrectionFlow = 'forced' | 'manual';

export type CorrectedAccount = Pick<
  BankDetailRectificationInput,
  'accountNumber' | 'ifscCode' | 'bankName' | 'branchName' | 'cityOfBank'
>;

const NOT_TAKEN = 'Something went wrong. Please try again later.';

const record = (filetype: string, extraInfo: object) =>
  recordEvent({
    eventName: EVENT_API_RESPONSE,
    extraInfo: { api: 'Bank document submission', ...extraInfo, filetype },
  });

export function useProofUpload(flow: CorrectionFlow, replaces: string | undefined, corrected: CorrectedAccount = {}) {
  const client = useApolloClient();

  /** Refetches the stored account, since the proof must not be sent with an outdated one. */
  async function proveKnownAccount(bankValidationProof: unknown, filetype: string) {
    const { data } = await client.query({ query: GetUserDetailsDocument, fetchPolicy: 'network-only' });
    const { userPersonalDetails: person, userBankDetails: bank } = data?.userDetails?.entity ?? {};
    const account = {
      userNameAsPerBankAccount: person?.fullName,
      bankName: bank?.nameOfBank,
      accountNumber: bank?.accountNo,
      ifscCode: bank?.ifscCode,
      branchName: bank?.branchName,
    };
    record(filetype, { status: 'initiated', ...account });
    const newData: BankDetailRectificationInput = {
      mode: BankDetailsRectifyMode.DOCUMENT_UPLOAD,
      bankValidationProof,
      ...account,
    };
    const answer = await client.mutate({ mutation: RectifyBankDetailsDocument, variables: { newData } });
    return answer.data?.rectifyBankDetails;
  }

  async function proveCorrectedAccount(bankValidationProof: unknown) {
    const newData = { bankValidationProof, ...corrected };
    const mutation = PlaceBankDetailsRectificationRequestDocument;
    return (await client.mutate({ mutation, variables: { newData } })).data?.placeBankDetailsRectificationRequest;
  }

  const { submit, ...correction } = useCorrection({
    replaces,
    becomes: (_file: PickedFile) => corrected.accountNumber,
    // The user may send the same file again with a corrected number.
    content: ({ uri }: PickedFile) => [uri, corrected],
    async send(file) {
      const { fileType } = file;
      const proof = getRNFile({ ...file, fileType: isPdf(file) ? 'application/pdf' : fileType }, 'newBankDetailsDoc');
      try {
        const answer = await (flow === 'manual' ? proveCorrectedAccount(proof) : proveKnownAccount(proof, fileType));
        if (answer) record(fileType, { status: 'success' });
        return answer;
      } catch (error) {
        const { text } = readFailure(error) as { text?: string };
        const problem = text === undefined ? { reason: 'technical error', stack: String(error) } : { reason: text };
        record(fileType, { status: 'fail', ...problem });
        throw error;
      }
    },
  });
  return {
    ...correction,
    async upload(file: PickedFile): Promise<void> {
      const refusal = await submit(file);
      if (refusal) toast.show({ text: refusal.text || NOT_TAKEN, type: 'danger' });
    },
  };
}
