import { useApolloClient } from '@apollo/client/react';
import { GetPendingActionsAndKycStatusv2Document, UploadKycDocsDocument } from '@/api/documents/kyc.generated';
import { useSendOnce } from '@/app/useSendOnce';
import { CurrentKycStatus } from '@/names/schemaEnums';
import { files } from '@/platform/files';
import { fromBase64 } from '@/platform/files/base64';
import { gatherDocuments } from './upload';

const SIGNATURE = 'signature.png';

/** Sends all documents with the signature, once. After a lost answer the KYC itself tells whether they have arrived. */
export function useDocumentUpload() {
  const client = useApolloClient();
  return useSendOnce({
    /** The drawing as a picture in a data address. */
    async send(drawing: string) {
      const uri = await files.caches.write(SIGNATURE, fromBase64(drawing));
      try {
        const kycDocs = await gatherDocuments({ uri, name: SIGNATURE, type: 'image/png' });
        const { data } = await client.mutate({ mutation: UploadKycDocsDocument, variables: { kycDocs } });
        return data?.uploadKycDocs;
      } finally {
        // A signature is nothing to leave behind.
        await files.caches.remove(SIGNATURE).catch(console.debug);
      }
    },
    async look() {
      const query = { query: GetPendingActionsAndKycStatusv2Document, fetchPolicy: 'no-cache' } as const;
      const { data } = await client.query(query);
      return data?.kycStatusv2?.kycStatus === CurrentKycStatus.DOCUMENT_UPLOADED ? { success: true } : undefined;
    },
  });
}
