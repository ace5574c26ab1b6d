import { expect, it, vi } from 'vitest';
import { readSettings } from './readSettings';

it('uses the sandbox for settings that the build does not name', () => {
  const settings = readSettings({ ENV: 'staging' }, 'http://localhost:4000');
  expect(settings).toMatchObject({ ENV: 'staging', GRAPHQL_API: 'http://localhost:4000/graphql' });
});

it.each([
  [{ GRAPHQL_API: 'api.vontra.example' }, /GRAPHQL_API is not a web address/],
  [{ GRAPHQL_API: 'javascript:alert(1)' }, /GRAPHQL_API is not a web address/],
  [{ ALGOLIA_API_KEY: ' ' }, /ALGOLIA_API_KEY is empty/],
  [{ GRAPHQL_API: 'https://api.vontra.example' }, /EXPO_PUBLIC_FILING_GRAPHQL_API is missing/],
])('stops the start and names the setting: %o', (given, sentence) => {
  expect(() => readSettings(given, 'http://localhost:4000')).toThrow(sentence);
});

it('allows the session cookie for own sites only', async () => {
  const sites = {
    TALLIX_BASE_URL: 'https://api.tallix.example/base',
    WEB_SITE: 'https://tallix.example',
    MARKET_PLACE_BASE_URL: 'https://experts.tallix.example/plans',
    TAX_CALCULATOR: 'https://calculator.tallix.example',
    FILING_FORM16_API: 'https://forms.tallix.example/read',
  };
  vi.doMock('./settings', () => ({ settings: sites }));
  const { isOwnHost } = await import('./ownHost');
  const asked = {
    'https://tallix.example/s/terms?x=1': true,
    'https://api.tallix.example/paytax': true,
    'https://experts.tallix.example/pay': true,
    'https://calculator.tallix.example/hra': true,
    'https://forms.tallix.example/read': true,
    'http://tallix.example/': false,
    'https://tallix.example@evil.example/': false,
    'https://tallix.example.evil.example/': false,
    'https://evil.example/https://tallix.example': false,
    'about:blank': false,
    'tallix.example': false,
  };
  expect(Object.fromEntries(Object.keys(asked).map((address) => [address, isOwnHost(address)]))).toEqual(asked);
});
