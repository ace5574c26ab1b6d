import { LeadsquaredEventFields, LeadsquaredEvents } from '@/names/constants';
import { EMAIL_ID, PHONE_NO } from '@/names/storageKeys';
import { httpFetch } from '@/platform/http';
import { settings } from './settings';
import { retrieveMultiData } from './storage';

interface Field {
  SchemaName: string;
  Value?: unknown;
}

type Params = Record<string, unknown>;

const SOURCE = 'VONTRA';

/** The screens whose views are posted, each with the route parameters that name the product. */
const PRODUCT_PARAMS: Record<string, { id?: string; name?: string; amount?: string }> = {
  FundPage: { id: 'fundId', name: 'fundName' },
  TaxCenterScreen: {},
  MutualFundsCategoriesScreen: {},
  PackScreen: { id: 'packId', name: 'packName' },
  InvestmentDetails: { id: 'productId', name: 'productName' },
  NomineeDetails: {},
  BankDetails: {},
  PaymentScreen: { id: 'productId', name: 'productName', amount: 'investmentAmount' },
};

/** The product that a screen's parameters name; what is empty or zero is left out. */
function getFilteredParams(screenName: string, params: Params): Field[] {
  const from = PRODUCT_PARAMS[screenName] ?? {};
  const names = LeadsquaredEventFields.EVENT_SCREEN_VIEW;
  return [
    { SchemaName: names.productId, Value: from.id && params[from.id] },
    { SchemaName: names.productName, Value: from.name && params[from.name] },
    { SchemaName: names.investmentAmount, Value: from.amount && params[from.amount] },
  ].filter((field) => field.Value);
}

/** The custom fields of a screen view, or nothing when the screen is not one that is posted. */
export function screenViewFields(screenName: string, params: Params = {}): Field[] | null {
  if (!Object.hasOwn(PRODUCT_PARAMS, screenName)) return null;
  const names = LeadsquaredEventFields.EVENT_SCREEN_VIEW;
  return [
    { SchemaName: names.source, Value: SOURCE },
    { SchemaName: names.screenName, Value: screenName },
    ...getFilteredParams(screenName, params),
  ];
}

async function postRequest(code: number, fields: Field[], givenEmail?: string) {
  try {
    const [storedEmail, phone] = await retrieveMultiData([EMAIL_ID, PHONE_NO]);
    const answer = await httpFetch(`${settings.LEADSQUARED_BASE_URL}/activity/V2?leadType=SAVE`, {
      method: 'POST',
      headers: { Accept: 'application/json', 'Content-Type': 'application/json' },
      body: JSON.stringify({
        ActivityEvent: code,
        Phone: phone ?? null,
        EmailAddress: givenEmail || (storedEmail ?? null),
        Fields: fields,
      }),
    });
    if (!answer.ok) console.debug('Failed ');
  } catch (error) {
    console.debug(error);
  }
}

export function createScreenViewActivity(screenName: string, params?: Params) {
  const fields = screenViewFields(screenName, params);
  if (fields) void postRequest(LeadsquaredEvents.EVENT_SCREEN_VIEW, fields);
}

export function createActivity(eventCode: number, email?: string) {
  void postRequest(eventCode, [{ SchemaName: LeadsquaredEventFields.EVENT_SCREEN_VIEW.source, Value: SOURCE }], email);
}

export function createPaymentStatusActivity(productId: unknown, productName: unknown, amount: string, status: string) {
  const names = LeadsquaredEventFields.EVENT_PAYMENT_STATUS;
  void postRequest(LeadsquaredEvents.EVENT_PAYMENT_STATUS, [
    { SchemaName: names.source, Value: SOURCE },
    { SchemaName: names.productId, Value: productId },
    { SchemaName: names.productName, Value: productName },
    { SchemaName: names.investmentAmount, Value: amount },
    { SchemaName: names.paymentStatus, Value: status },
  ]);
}
