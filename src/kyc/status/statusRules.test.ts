import { expect, it } from 'vitest';
import { kycActionOf, kycViewOf, settledViewOf } from './statusRules';

it.each([
  [[], 'REJECTED', 'Verified'],
  [['KYC'], 'VERIFIED', 'Verified'],
  [['KYC'], 'REJECTED', 'Contact Us'],
  [['KYC'], 'DOCS_UPLOADED', 'Processing'],
  [['KYC'], 'KRA_DOWN', 'Error'],
  [['KYC'], 'SIGNZY_PENDING', undefined],
  [undefined, undefined, undefined],
])('the record, with %j pending and "%s": %s', (pending, status, label) => {
  expect(kycActionOf(pending, status).label).toBe(label);
});

it.each([
  ['UNDER_PROCESS', 'DOCUMENT_UPLOADED', ['KYC'], 'verified'],
  ['REJECTED', 'DOCUMENT_UPLOADED', ['KYC'], 'attention'],
  ['REJECTED', 'DOCUMENT_UPLOADED', [], 'tracker'],
  [null, 'NOT_AVAILABLE', ['KYC'], 'start'],
  [null, 'APPROVED_BY_KRA', [], 'unknown'],
  [null, null, null, 'unknown'],
])('the agency says %s, the case is %s with %j pending: %s', (agency, state, pending, view) => {
  expect(kycViewOf(pending, state, agency)).toBe(view);
});

it.each([
  ['DOCUMENT_UPLOADED', [], 'tracker'],
  ['DOCUMENT_UPLOADED', ['KYC'], undefined],
  ['DOCUMENT_INCOMPLETE_MARKED_BY_SUPPORT_TEAM', [], undefined],
  ['ACTION_REQUIRED_ON_KRA', [], undefined],
])('no documents are needed if the case is %s with %j pending: %s', (state, pending, view) => {
  expect(settledViewOf(pending, state, null)).toBe(view);
});
