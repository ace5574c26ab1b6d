import { season } from '@/filing/season';
import { Context } from '@/workflow/stores';

/** The return that the user is working on. It can change, so call this for each request. */
export const filingEntity = () => ({
  index: Number(Context.getData('entityIndex') ?? 0),
  finYear: Number(Context.getData('financialYear') ?? season.financialYear),
});
