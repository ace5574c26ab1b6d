import { beforeEach, expect, it, vi } from 'vitest';
import { findBank, findBranch, stateCodeOf } from './places';

const KNOWN = { BANK: 'HDFC BANK', BRANCH: 'FORT', IFSC: 'HDFC0000003', CITY: 'MUMBAI' };
const OTHER = { ...KNOWN, BRANCH: 'POWAI', IFSC: 'HDFC0000004' };
const NEWER = { ...KNOWN, BRANCH: 'WHITEFIELD', IFSC: 'HDFC0000099' };

const sources = vi.hoisted(() => ({ search: vi.fn(), httpFetch: vi.fn() }));
vi.mock('./search', () => ({ searchIndex: vi.fn(), algoliaIFSCIndex: { search: sources.search } }));
vi.mock('@/platform/http', () => ({ httpFetch: sources.httpFetch }));

const index = (hits: object[] | 'down') =>
  hits === 'down' ? sources.search.mockRejectedValue(new Error('down')) : sources.search.mockResolvedValue({ hits });
const register = (status: number, body: object = {}) =>
  sources.httpFetch.mockResolvedValue({ status, json: async () => body });

beforeEach(() => void vi.resetAllMocks());

it('finds a branch by its exact code in either source', async () => {
  index([OTHER, KNOWN]);
  expect(await findBranch('hdfc0000003')).toEqual(KNOWN);
  expect(sources.httpFetch).not.toHaveBeenCalled();

  register(200, NEWER);
  for (const hits of [[OTHER], 'down' as const]) {
    index(hits);
    expect(await findBranch('HDFC0000099')).toEqual(NEWER);
  }
});

it.each([
  ['not there', 404, {}],
  ['another branch', 200, OTHER],
  ['a branch without a name', 200, { ...NEWER, BRANCH: '' }],
])('knows no branch when the register says: %s', async (_answer, status, body) => {
  index([OTHER]);
  register(status, body);
  expect(await findBranch('HDFC0000099')).toBeUndefined();
});

it('names the bank of a branch whose record has no city', async () => {
  index([{ ...KNOWN, CITY: '' }]);
  expect(await findBank('hdfc0000003')).toBe('HDFC BANK');
  expect(await findBranch('hdfc0000003')).toBeUndefined();
});

it('rejects if no source can answer, so that a valid code is not called wrong', async () => {
  index([]);
  register(503);
  await expect(findBranch('HDFC0000099')).rejects.toThrow();
});

it.each([
  ['KARNATAKA', 'KA'],
  ['Chhattisgarh', 'CG'],
  ['Odisha', 'OR'],
  ['Andaman and Nicobar Islands', 'AN'],
  ['Ladakh', 'XX'],
])('knows the state %s as %s', (name, code) => expect(stateCodeOf(name)).toBe(code));
