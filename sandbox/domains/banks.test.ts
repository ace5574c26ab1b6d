/*
 * Runs the sandbox's bank accounts, penny drops, mandates and KYC through the same GraphQL
 * questions that an app would ask. A test takes a person with `as`, often sets the scene with the
 * `arrange` control, changes something by a mutation, moves the clock with `advance` and then
 * reads the result back. Mandates take two steps that depend on each other: `payMandate` pays at
 * the gateway and returns a payment id, which `PROCESS` turns into a mandate. `payersOf` then
 * shows which bank paid the orders, so tests can compare the payers before and after a change of
 * account or mandate.
 */
import { expect, it } from 'vitest';
import { askAs, testSandbox } from '../testSandbox';
import type { SentMessage } from '../world';

const sandbox = testSandbox();
const as = (person: string) => askAs(sandbox, person);

const ACCOUNT = { ifscCode: 'SBIN0000003', bank: 'SBI', nameOfBank: 'State Bank of India' };

// The account number alone decides how the drop ends, since bank and IFSC code are the same in
// each row. Only "ACTIVE" leaves the account verified: 9876543210 is added with `verified: true`,
// while 9876500003 is added all the same, but unverified.
it.each([
  ['9876500001', 'INVALID', false],
  ['meera@okhdfc', 'INVALID', false],
  ['9876500002', 'NAME_CHECK_FAILED', false],
  ['9876500003', 'TECHNICAL_ERROR', false],
  ['9876543210', 'ACTIVE', true],
])('checks a second account %s with a penny drop: %s', async (accountNo, status, verified) => {
  const ask = await as('meera');
  const bankDetails = { ...ACCOUNT, accountNo };
  const question = `{ checkPennyDropStatusV2(accountNo: "${accountNo}", ifscCode: "SBIN0000003") { bankAccountStatus } }`;
  await ask(
    'mutation ($bankDetails: UserBankDetailsInput) { initiatePennyDropV2(bankDetails: $bankDetails) { success } }',
    {
      bankDetails,
    },
  );
  // The first question after the start is answered with null, as the drop is still under way, and
  // the second one brings the result. Swapping or dropping one of these two lines breaks the test.
  expect((await ask(question)).checkPennyDropStatusV2.bankAccountStatus).toBeNull();
  expect((await ask(question)).checkPennyDropStatusV2.bankAccountStatus).toBe(status);
  // The account is added only after the drop has ended, because `addBank` settles the state of the
  // new account from the confirmation that exists at that moment.
  await ask('mutation ($bankDetails: UserBankDetailsInput) { addBank(bankDetails: $bankDetails) { success } }', {
    bankDetails,
  });
  const { getAllBankAccounts } = await ask('{ getAllBankAccounts { accountNo primary verified } }');
  // New accounts go to the end of the list, so index 1 is the added one as long as meera starts
  // with a single account.
  expect(getAllBankAccounts[1]).toEqual({ accountNo, primary: false, verified });
});

// Follows the pending action through its three stages: not done after the number has changed,
// pending once the drop has started, and gone when the bank has answered.
it('shows a new primary account in the user record, and its pending actions', async () => {
  const ask = await as('vikram');
  const record = '{ pendingActions userDetails { entity { userBankDetails { accountNo } } } }';
  await ask('mutation ($d: UserDetailsInput) { updateUserDetail(userDetail: $d) { entity { id } } }', {
    d: { userBankDetails: { ...ACCOUNT, accountNo: '9876543210' } },
  });
  const before = await ask(record);
  expect(before.userDetails.entity.userBankDetails.accountNo).toBe('9876543210');
  expect(before.pendingActions).toContain('PENNY_DROP_NOT_DONE');
  await ask('mutation { initiatePennyDrop { success } }');
  expect((await ask(record)).pendingActions).toContain('PENNY_DROP_PENDING');
  // Two questions are needed, since the first one after the start still gets null.
  for (let i = 0; i < 2; i++) await ask('{ checkPennyDropStatus { bankAccountStatus } }');
  // Joining the actions to one text rules out both the "NOT_DONE" and the "PENDING" variant with a
  // single check.
  expect((await ask(record)).pendingActions.join()).not.toContain('PENNY_DROP');
});

type Ask = Awaited<ReturnType<typeof as>>;

