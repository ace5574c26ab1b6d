import { expect, it, vi } from 'vitest';
import { PennyDropResponseEvent } from '@/app/sending/pennyDrop';
import { BankVerificationUtils, type CheckRoad } from './BankVerificationUtils';

vi.mock('@/platform/toast', () => ({ toast: { show: () => told.push(['toast']) } }));

let told: unknown[][] = [];
const navigation = {
  goBack: () => told.push(['back']),
  navigate: (...to: unknown[]) => told.push(['navigate', ...to]),
  replace: (...to: unknown[]) => told.push(['replace', ...to]),
} as unknown as CheckRoad['navigation'];
PennyDropResponseEvent.onChanged(({ bankAccountStatus }) => told.push(['published', bankAccountStatus]));

function lead(origin: string, nomineePending: boolean, go: (road: CheckRoad) => void) {
  told = [];
  go({ navigation, origin, nomineePending });
  return told;
}
const ACTIVE = { pennyDropResult: { bankAccountStatus: 'ACTIVE' } };

it.each([
  ['campaign', false, undefined, [['back']]],
  ['campaign', true, undefined, [['replace', 'NOMINEE_DETAILS_ROUTE', ACTIVE]]],
  ['onboarding', true, undefined, [['back'], ['published', 'ACTIVE']]],
  ['purchase', true, undefined, [['published', 'ACTIVE'], ['back']]],
  ['redemption', false, 'REDEMPTION_V2_ROUTE', [['navigate', 'REDEMPTION_V2_ROUTE', ACTIVE]]],
  ['redemption', false, undefined, [['back']]],
])('a verified account on the road "%s", nominee missing: %s, from %s', (origin, pending, fromScreen, expected) => {
  expect(lead(origin, pending, (road) => BankVerificationUtils.onVerificationSuccess(road, fromScreen))).toEqual(
    expected,
  );
});

it.each([
  ['CLIENT_ERROR', 'redemption', false, [['toast'], ['back']]],
  ['CLIENT_TIMEOUT', 'purchase', false, []],
  ['CLIENT_TIMEOUT', 'redemption', true, []],
  ['INVALID', 'purchase', true, []],
  [
    'TECHNICAL_ERROR',
    'purchase',
    true,
    [
      [
        'replace',
        'NOMINEE_DETAILS_ROUTE',
        { pennyDropResult: { bankAccountStatus: 'TECHNICAL_ERROR' }, origin: 'purchase' },
      ],
    ],
  ],
])('%s on the road "%s", nominee missing: %s', (status, origin, pending, expected) => {
  expect(lead(origin, pending, (road) => BankVerificationUtils.onVerificationStatusChange(status, road))).toEqual(
    expected,
  );
});
