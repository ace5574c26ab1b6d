import { expect, it, vi } from 'vitest';
import { PennyDropResponseEvent } from '@/app/navigation/pennyDrop';
import { BankVerificationUtils, type CheckContext } from './BankVerificationUtils';

vi.mock('@/platform/toast', () => ({ toast: { show: () => calls.push(['toast']) } }));

let calls: unknown[][] = [];
const navigation = {
  goBack: () => calls.push(['back']),
  navigate: (...to: unknown[]) => calls.push(['navigate', ...to]),
  replace: (...to: unknown[]) => calls.push(['replace', ...to]),
} as unknown as CheckContext['navigation'];
PennyDropResponseEvent.onChanged(({ bankAccountStatus }) => calls.push(['published', bankAccountStatus]));

function lead(origin: string, nomineePending: boolean, go: (context: CheckContext) => void) {
  calls = [];
  go({ navigation, origin, nomineePending });
  return calls;
}
const ACTIVE = { pennyDropResult: { bankAccountStatus: 'ACTIVE' } };

it.each([
  ['campaign', false, undefined, [['back']]],
  ['campaign', true, undefined, [['replace', 'NOMINEE_DETAILS_ROUTE', ACTIVE]]],
  ['onboarding', true, undefined, [['back'], ['published', 'ACTIVE']]],
  ['purchase', true, undefined, [['published', 'ACTIVE'], ['back']]],
  ['redemption', false, 'REDEMPTION_V2_ROUTE', [['navigate', 'REDEMPTION_V2_ROUTE', ACTIVE]]],
  ['redemption', false, undefined, [['back']]],
])('a verified account in the flow "%s", nominee missing: %s, from %s', (origin, pending, fromScreen, expected) => {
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
])('%s in the flow "%s", nominee missing: %s', (status, origin, pending, expected) => {
  expect(lead(origin, pending, (road) => BankVerificationUtils.onVerificationStatusChange(status, road))).toEqual(
    expected,
  );
});
