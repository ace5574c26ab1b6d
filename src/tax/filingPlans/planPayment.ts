import { PLAN_PAID } from '@/filing/blocks/constants';
import { readFilingInfo } from '@/filing/intermediary/filingInfo';
import { AUTH_KEY } from '@/names/storageKeys';
import { retrieveData } from '@/services/storage';
import { UIutils } from '@/ui/widgets/UIutils';
import { Context } from '@/workflow/stores';
import { filingEntity } from '../filingEntity';

/**
 * Global value of the return's pages with the address of the payment page. While it is set, the return is filed as soon
 * as the plan is paid for.
 */
export const PAYMENT_PAGE = 'ItrPaywallWebUrl';

/** Reads the state of the return. Rejects if the server can't be reached. */
async function readReturn({ index, finYear } = filingEntity()) {
  const sid = (await retrieveData(AUTH_KEY)) ?? '';
  return readFilingInfo({ sid, ay: finYear + 1, entity: index });
}

/** What the user has to do next. A return that was filed, even on another device, must not be paid for. */
export async function nextStep(): Promise<'pay' | 'file' | 'none'> {
  const { hasFiled, isToPay } = await readReturn();
  if (hasFiled) return 'none';
  return isToPay ? 'pay' : 'file';
}

/**
 * "Pay and e-File" applies to the return as it is at that moment. If the user does something else before the payment is
 * complete, the return may change, so it is not filed automatically.
 */
export const cancelAutoFiling = () => Context.setGlobalContext(PAYMENT_PAGE, null);

/**
 * For a user who leaves the payment page without going to the return: shows a toast if the plan is paid for. Resolves
 * to false if the server can't be reached.
 */
export async function tellIfPaid(entity = filingEntity()): Promise<boolean> {
  const info = await readReturn(entity).catch(() => undefined);
  if (info?.isPaid && !info.hasFiled) UIutils.showToast(PLAN_PAID);
  return info !== undefined;
}
