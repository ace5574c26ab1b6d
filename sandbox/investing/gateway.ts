import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import type { Clock } from '../clock';
import { refusal } from '../domain';
import { perWorld } from '../world';

export interface GatewayOrder {
  readonly id: string;
  /** Whole paise. */
  readonly amount: number;
  paymentId: string | null;
  paidAt: Date | null;
  /** Reason of the last try that went wrong. */
  failure: string | null;
  /** The bank has refused what was approved in an app after the checkout was left. */
  isRefused: boolean;
}

export interface PaymentResult {
  razorpay_payment_id: string;
  razorpay_order_id: string;
  razorpay_signature: string;
}

/** Milliseconds after which the service reports a payment to the backend by itself. */
const REPORTED_AFTER = 10 * 60_000;

const token = (prefix: string) => `${prefix}_${randomBytes(9).toString('hex')}`;

/** The payment service: it knows what is to be paid, and signs what was. */
export class Gateway {
  /** Names the merchant in a checkout; it opens nothing by itself. */
  readonly keyId = token('key');
  private readonly secret = randomBytes(32);
  private readonly orders = new Map<string, GatewayOrder>();

  constructor(private readonly clock: Clock) {}

  open(rupees: number): GatewayOrder {
    const order = {
      id: token('order'),
      amount: Math.round(rupees * 100),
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

  /** The user paid. Paying again gives the same result. */
  pay(id: string, amount: number): PaymentResult {
    const order = this.order(id);
    if (amount !== order.amount) {
      throw refusal(`The checkout asks for ${amount} paise, the order for ${order.amount}.`, 'BAD_REQUEST_ERROR');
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

  /** When an order was paid, as far as the service has reported it; the payer's app may never have come to that. */
  reported(id: string): Date | null {
    const paidAt = this.orders.get(id)?.paidAt ?? null;
    return paidAt && this.clock.now().getTime() - paidAt.getTime() >= REPORTED_AFTER ? paidAt : null;
  }

  /** A try that went wrong, or a checkout that is closed. What was paid elsewhere meanwhile stays paid, and is told. */
  fail(id: string, reason: string): PaymentResult | null {
    const order = this.order(id);
    if (order.paymentId) return this.resultOf(id, order.paymentId);
    order.failure = reason;
    return null;
  }

  /** The bank's last word on a payment whose checkout never heard of it. */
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
