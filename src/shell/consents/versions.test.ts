import { expect, it } from 'vitest';
import { investingTerms, reportedVersions } from './versions';

const terms = (consentVersion: string) => [{ consentType: 'Terms_And_Conditions', consentVersion }];
const agreed = (version: string) => [{ consentType: 'Terms_And_Conditions', version }];

it.each([
  ['1.5', '1.10', '1.5'],
  ['2.0', '2', '2'],
  ['1.9', '2.0', null],
])('accepted %s while %s is in force: %s', (accepted, current, noted) => {
  expect(investingTerms(terms(current), agreed(accepted))).toBe(noted);
});

it('gives nothing to store for a user who never agreed', () => {
  expect(investingTerms(terms('1'), [])).toBeUndefined();
});

it('leaves the terms for investing to the invest screen', () => {
  const itr = { consentType: 'Terms_And_Conditions_ITR', consentVersion: '3' };
  expect(reportedVersions([...terms('1'), { consentType: 'Privacy_Policy', consentVersion: '1' }, itr])).toEqual([itr]);
});