/** Starts a mandate, by default for the primary account, and pays for its confirmation. */
async function payMandate(ask: Ask, maxAmount: string, bankId?: string): Promise<string> {
  const begin = `mutation ($request: CreateMandateRequest) {
    createMandateV2(createMandateRequest: $request) { checkoutParams { orderId amount } }
  }`;
  // Without a `bankId` the field is undefined and drops out of the JSON.
  const { createMandateV2 } = await ask(begin, { request: { maxAmount, useCase: 'DIRECT', bankId } });
  const { orderId, amount } = createMandateV2.checkoutParams;
  // The payment goes straight to the gateway over HTTP, as a checkout page would send it.
  // `checkoutParams` gives the amount as something that may be text, hence the conversion to a
  // number.
  const paid = await fetch(`${sandbox.origin}/gateway/orders/${orderId}/pay`, {
    method: 'POST',
    body: JSON.stringify({ amount: Number(amount) }),
  });
  return ((await paid.json()) as { razorpay_payment_id: string }).razorpay_payment_id;
}

/** The bank of each order, newest first. */
async function payersOf(ask: Ask): Promise<string[]> {
  // Works in two rounds, because the history gives only ids and the bank's name is in the tracking
  // details. `Promise.all` keeps the order of the ids, so the result stays newest first even if
  // the answers arrive in another order. Only the first item of an order is looked up.
  const { orderHistory } = await ask('{ orderHistory { orderItems { externalId } } }');
  const ids: string[] = orderHistory.map(
    ({ orderItems }: { orderItems: [{ externalId: string }] }) => orderItems[0].externalId,
  );
  const orders = await Promise.all(ids.map((id) => ask(`{ orderTrackingDetails(externalId: "${id}") { bankName } }`)));
  return orders.map(({ orderTrackingDetails }) => orderTrackingDetails.bankName);
}

const PROCESS = 'mutation ($id: String) { processMandate(paymentId: $id, useCase: DIRECT) { success externalId } }';

// An id that was never paid creates nothing. Processing the same payment twice must give the same
// answer and still leave one mandate, so a client may repeat the request.
it('creates one mandate, and only after its payment', async () => {
  const ask = await as('meera');
  expect((await ask(PROCESS, { id: 'pay_none' })).processMandate.success).toBe(false);
  const id = await payMandate(ask, '20000');
  const first = await ask(PROCESS, { id });
  expect(await ask(PROCESS, { id })).toEqual(first);
  const { mandates } = await ask('{ mandates { APPROVED { externalId mandateAmount } } }');
  expect(mandates.APPROVED).toEqual([{ externalId: first.processMandate.externalId, mandateAmount: 20000 }]);
});

it('proposes the primary account for a payment', async () => {
  // `makePrimaryBank` refuses people who have invested, so kabir's investments are removed first.
  await sandbox.ask('arrange', { person: 'kabir', afresh: true, bank: 'verified' });
  const ask = await as('kabir');
  const accounts = async () =>
    (await ask('{ userBankAccountsForPaymentv2 { accountNo ifscCode } }')).userBankAccountsForPaymentv2;
  const [first, second] = await accounts();
  await ask('mutation ($b: UserBankDetailsInput) { makePrimaryBank(bankDetails: $b) { success } }', { b: second });
  // The primary account leads the list, so making the second one primary swaps the two.
  expect(await accounts()).toEqual([second, first]);
});

it('leads a KYC case from the documents to its approval', async () => {
  expect((await (await as('rohan'))('{ pendingActions }')).pendingActions).toContain('KYC');
  const ask = await as('farah');
  // Two steps take farah from her present state to the approval. A third one has nowhere to go and
  // is rejected with the name of the final state, which the last line of this test checks.
  for (let i = 0; i < 2; i++) await sandbox.ask('advanceKyc', { person: 'farah' });
  expect(await ask('{ kycStatusv2 { kycStatus } kyc { cKycStatus } }')).toEqual({
    kycStatusv2: { kycStatus: 'APPROVED_BY_KRA' },
    kyc: { cKycStatus: 'VERIFIED' },
  });
  expect((await ask('{ pendingActions }')).pendingActions).not.toContain('KYC');
  await expect(sandbox.ask('advanceKyc', { person: 'farah' })).rejects.toThrow('APPROVED_BY_KRA');
});

