import { expect, test } from 'vitest';
import { Standing } from '@/names/standing';
import {
  getCtaLabelByFinalStatus,
  getInitiateSwitchVariables,
  type SwitchDetails,
  standingOfSwitch,
} from './switchRules';

test.each([
  ['SUCCESS', 'done', 'Check Direct Fund SIP'],
  ['FAIL', 'failed', 'Try Again Switch'],
  ['PROCESSING', 'underWay', 'Go Back'],
  [null, 'underWay', 'Go Back'],
] as const)('a switch with the status %s is drawn as %s, with the button "%s"', (status, standing, label) => {
  expect([standingOfSwitch(status), getCtaLabelByFinalStatus(status)]).toEqual([Standing[standing], label]);
});

test('a switch orders the direct fund with the amount and date of the regular SIP, and refers to that SIP', () => {
  const details = { fromProductId: 1101, toProductId: '433', sipAmount: 2500, sipDate: 5 } as unknown as SwitchDetails;
  const regular = { sipExternalId: 'sip-7', productId: 1101, folioNumber: '107' };
  expect(getInitiateSwitchVariables(details, regular, 'mandate-3', 'token')).toEqual({
    sourceType: 'single-fund',
    sourceValue: '433',
    items: [{ productId: 433, amount: 2500, itemType: 'SIP_MF' }],
    sipDate: '5',
    sipSwitchInfo: { mandateExternalId: 'mandate-3', sipExternalId: 'sip-7', productId: '1101', folioNumber: '107' },
    token: 'token',
  });
});
