import { AUTH_KEY } from '@/names/storageKeys';
import { settings } from '@/services/settings';
import { retrieveData } from '@/services/storage';
import { senderTo } from '@/workflow/sender';
import type { Send } from '@/workflow/transport';

/** Sends a request to the filing endpoint from outside the pages of the return. */
export const sendFilingRequest: Send = async (request) => {
  const sid = (await retrieveData(AUTH_KEY)) ?? '';
  return senderTo(settings.FILING_GRAPHQL_API, { sid })(request);
};
