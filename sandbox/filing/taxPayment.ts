import { season } from '@/filing/season';
import { rupees } from '@/services/rupeeFormat';
import { dayOf, slashDay } from '../days';
import type { Context } from '../domain';
import { escapeHtml, htmlPage, payButton, tableOf } from '../site';
import { perPerson } from '../world';
import { sum } from './money';
import { permanentInfo } from './queries';
import { returnsOf } from './returns';
import { selectedTax } from './summary';

/** The bank at which all people pay. */
export const BSR_CODE = '0510308';

/** Receipts for what the person has paid on the page below. */
const challansOf = perPerson<{ challanNo: string; date: string; amount: number }[]>(() => []);

/**
 * The tax office's page on which the user pays the tax that is due. Its address names the user, since the phone's own
 * browser has no session.
 */
export function taxPaymentPage({ method }: Request, { world }: Context, { user }: Record<string, string>): Response {
  const person = world.people.find(({ userId }) => userId === user);
  const taxReturn = person && returnsOf(person, world).get(season.financialYear);
  if (!taxReturn) return new Response('No such taxpayer.', { status: 404 });
  const challans = challansOf(person, world);
  const entered = taxReturn.taxPayments.map(({ challanNo }) => challanNo);
  const notEntered = challans.filter(({ challanNo }) => !entered.includes(challanNo));
  const due = selectedTax(taxReturn).due - sum(notEntered.map(({ amount }) => amount));
  if (method === 'POST' && due > 0) {
    const challanNo = String(30_417 + challans.length);
    challans.push({ challanNo, date: slashDay(dayOf(world.clock.now())), amount: due });
  }
  const receipts = notEntered.map(({ challanNo, date, amount }) =>
    tableOf([
      ['Amount paid', rupees(amount)],
      ['Date of payment', date],
      ['BSR code', BSR_CODE],
      ['Challan serial no', challanNo],
    ]),
  );
  const paid = `<h2>Paid</h2>
<p>Go back to the app, press “Add Paid Tax Details”, and enter these values:</p>${receipts.join('<br>')}`;
  const { fullName, pan } = permanentInfo(taxReturn);
  const what = `Income tax of ${fullName}, PAN ${pan}, for the assessment year ${season.shortAssessmentYear}`;
  return htmlPage(
    'Income Tax Department',
    `<p>${escapeHtml(what)}</p>
${due > 0 ? payButton(`Pay ${rupees(due)}`) : ''}
${receipts.length > 0 ? paid : ''}
${due > 0 || receipts.length > 0 ? '' : '<p>Nothing is left to pay.</p>'}`,
  );
}