it('replaces the account with the corrected one after its documents were reviewed', async () => {
  const ask = await as('kabir');
  const correction = 'mutation ($d: BankDetailRectificationInput) { rectifyBankDetails(newData: $d) { success } }';
  // "MANUAL" is the mode that needs no document, so the correction is accepted without a file.
  await ask(correction, { d: { mode: 'MANUAL', accountNumber: '33445566778899', ifscCode: 'SBIN0000003' } });
  const primary = async () =>
    (await ask('{ getAllBankAccounts { accountNo verified primary } }')).getAllBankAccounts.find(
      (account: { primary: boolean }) => account.primary,
    );
  // An earlier sale keeps the account that its money went to.
  const sold = async () => {
    // Looks for the first redemption in the history and returns the bank that received its money,
    // with the heading of its last step.
    const { orderHistory } = await ask('{ orderHistory { orderItems { externalId orderItemType } } }');
    const items = orderHistory.flatMap(({ orderItems }: { orderItems: object[] }) => orderItems);
    const { externalId } = items.find((item: { orderItemType: string }) => item.orderItemType.startsWith('REDEEM'));
    const order = await ask(`{ orderTrackingDetails(externalId: "${externalId}") { bankName history { subHeader } } }`);
    return [order.orderTrackingDetails.bankName, order.orderTrackingDetails.history.at(-1).subHeader];
  };
  // While the review lasts, the account keeps its old number but no longer counts as verified.
  expect(await primary()).toMatchObject({ accountNo: '50100123000081', verified: false });
  expect(await sold()).toEqual(['HDFC Bank', 'Order complete']);
  // A review takes 24 hours, so 25 are enough to end it.
  await sandbox.ask('advance', { hours: 25 });
  // The details change in place on the primary account, while the old sale below must still name
  // the former bank.
  expect(await primary()).toMatchObject({ accountNo: '33445566778899', verified: true });
  expect(await sold()).toEqual(['HDFC Bank', 'Order complete']);
});

it.each([
  [
    'by papers',
    'kabir',
    'mutation ($n: String) { r: rectifyBankDetails(newData: { mode: MANUAL, accountNumber: $n, ifscCode: "SBIN0000003" }) { success } }',
  ],
  [
    'in the record',
    'meera',
    'mutation ($n: String) { r: updateUserDetail(userDetail: { userBankDetails: { accountNo: $n, ifscCode: "SBIN0000003" } }) { __typename } }',
  ],
])('does not list an account twice when it replaces the primary one %s', async (_, person, change) => {
  // The number is first added under SBIN0000691 and then arrives again under SBIN0000003. The two
  // codes differ, so the duplicate is found only if accounts are compared by more than equal
  // codes.
  const ask = await as(person);
  const n = '33445566778899';
  await ask('mutation ($b: UserBankDetailsInput) { addBank(bankDetails: $b) { success } }', {
    b: { ...ACCOUNT, ifscCode: 'SBIN0000691', accountNo: n },
  });
  await ask(change, { n });
  // The correction by papers takes effect only after its review of 24 hours.
  await sandbox.ask('advance', { hours: 25 });
  const { getAllBankAccounts } = await ask('{ getAllBankAccounts { accountNo primary } }');
  const same = getAllBankAccounts.filter(({ accountNo }: { accountNo: string }) => accountNo === n);
  expect(same).toEqual([{ accountNo: n, primary: true }]);
});

