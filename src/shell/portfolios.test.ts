import { expect, test, vi } from 'vitest';
import { currentFolioMode } from '@/app/destinations/folioMode';
import { routes as portfolio } from '@/portfolio/routes';
import { routes as virtual } from '@/virtual/routes';

const open: { name: string }[] = [];
vi.mock('@/app/navigation/container', () => ({ activeNavigators: () => [{ routes: open, index: open.length - 1 }] }));

test('every screen of either portfolio has its folio mode, also above a screen of the other one', () => {
  const modesAbove = (below: string, rows: typeof virtual) =>
    rows.map(({ name }) => {
      open.splice(0, open.length, { name: below }, { name });
      return `${name} ${currentFolioMode()}`;
    });
  const all = (rows: typeof virtual, mode: string) => rows.map(({ name }) => `${name} ${mode}`);
  expect(modesAbove('VIRTUAL_PORTFOLIO_LANDING_ROUTE', portfolio)).toEqual(all(portfolio, 'real'));
  expect(modesAbove('DASHBOARD_ROUTE', virtual)).toEqual(all(virtual, 'virtual'));
});
