import type { ApolloClient } from '@apollo/client';
import { CheckInvestmentTokenDocument } from '@/api/documents/investmentOtp.generated';
import { EVENT_API_RESPONSE } from '@/names/events';
import { recordApiEvent, recordEvent } from '@/services/analytics';
import { DowntimeDetailsDocument, UserBankAccountsForPaymentV2Document } from '../documents.generated';
import type { DowntimeDetails, PaymentBankAccount } from './types';

// What the payment page asks the server before it can offer a payment method, apart from `closedFunds`.

export const reportFailure = (api: string, more?: Record<string, unknown>): void =>
  recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo: { api, status: 'fail', ...more } });

/** Undefined if the server leaves the list out. */
export async function readAccounts(client: ApolloClient): Promise<PaymentBankAccount[] | undefined> {
  const query = UserBankAccountsForPaymentV2Document;
  const { data } = await client.query({ query, fetchPolicy: 'network-only' });
  return data?.userBankAccountsForPaymentv2 ?? undefined;
}

/** Undefined if they can't be read: then every payment method is offered. */
export async function readDowntimes(client: ApolloClient): Promise<DowntimeDetails | undefined> {
  try {
    const { data } = await client.query({ query: DowntimeDetailsDocument, fetchPolicy: 'network-only' });
    return data?.downtimeDetails ?? undefined;
  } catch (error) {
    reportFailure('Downtime API', { error: String(error) });
    return undefined;
  }
}

/** Only for analytics: the user has to enter a code on every visit, whatever the status of earlier tokens. */
export async function reportTokenStatus(client: ApolloClient, productIds: number[]): Promise<void> {
  const label = 'Investment Status';
  try {
    const query = CheckInvestmentTokenDocument;
    const { data } = await client.query({ query, variables: { productIds }, fetchPolicy: 'no-cache' });
    const investmentTokenStatus = data?.checkInvestmentToken?.otpStatus;
    recordApiEvent({ label, apiState: 'success', extraInfo: { investmentTokenStatus } });
  } catch (error) {
    recordApiEvent({ label, apiState: 'fail', extraInfo: { error: String(error) } });
  }
}
