import { strToU8, zipSync } from 'fflate';
import { expect, it } from 'vitest';
import { isRefreshBlocked, mailboxAction, matchesRequest, sortByUpdate, stateOf } from './importHistory';
import { importPanProblem, panNote } from './importInputs';
import { unpackProofs, yearLabel, yearsOf } from './proofArchive';

it.each([
  ['ABCPE1234F', undefined],
  ['abcpe1234f', undefined],
  ['ABCCE1234F', "This seems a Company's PAN. We, at the moment, support investments from individual PANs only"],
  // The fourth letter is right, but the rest is not.
  ['ABCP12345F', 'Enter a valid PAN Number'],
  ['ABCPE1234', 'Enter a valid PAN Number'],
])('validates the PAN %s', (pan, problem) => {
  expect(importPanProblem(pan)).toBe(problem);
});

it('the hint tells what the PAN is used for, and that it is final', () => {
  const isPassword = 'PAN number will be set as the password for your consolidated statement.';
  expect(panNote(true, 'UPLOAD')).toBe('');
  expect(panNote(true, 'FORWARD_EMAIL')).toBe(isPassword);
  expect(panNote(false, 'FORWARD_EMAIL')).toBe(`PAN number once submitted cannot be modified later. ${isPassword}`);
});

it('sorts the imports by date, and groups their statuses', () => {
  const imported = { updatedAt: '2026-06-08T11:20:00Z', importStatus: 'IMPORTED' };
  const failed = { updatedAt: '2026-06-12T15:07:00Z', importStatus: 'CAS_STATEMENT_GENERATION_FAILED' };
  const notForwarded = { updatedAt: '2026-06-13T09:00:00Z', importStatus: 'FORWARD_EMAIL_TIME_LIMIT_EXCEEDED' };
  const undated = { updatedAt: null, importStatus: 'CAS_STATEMENT_REQUESTED' };
  const listed = Object.freeze([notForwarded, failed, undated, imported]);
  const sorted = sortByUpdate(listed);
  expect(sorted).toEqual([undated, imported, failed, notForwarded]);
  expect([...sorted, undefined].map(stateOf)).toEqual(['PROCESSING', 'SUCCESS', 'ERROR', 'ERROR', 'PROCESSING']);
});

it.each([
  ['the address in capitals', { email: 'asha@example.in' }, { email: 'Asha@Example.in' }, true],
  ['another address', { email: 'asha@example.in' }, { email: 'ravi@example.in' }, false],
  ['an entry without an address', { email: 'asha@example.in' }, { email: null }, true],
  ['another mailbox', { mailbox: 'm1' }, { email: 'a@b.in', userEmailCasAuthDetailsExternalId: 'm2' }, false],
])('checks whether an import can belong to a request: %s', (_, request, listed, matches) => {
  expect(matchesRequest(request, { userEmailCasAuthDetailsExternalId: null, ...listed })).toBe(matches);
});

it('a mailbox can be refreshed again after twelve hours', () => {
  const createdAt = '2026-06-12T00:00:00Z';
  const blocked = (source: string, now: string) => isRefreshBlocked({ source, createdAt }, new Date(now));
  expect(blocked('GMAIL_REFRESH', '2026-06-12T11:54:00Z')).toBe(true);
  expect(blocked('GMAIL_REFRESH', '2026-06-12T12:00:00Z')).toBe(false);
  expect(blocked('GMAIL', '2026-06-12T01:00:00Z')).toBe(false);
});

it.each([
  [true, 'tarini@loft.example', true, 'Refresh'],
  [false, 'tarini@gmail.com', true, 'Enable auto-update'],
  [false, 'tarini@gmail.com', false, undefined],
  [false, 'tarini@notgmail.com', true, undefined],
])(
  'auto-update %s, address %s, import from mailboxes %s: offers %s',
  (autoTrackingEnabled, email, canReadMailboxes, action) => {
    expect(mailboxAction({ autoTrackingEnabled, email }, canReadMailboxes)).toBe(action);
  },
);

it('names financial years, the newest first', () => {
  expect(yearsOf(['FY0910', 'FY2021', 'FY22', '', null, 'FY2122']).map(yearLabel)).toEqual([
    '2021-22',
    '2020-21',
    '2009-10',
  ]);
});

it('unpacks only the proofs in an archive', async () => {
  const text = strToU8('%PDF');
  const archive = zipSync({
    'TallixInvestmentProof/one.pdf': text,
    'TallixInvestmentProof/two.PDF.txt': text,
    'TallixInvestmentProof/../../up.pdf': text,
    'TallixInvestmentProof/deep/er.pdf': text,
    'TallixInvestmentOther/one.pdf': text,
  });
  expect(await unpackProofs(archive)).toEqual([['one.pdf', text]]);
});
