import type { SandboxProcess } from '../sandbox/process';
import { buildFundCart, type FundChoice, type FundTerms } from '../src/invest/cart';

const TERMS = `productId category subCategory minAmount minSipAmount minSubsequentAmount maxLumpsumAmount maxSipAmount
  sipMultipleAmount lumpsumMultipleAmount sipEnabled lumpSumEnabled monthlyPrimeSipEnabled allowedSipDates`;

/** Puts a fund into the cart of the device, as the invest button on its page does, and accepts the terms. */
export async function startWithFund(sandbox: SandboxProcess, fundId: number, choice: FundChoice): Promise<void> {
  const query = `query($id: String!) { fund: investmentProducts(fundId: $id) { name: fundName isNfo: nfo ${TERMS} } }`;
  const { data } = await sandbox.graphql(query, { id: String(fundId) });
  const cart = buildFundCart(data.fund as FundTerms, choice);
  await sandbox.ask('store', { values: { CART: JSON.stringify(cart), USER_CONSENT_MF: 'true' } });
}
