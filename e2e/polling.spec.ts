import type { Arrangement } from '../sandbox/domains/arranging';
import { expect, test } from './journey';

interface UnderWay {
  person?: string;
  route: string;
  says: [before: string | RegExp, after: string | RegExp];
  arranged?: Arrangement;
  /** What changes at the server in the meantime, if time alone is not enough. */
  meanwhile?: Arrangement;
}

const PAGES: Record<string, UnderWay> = {
  import: {
    route: 'IMPORT_FUNDS_TRACKER',
    says: ['Import Status', 'Upload Statement'],
    arranged: { imports: [{ status: 'CAS_STATEMENT_REQUESTED' }] },
  },
  'bank account': {
    route: 'BANK_AND_MANDATE_DETAILS_ROUTE',
    says: ['Processing', /Another account takes its place/],
    arranged: { bank: 'underApproval' },
    meanwhile: { bank: 'verified' },
  },
  KYC: {
    route: 'KYC_DETAILS_ROUTE_V2',
    says: ['Go Home', 'Verified'],
    person: 'farah',
    meanwhile: { kyc: 'APPROVED_BY_KRA' },
  },
  order: {
    route: 'PORTFOLIO_DASHBOARD_MY_ORDERS',
    says: ['Processing', 'Order Complete'],
    arranged: { afresh: true, orders: [{ fund: 648, amount: 43_210, status: 'PROCESSING' }] },
  },
  payment: {
    route: 'PORTFOLIO_DASHBOARD_MY_ORDERS',
    says: ['Payment Pending', 'Payment Issue'],
    arranged: { afresh: true, orders: [{ fund: 648, amount: 43_210, status: 'PAYMENT_PENDING' }] },
  },
};

for (const [name, { person = 'asha', route, says, arranged = {}, meanwhile = {} }] of Object.entries(PAGES)) {
  test(`an open page shows the outcome of what was in progress: ${name}`, async ({ page, journey }) => {
    await page.clock.install();
    await journey.arrange(person, arranged);
    await journey.start(person);
    await journey.open(route);
    await expect(page.getByText(says[0]).first()).toBeVisible();
    await journey.arrange(person, meanwhile);
    await journey.advance({ days: 7 });
    await page.clock.runFor(31_000);
    await expect(page.getByText(says[1]).first()).toBeVisible();
  });
}
