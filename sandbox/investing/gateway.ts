import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import type { Clock } from '../clock';
import { refusal } from '../domain';
import { perWorld } from '../world';

export type PaymentMethod = 'upi' | 'netbanking';

export interface GatewayOrder {
  readonly id: string;
  /** Whole paise. */
  readonly amount: number;
  /** The only way to pay it in the checkout; undefined if any will do. */
  readonly method: PaymentMethod | undefined;
  paymentId: string | null;
  paidAt: Date | null;
  /** Reason of the last failed payment. */
  failure: string | null;
  /** The user had approved the payment in another app after leaving the checkout, but the bank has refused it. */
  isRefused: boolean;
}

export interface PaymentResult {
  razorpay_payment_id: string;
  razorpay_order_id: string;
  razorpay_signature: string;
}

/** Milliseconds after which the gateway reports a payment to the backend itself. */
const REPORTED_AFTER = 10 * 60_000;

const token = (prefix: string) => `${prefix}_${randomBytes(9).toString('hex')}`;

/** The payment gateway. It stores the orders, and signs successful payments. */
export class Gateway {
  /** Identifies the merchant in a checkout. It is not a secret. */
  readonly keyId = token('key');
  private readonly secret = randomBytes(32);
  private readonly orders = new Map<string, GatewayOrder>();

  constructor(private readonly clock: Clock) {}

  open(rupees: number, method?: PaymentMethod): GatewayOrder {
    const order = {
      id: token('order'),
      amount: Math.round(rupees * 100),
      method,
      paymentId: null,
      paidAt: null,
      failure: null,
      isRefused: false,
    };
    this.orders.set(order.id, order);
    return order;
  }

  order(id: string): GatewayOrder {
    const order = this.orders.get(id);
    if (!order) throw refusal(`The gateway knows no order "${id}".`, 'BAD_REQUEST_ERROR');
    return order;
  }

  orderOfPayment(paymentId: string): GatewayOrder | undefined {
    return [...this.orders.values()].find((order) => order.paymentId === paymentId);
  }

  /** Marks an order as paid. Paying again returns the same result. */
  pay(id: string, amount: number, method?: string): PaymentResult {
    const order = this.order(id);
    if (amount !== order.amount) {
      throw refusal(`The checkout asks for ${amount} paise, the order for ${order.amount}.`, 'BAD_REQUEST_ERROR');
    }
    if (method && order.method && method !== order.method) {
      throw refusal(`This order can only be paid by ${order.method}.`, 'BAD_REQUEST_ERROR');
    }
    order.paymentId ??= token('pay');
    order.paidAt ??= this.clock.now();
    order.failure = null;
    return this.resultOf(id, order.paymentId);
  }

  private resultOf(orderId: string, paymentId: string): PaymentResult {
    return {
      razorpay_payment_id: paymentId,
      razorpay_order_id: orderId,
      razorpay_signature: this.sign(orderId, paymentId),
    };
  }

  /** When an order was paid, if the gateway has reported it. The app may have ended before it could do so itself. */
  reported(id: string): Date | null {
    const paidAt = this.orders.get(id)?.paidAt ?? null;
    return paidAt && this.clock.now().getTime() - paidAt.getTime() >= REPORTED_AFTER ? paidAt : null;
  }

  /** A payment failed, or the user closed the checkout. If the order was paid elsewhere, returns that payment. */
  fail(id: string, reason: string): PaymentResult | null {
    const order = this.order(id);
    if (order.paymentId) return this.resultOf(id, order.paymentId);
    order.failure = reason;
    return null;
  }

  /** The bank refuses a payment after the checkout was left. */
  refuse(id: string): void {
    const order = this.order(id);
    if (!order.paidAt) order.isRefused = true;
  }

  confirms(orderId: string, paymentId: string, signature: string): boolean {
    const expected = Buffer.from(this.sign(orderId, paymentId));
    const given = Buffer.from(signature);
    return given.length === expected.length && timingSafeEqual(given, expected);
  }

  private sign(orderId: string, paymentId: string): string {
    return createHmac('sha256', this.secret).update(`${orderId}|${paymentId}`).digest('hex');
  }
}

export const gatewayOf = perWorld(({ clock }) => new Gateway(clock));
