import type { UseCase } from '@/names/schemaEnums';
import { rupees } from '@/services/rupeeFormat';
import { AUTO_PAY_INSTRUCTIONS } from '../autoPay';
import { type Context, type Domain, refusal, signedIn } from '../domain';
import { hasEnded } from '../investing/book';
import { bookOf } from '../investing/books';
import { gatewayOf } from '../investing/gateway';
import { sumOf } from '../investing/holdingRecords';
import type { Person } from '../people';
import { bankAccountsOf, primaryAccount } from '../person/bankAccounts';
import { debits, debitsOwnAccount, lastingMandateCovering, type Mandate, mandatesOf } from '../person/mandates';
import { perPerson, type World } from '../world';
import { verifiedPhone } from './account';

/** The bank moves one rupee to confirm a mandate. */
const CONFIRMATION = 1;
const LASTS = 30 * 365 * 24 * 3600;
const STATES = ['APPROVED', 'INITIATED', 'DEACTIVATED', 'REJECTED'] as const;

/** Mandates that were started, by the id of the gateway's order. They become real when the bank has confirmed them. */
const begunOf = perPerson(() => new Map<string, Pick<Mandate, 'account' | 'amount' | 'useCase'>>());

function shown(mandate: Mandate) {
  const { account } = mandate;
  return {
    externalId: mandate.externalId,
    mandateType: 'E_MANDATE',
    mandateProvider: 'RAZORPAY',
    razorpayUseCase: mandate.useCase,
    mandateAmount: mandate.amount,
    bankAccountNumber: account.accountNo,
    bankName: account.nameOfBank,
    ifscCode: account.ifscCode,
    bankLogoUrl: mandate.status === 'DEACTIVATED' ? null : account.bankLogoUrl,
    mandateCancellation: mandate.cancelledAt && {
      status: mandate.status === 'DEACTIVATED' ? 'COMPLETED' : 'UNDER_PROCESS',
      createdAt: mandate.cancelledAt,
    },
  };
}

/**
 * Adds an approved mandate. It also debits the scheduled orders and SIPs of an account that has no mandate any more, or
 * that has been replaced.
 */
function approve(mandate: Mandate, person: Person, world: World): void {
  const mandates = mandatesOf(person, world);
  const { orders, sips } = bookOf(person, world);
  const waiting = orders.filter(({ paidAt, refused }) => !paidAt && !refused);
  for (const debit of [...waiting, ...sips].filter(({ mandateId }) => mandateId)) {
    const chosen = mandates.find(({ externalId }) => externalId === debit.mandateId);
    const total = 'items' in debit ? sumOf(debit.items) : debit.amount;
    const lasting = lastingMandateCovering(total, person, world, debits(chosen?.account));
    const isCovered = lasting && debitsOwnAccount(lasting, person, world);
    if (!isCovered && total <= mandate.amount) debit.mandateId = mandate.externalId;
  }
  mandates.push(mandate);
}

/** Creates the mandate that was started with this order, unless it exists. */
function complete(orderId: string, person: Person, world: World): Mandate | undefined {
  const begun = begunOf(person, world).get(orderId);
  if (!begun) return undefined;
  const mandates = mandatesOf(person, world);
  const externalId = `mandate-${orderId}`;
  const existing = mandates.find((mandate) => mandate.externalId === externalId);
  if (existing) return existing;
  const mandate: Mandate = { ...begun, externalId, status: 'APPROVED', cancelledAt: null };
  approve(mandate, person, world);
  return mandate;
}

/**
 * What the SIPs take in a month, or an order for a later day if that is more, unless a lasting mandate covers it.
 * Otherwise 0. Paused SIPs count, since the user may resume them.
 */
function uncovered(person: Person, world: World): number {
  const { sips, orders } = bookOf(person, world);
  const waiting = orders.filter(({ debitOn, paidAt, refused }) => debitOn !== null && !paidAt && !refused);
  const totals = [sips.filter((sip) => !hasEnded(sip)), ...waiting.map(({ items }) => items)].map(sumOf);
  return Math.max(0, ...totals.filter((total) => !lastingMandateCovering(total, person, world)));
}

interface MandateRequest {
  maxAmount?: string | null;
  useCase?: UseCase | null;
  bankId?: string | null;
}