it('keeps a mandate with the bank that approved it', async () => {
  await sandbox.ask('arrange', { person: 'asha', afresh: true, sips: [{ fund: 648, amount: 5000, dueInDays: 5 }] });
  const ask = await as('asha');
  const { mandates: approved } = await ask('{ mandates { APPROVED { externalId } } }');
  // This adds a second debit that falls on day 12, two days before the instalment, next to the
  // arranged SIP that is due on day 5.
  await payLater(ask, approved.APPROVED[0].externalId, 'SIP_MF');
  const correction = 'mutation ($d: BankDetailRectificationInput) { rectifyBankDetails(newData: $d) { success } }';
  await ask(correction, { d: { mode: 'MANUAL', accountNumber: '33445566778899', ifscCode: 'SBIN0000003' } });
  // The review ends after one day, so both debits happen when the account already has its new
  // details. They must still come from the old bank.
  await sandbox.ask('advance', { days: 12 });
  const { mandates, getAllBankAccounts } = await ask(
    '{ mandates { APPROVED { bankName bankAccountNumber } } getAllBankAccounts { id nameOfBank } }',
  );
  expect(getAllBankAccounts).toMatchObject([{ nameOfBank: 'State Bank of India' }]);
  // The mandate keeps the details of the account as they were when the bank approved it.
  expect(mandates.APPROVED).toEqual([{ bankName: 'HDFC Bank', bankAccountNumber: expect.stringMatching(/^50100123/) }]);
  const { id } = getAllBankAccounts[0];
  const available = `{ checkMandateAvailability(amount: 100, bankDetailsId: ${id}) { externalId } }`;
  // For the corrected account there is no usable mandate, even for an amount as small as 100.
  expect((await ask(available)).checkMandateAvailability).toBeNull();
  const before = await payersOf(ask);
  expect(new Set(before)).toEqual(new Set(['HDFC Bank']));
  // The account of the old mandate has been replaced, so a mandate for the new account pays from now on.
  await ask(PROCESS, { id: await payMandate(ask, '25000') });
  await sandbox.ask('advance', { days: 62 });
  // The history is newest first, so cutting `before.length` entries off the end leaves just the
  // orders made since. The check of `before` above also ensures that this length isn't 0, for
  // which the slice would be empty.
  const later = (await payersOf(ask)).slice(0, -before.length);
  expect(new Set(later)).toEqual(new Set(['State Bank of India']));
});

/** Orders a fund, to be paid by this mandate in two weeks. A SIP is debited two days earlier. */
async function payLater(ask: Ask, mandateId: string, itemType = 'LUMPSUM_MF') {
  // An order needs a token, which is given for the code of a message. The three requests therefore
  // depend on each other: send the code, verify it, then schedule with the token.
  await ask('{ sendInvestmentOtp(input: { productIds: [1001], requestType: NEW_OTP }) { success } }');
  // Takes the newest message, so no other one may be sent between the request and this line.
  const code = (await sandbox.read<SentMessage[]>('sent')).at(-1)?.code;
  const { verifyInvestmentOtp } = await ask(
    `{ verifyInvestmentOtp(input: { productIds: [1001], requestType: VERIFY_OTP, otp: "${code}" }) { investmentToken } }`,
  );
  // `toISOString` gives the day in UTC, cut to the form 2025-01-31.
  const day = new Date(Date.now() + 14 * 86_400_000).toISOString().slice(0, 10);
  await ask(`mutation {
    updateCartAndScheduleOrder(
      items: [{ productId: 1001, amount: 3000, itemType: ${itemType} }]
      sipDate: 10
      orderScheduleInfo: { firstInstallmentDate: "${day}", mandateId: "${mandateId}" }
      token: "${verifyInvestmentOtp.investmentToken}"
    ) { success }
  }`);
}

it('moves SIPs and waiting orders to the bank of the new mandate, but not what the old one has paid', async () => {
  const sips = [
    { fund: 648, amount: 4700, dueInDays: 2 },
    { fund: 1022, amount: 2000, dueInDays: 20 },
  ];
  await sandbox.ask('arrange', { person: 'kabir', afresh: true, mandate: 25_000, sips });
  // Three days are enough for the SIP of 4700, due on day 2, to be paid by the old mandate, while
  // the one of 2000 still waits.
  await sandbox.ask('advance', { days: 3 });
  const ask = await as('kabir');
  const paid = await payersOf(ask);
  expect(new Set(paid)).toEqual(new Set(['HDFC Bank']));
  const { mandates, getAllBankAccounts } = await ask(
    '{ mandates { APPROVED { externalId } } getAllBankAccounts { id } }',
  );
  const [{ externalId }] = mandates.APPROVED;
  await payLater(ask, externalId);

  // The approved mandate covers everything, so no new one is asked for.
  expect((await ask('{ minMandateAmt }')).minMandateAmt).toBe(0);
  await ask(`mutation { cancelMandate(externalId: "${externalId}") { success } }`);
  // Without the mandate, the SIPs add up to 4700 + 2000 = 6700. The single order of 3000 isn't
  // added to this.
  expect((await ask('{ minMandateAmt }')).minMandateAmt).toBe(6700);
  await sandbox.ask('advance', { days: 4 });
  // The new mandate is for kabir's second account, which is with another bank than the primary
  // one.
  await ask(PROCESS, { id: await payMandate(ask, '20000', String(getAllBankAccounts[1].id)) });
  await sandbox.ask('advance', { days: 27 });
  expect(JSON.stringify(await ask('{ orderHistory { orderStatus } }'))).not.toContain('PAYMENT_ISSUE');
  // Three debits fall to the new bank: the SIP of 2000, the order of 3000 and the next instalment
  // of 4700. What was paid before stays at the end of the list with its old bank.
  expect(await payersOf(ask)).toEqual([...Array(3).fill('State Bank of India'), ...paid]);
});

