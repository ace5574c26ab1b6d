import { PLAN_PAID } from '@/filing/blocks/constants';
import { readFilingInfo } from '@/filing/intermediary/filingInfo';
import { AUTH_KEY } from '@/names/storageKeys';
import { retrieveData } from '@/services/storage';
import { UIutils } from '@/ui/widgets/UIutils';
import { Context } from '@/workflow/stores';
import { filingEntity } from '../filingEntity';

/** Where the return finds the payment that leads to its filing. */
export const PAYMENT_PAGE = 'ItrPaywallWebUrl';

/** Asks the return itself. Fails when the server can't be asked. */
async function askReturn({ index, finYear } = filingEntity()) {
  const sid = (await retrieveData(AUTH_KEY)) ?? '';
  return readFilingInfo({ sid, ay: finYear + 1, entity: index });
}

/** What the user has still to do. Nobody pays for a return that is filed, wherever that was. */
export async function nextStep(): Promise<'pay' | 'file' | 'none'> {
  const { hasFiled, isToPay } = await askReturn();
  if (hasFiled) return 'none';
  return isToPay ? 'pay' : 'file';
}

/**
 * "Pay and e-File" means the return as it was: whoever has turned to something else since, perhaps to the return itself,
 * files it by a press of their own.
 */
export const forgetFiling = () => Context.setGlobalContext(PAYMENT_PAGE, null);

/** For whoever has left the payment page on a way that does not lead back to the return. False while nobody can say. */
export async function tellIfPaid(entity = filingEntity()): Promise<boolean> {
  const info = await askReturn(entity).catch(() => undefined);
  if (info?.isPaid && !info.hasFiled) UIutils.showToast(PLAN_PAID);
  return info !== undefined;
}
