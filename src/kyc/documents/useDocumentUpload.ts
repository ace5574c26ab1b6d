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

/** When the newest documents have arrived, if any have. */
async function latestArrival(client: ApolloClient): Promise<string | null> {
  const { data } = await client.query({ query: GetPendingActionsAndKycStatusDocument, fetchPolicy: 'no-cache' });
  return data?.kyc?.latestDocSubmissionTime ?? null;
}

/**
 * Sends all documents with the signature, once. After a lost answer the KYC itself tells whether they have arrived:
 * others than those of an earlier attempt.
 */
export function useDocumentUpload() {
  const client = useApolloClient();
  /** As it was before this press: its first request may have arrived when the second goes out. */
  const earlier = useRef<{ arrivedAt: string | null }>(undefined);
  const { isBusy, send } = useSendOnce({
    name: 'kyc documents',
    // The newest ones count, as often as they come.
    isIdempotent: true,
    content: (_drawing) => gatheredDocuments(),
    /** The drawing as a picture in a data address. */
    async send(drawing: string) {
      earlier.current ??= { arrivedAt: await latestArrival(client) };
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
        // A signature is nothing to leave behind.
        await files.caches.remove(SIGNATURE).catch(console.debug);
      }
    },
    async findResult() {
      const arrivedAt = await latestArrival(client);
      return earlier.current && earlier.current.arrivedAt !== arrivedAt ? { success: true } : undefined;
    },
  });
  return {
    isBusy,
    send(drawing: string) {
      if (!isBusy) earlier.current = undefined;
      return send(drawing);
    },
  };
}
