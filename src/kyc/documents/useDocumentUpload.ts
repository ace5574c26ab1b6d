import type { ApolloClient } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useRef } from 'react';
import { GetPendingActionsAndKycStatusDocument, UploadKycDocsDocument } from '@/api/documents/kyc.generated';
import { NotSent } from '@/api/failure';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { files } from '@/platform/files';
import { fromBase64 } from '@/platform/files/base64';
import { gatherDocuments, gatheredDocuments, isComplete } from './upload';

const SIGNATURE = 'signature.png';

const NO_ROOM =
  'Nothing was sent: your phone has no room for the picture of your signature. Free some storage, then try again.';

const INCOMPLETE =
  'Nothing was sent: your documents are not complete any more. Please go back and look at them, then try again.';

/** When the server has received the newest documents; null if it has none. */
async function lastSubmissionTime(client: ApolloClient): Promise<string | number | null> {
  const { data } = await client.query({ query: GetPendingActionsAndKycStatusDocument, fetchPolicy: 'no-cache' });
  return data?.kyc?.latestDocSubmissionTime ?? null;
}

/**
 * Sends all documents with the signature, once. After a lost response the submission time on the server tells whether
 * they have arrived: it differs from the one before.
 */
export function useDocumentUpload() {
  const client = useApolloClient();
  /** The submission time before this press, which a retry must not read again: the first request may have arrived. */
  const beforePress = useRef<{ arrivedAt: string | number | null }>(undefined);
  const { isBusy, send } = useSendOnce((drawing: string) => ({
    name: 'kyc documents',
    // The server uses the newest documents, so sending them twice does no harm.
    isIdempotent: true,
    content: gatheredDocuments(),
    async send() {
      beforePress.current ??= { arrivedAt: await lastSubmissionTime(client) };
      const uri = await files.caches.write(SIGNATURE, fromBase64(drawing)).catch((error) => {
        console.warn('The signature could not be written', error);
        throw new NotSent(NO_ROOM);
      });
      try {
        const kycDocs = await gatherDocuments({ uri, name: SIGNATURE, type: 'image/png' });
        if (!isComplete(kycDocs)) throw new NotSent(INCOMPLETE);
        const { data } = await client.mutate({ mutation: UploadKycDocsDocument, variables: { kycDocs } });
        return data?.uploadKycDocs;
      } finally {
        // The signature must not stay on the device.
        await files.caches.remove(SIGNATURE).catch(console.debug);
      }
    },
    async findResult() {
      const arrivedAt = await lastSubmissionTime(client);
      return beforePress.current && beforePress.current.arrivedAt !== arrivedAt ? { success: true } : undefined;
    },
  }));
  return {
    isBusy,
    /** `drawing` is a picture as a data URL. */
    send(drawing: string) {
      if (!isBusy) beforePress.current = undefined;
      return send(drawing);
    },
  };
}
