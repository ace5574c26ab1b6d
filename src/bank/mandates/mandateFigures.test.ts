import { expect, it } from 'vitest';
import {
  getSipAmount,
  isMandateMissing,
  leastOnSlider,
  limitProblem,
  type Mandates,
  proposedLimit,
  waitingOrders,
} from './mandateFigures';

it.each([
  // Server's minimum, proposed limit, start of the slider.
  [0, 20_000, 10_000],
  [5_000, 20_000, 10_000],
  [12_000, 40_000, 30_000],
  [15_000, 50_000, 30_000],
  [25_000, 80_000, 50_000],
  [35_000, 90_000, 70_000],
  [60_000, 90_000, 90_000],
])('a minimum of %i proposes %i and lets the slider begin at %i', (minimum, proposed, start) => {
  expect(proposedLimit(minimum)).toBe(proposed);
  expect(leastOnSlider(minimum)).toBe(start);
});

it.each([
  [1_999, undefined, undefined, 'Mandate amount must be greater than ₹2,000'],
  [2_000, undefined, undefined, undefined],
  [12_000, 15_000, 15_000, 'Mandate amount must be greater than ₹15,000'],
  [15_000, 15_000, 15_000, 'Mandate amount must be greater than ₹15,000'],
  [15_001, 15_000, 15_000, undefined],
  [1_00_000, 1_00_000, 1_00_000, undefined],
  [1_00_001, undefined, undefined, 'Mandate amount must be less than ₹1,00,000'],
])('a limit of %i, where at least %s is wanted for a debit of %s: %s', (limit, least, debit, problem) => {
  expect(limitProblem(limit, least, debit)).toBe(problem);
});

it('a mandate is missing unless the usable ones cover the active SIPs', () => {
  const mandate = (
    mandateAmount: number | null,
    razorpayUseCase = 'DIRECT',
    mandateCancellation: object | null = null,
  ) => ({
    mandateAmount,
    razorpayUseCase,
    mandateCancellation,
  });
  const sip = (totalAmount: number, status = 'ACTIVE', sipType = 'DIRECT_MANDATE') => ({
    totalAmount,
    status,
    sipType,
  });
  const missing = (approved: object[], sips: object[]) =>
    isMandateMissing({ APPROVED: approved } as unknown as Mandates, sips as never);

  expect(missing([], [])).toBe(true);
  expect(missing([mandate(5_000)], [sip(5_000)])).toBe(false);
  expect(missing([mandate(5_000)], [sip(5_000), sip(1_000)])).toBe(true);
  expect(missing([mandate(5_000)], [sip(5_000), sip(1_000, 'CANCELLED'), sip(1_000, 'ACTIVE', 'OTHER')])).toBe(false);
  // Its limit is not known.
  expect(missing([mandate(null)], [sip(5_000)])).toBe(false);
  // The server may send amounts as text.
  expect(missing([mandate(5_000)], [sip('500' as never), sip('200' as never)])).toBe(false);
  expect(missing([mandate(5_000, 'REGULAR')], [])).toBe(true);
  expect(missing([mandate(5_000, 'DIRECT', { status: 'UNDER_PROCESS' })], [])).toBe(true);
});

it('names what depends on a mandate: the sum of its SIPs, and the scheduled orders within its limit', () => {
  const sip = (mandateId: string, totalAmount: number) => ({ mandateId, totalAmount });
  const sips = [sip('mine', 500), sip('another', 900), sip('mine', 200)] as never;
  expect(getSipAmount({ externalId: 'mine' }, sips)).toBe(700);
  expect(getSipAmount({ externalId: 'mine' }, undefined)).toBeUndefined();

  const item = (productName: string, amount: number, simplifiedOrderItemStatus = 'UPCOMING_ORDER') => ({
    productName,
    amount,
    simplifiedOrderItemStatus,
  });
  const order = (totalAmount: number, ...orderItems: object[]) => ({
    totalAmount,
    processingDate: '2026-12-20',
    orderItems,
  });
  const orders = [
    order(5_000, item('Axis Fund', 5_000)),
    order(5_001, item('HDFC Fund', 5_001)),
    order(100, item('SBI Fund', 100, 'COMPLETED')),
  ] as never;
  expect(waitingOrders({ mandateAmount: 5_000 }, orders)).toEqual(['Axis Fund: ₹ 5,000 on 20 Dec 2026']);
});