it('asks for a mandate that covers paused SIPs and orders for a later day', async () => {
  const sips = [4000, 2500].map((amount) => ({ fund: 648, amount, status: 'PAUSED' }));
  await sandbox.ask('arrange', { person: 'kabir', afresh: true, mandate: 0, sips });
  const ask = await as('kabir');
  // Paused SIPs count in full: 4000 + 2500 = 6500.
  expect((await ask('{ minMandateAmt }')).minMandateAmt).toBe(6500);
  const orders = [{ fund: 1001, amount: 9000, status: 'UPCOMING_ORDER', inDays: 5 }];
  // Without `afresh` the order is added to the two SIPs. The answer becomes 9000 and not 15500, so
  // the larger of the sum of the SIPs and the order counts.
  await sandbox.ask('arrange', { person: 'kabir', orders });
  expect((await ask('{ minMandateAmt }')).minMandateAmt).toBe(9000);
});

it('announces no debit by a mandate that is being cancelled', async () => {
  const orders = [{ fund: 1001, amount: 4000, status: 'UPCOMING_ORDER', inDays: 5 }];
  const arranged = await sandbox.ask('arrange', { person: 'kabir', afresh: true, mandate: 90_000, orders });
  const { externalId } = (arranged as { orders: [{ externalId: string }] }).orders[0];
  const ask = await as('kabir');
  const payment = async () =>
    (
      await ask(`{ orderTrackingDetails(externalId: "${externalId}") { history { message } } }`)
    ).orderTrackingDetails.history.at(-1).message;
  // The last entry of the history speaks of the payment to come, and its wording must change as
  // soon as the mandate is cancelled, although the order itself stays the same.
  expect(await payment()).toMatch(/^Your bank pays it by mandate/);
  const { mandates } = await ask('{ mandates { APPROVED { externalId } } }');
  await ask(`mutation { cancelMandate(externalId: "${mandates.APPROVED[0].externalId}") { success } }`);
  expect(await payment()).toMatch(/^Your bank may not pay it/);
});

// Both rows cover eight days. A single jump must handle the debits and the end of the mandate in
// the order of their days, or it would give another result than eight single steps.
it.each([
  ['in one jump', [8]],
  ['one by one', Array(8).fill(1)],
])('pays by a cancelled mandate until it ends if the days pass %s', async (_, steps: number[]) => {
  // The amounts tell the SIPs apart: 1002 is due in 2 days and 1006 in 6.
  const sips = [2, 6].map((dueInDays) => ({ fund: 648, amount: 1000 + dueInDays, dueInDays }));
  await sandbox.ask('arrange', { person: 'kabir', afresh: true, mandate: 25_000, sips });
  const ask = await as('kabir');
  const paid = async (): Promise<number[]> => {
    const { orderHistory } = await ask('{ orderHistory { totalAmount paymentStatus } }');
    return orderHistory.flatMap((order: { totalAmount: number; paymentStatus: string }) =>
      order.paymentStatus === 'PAID' ? [order.totalAmount] : [],
    );
  };
  const before = await paid();
  const { mandates } = await ask('{ mandates { APPROVED { externalId } } }');
  await ask(`mutation { cancelMandate(externalId: "${mandates.APPROVED[0].externalId}") { success } }`);
  for (const days of steps) await sandbox.ask('advance', { days });
  // Only 1002 is paid, as the mandate still works on day 2 but has ended by day 6.
  expect(await paid()).toEqual([1002, ...before]);
});