function begin({ maxAmount, useCase, bankId }: MandateRequest, context: Context) {
  const { world, origin } = context;
  const person = signedIn(context);
  const accounts = bankAccountsOf(person, world);
  const account = bankId ? accounts.find(({ id }) => String(id) === bankId) : primaryAccount(person, world);
  const amount = Number(maxAmount);
  if (account?.check !== 'verified') throw refusal('A mandate needs a verified bank account.');
  if (!(amount > 0)) throw refusal('Choose an amount for the mandate.');
  const gateway = gatewayOf(world);
  const order = gateway.open(CONFIRMATION);
  begunOf(person, world).set(order.id, { account: { ...account }, amount, useCase: useCase ?? 'DIRECT' });
  return {
    callbackUrl: `${origin}/gateway/mandates`,
    checkoutParams: {
      name: `Auto-pay for SIPs, up to ${rupees(amount)} from ${account.nameOfBank}, account ending ${account.accountNo.slice(-4)}`,
      amount: String(order.amount),
      orderId: order.id,
      key: gateway.keyId,
      prefill: { contact: verifiedPhone(person, world), email: person.email },
      recurringToken: { expireBy: Math.round(world.clock.now().getTime() / 1000) + LASTS, maxAmount: amount },
      customerId: `cust_${person.userId}`,
      recurring: '1',
    },
  };
}

export const domain: Domain = {
  name: 'mandates',
  resolvers: {
    Query: {
      mandates(_: unknown, _args: unknown, { person, world }) {
        const all = person ? mandatesOf(person, world) : [];
        return Object.fromEntries(
          STATES.map((state) => [state, all.filter(({ status }) => status === state).map(shown)]),
        );
      },
      mandateV2Instructions: () => AUTO_PAY_INSTRUCTIONS,
      minMandateAmt: (_: unknown, _args: unknown, { person, world }) => (person ? uncovered(person, world) : 0),
      checkMandateAvailability(
        _: unknown,
        { amount, bankDetailsId }: { amount?: number | null; bankDetailsId?: number | null },
        context,
      ) {
        const { world } = context;
        const person = signedIn(context);
        const account = bankAccountsOf(person, world).find(({ id }) => id === bankDetailsId);
        const found = lastingMandateCovering(amount ?? 0, person, world, debits(account));
        return found ? { externalId: found.externalId, mandateAmount: found.amount } : null;
      },
    },
    Mutation: {
      createMandate: (_: unknown, request: MandateRequest, context) => begin(request, context),
      createMandateV2: (
        _: unknown,
        { createMandateRequest }: { createMandateRequest?: MandateRequest | null },
        context,
      ) => begin(createMandateRequest ?? {}, context),
      /** Called again for the same payment, it returns the same mandate. */
      processMandate(_: unknown, { paymentId }: { paymentId?: string | null }, context) {
        const person = signedIn(context);
        const order = gatewayOf(context.world).orderOfPayment(paymentId ?? '');
        const mandate = order && complete(order.id, person, context.world);
        if (!mandate) return { success: false, mandateAmount: null, externalId: null };
        return { success: true, mandateAmount: mandate.amount, externalId: mandate.externalId };
      },
      /** The mandate stays valid for some days, until the bank has cancelled it. */
      cancelMandate(_: unknown, { externalId }: { externalId?: string | null }, context) {
        const mandate = mandatesOf(signedIn(context), context.world).find((known) => known.externalId === externalId);
        if (mandate?.status !== 'APPROVED') return { success: false, message: 'This mandate does not stand any more.' };
        mandate.cancelledAt ??= context.world.clock.now().toISOString();
        return { success: true, message: null };
      },
    },
  },
  clockMoved(world) {
    const limit = world.clock.now().getTime() - 3 * 24 * 3_600_000;
    for (const person of world.people) {
      // The app may have ended before it could report the payment.
      for (const orderId of begunOf(person, world).keys()) {
        if (gatewayOf(world).reported(orderId)) complete(orderId, person, world);
      }
      for (const mandate of mandatesOf(person, world)) {
        if (mandate.status !== 'APPROVED' || !mandate.cancelledAt || Date.parse(mandate.cancelledAt) > limit) continue;
        // It still pays what was due before it ends.
        bookOf(person, world);
        mandate.status = 'DEACTIVATED';
      }
    }
  },
};
