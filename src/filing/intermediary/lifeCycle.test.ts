import { expect, it } from 'vitest';
import { activityCodes } from '@/filing/canvases/afterFiling/lifeCycle';
import { ITR_LIFECYCLE } from './fakeClient';
import { formatFilings } from './lifeCycle';
import type { FiledReturn } from './types';

const filing = (submitTmstmp: string, codes: string[], more: Partial<FiledReturn> = {}): FiledReturn => ({
  filingTypeCd: 'O',
  ackNum: '1',
  ackDt: '2023-07-01',
  submitTmstmp,
  itrPanDetlList: codes.map((itrActivityCd) => ({ itrActivityCd, activityDt: '2023-07-01', statusDesc: 'Said so' })),
  ...more,
});
const steps = (filed: FiledReturn[]) =>
  formatFilings(filed, activityCodes).map(({ mileStones }) =>
    mileStones.map(({ step, status, actionLabel = '', description }) => [step, status, actionLabel, description]),
  );

it('lists the steps of a return from its filing to the refund, with actions only for the newest return', () => {
  const [revised, original] = formatFilings(ITR_LIFECYCLE, activityCodes);
  expect([revised?.title, revised?.subtitle, original?.title, original?.isLast]).toEqual([
    'Revised Filing',
    'Filed on 28 Dec, 2021',
    'Original Filing',
    true,
  ]);
  expect(steps(ITR_LIFECYCLE)).toEqual([
    [
      ['EFILE', 'SUCCESS', 'Download Report', 'Acknowledgement Number:\n100000000281221'],
      ['EVERIFY', 'NOT_INITIATED', 'e-Verify Now', expect.stringContaining('within 30 days')],
    ],
    [
      ['EFILE', 'SUCCESS', '', 'Acknowledgement Number:\n100000000281221'],
      ['EVERIFY', 'SUCCESS', '', '--null'],
      ['RETURNS', 'SUCCESS', '', '--null'],
      ['REFUND', 'SUCCESS', '', expect.stringContaining('completed successfully')],
    ],
  ]);
});

it('never shows a failed refund, or a demand for tax, as in progress', () => {
  const verified = ['997', '999'];
  const last = (codes: string[]) => steps([filing('', [...codes, ...verified])])[0]?.at(-1);
  expect(last(['624', '62'])).toEqual(['REFUND', 'FAILED', '', 'Refund Failed at CPC']);
  expect(last(['621', '624', '62'])?.[1]).toBe('SUCCESS');
  expect(last(['61'])).toEqual(['RETURNS', 'FAILED', '', 'ITR processed demand determined']);
});

it('sorts by the time of filing, and prefers the text of the canvas for an error', () => {
  const filings = [filing('2023-07-01 10:00:00.00', ['8', '999']), filing('2023-07-02 09:00:00.00', ['44', 'new'])];
  expect(steps(filings)).toEqual([
    [['EFILE', 'FAILED', '', 'Pending for response to proposal of adjustment U/S 143(1)(a)']],
    [
      ['EFILE', 'SUCCESS', '', 'Acknowledgement Number:\n1'],
      ['EVERIFY', 'FAILED', '', 'ITRV Rejected'],
    ],
  ]);
  expect(() => formatFilings([filing('', [], { ackDt: 'soon' })], activityCodes)).toThrow();
});
