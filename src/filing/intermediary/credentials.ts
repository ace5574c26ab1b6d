import { getFilingWorkflowFromMemory } from '@/filing/loadedWorkflow';
import { AUTH_KEY } from '@/names/storageKeys';
import { retrieveData } from '@/services/storage';
import type { StoreAccess } from '@/workflow/types';
import type { EriCredentials } from './types';

/** Session and numbers of the return that a canvas shows. */
export async function credentialsFor({ getData }: Pick<StoreAccess, 'getData'>): Promise<EriCredentials> {
  const sid = getFilingWorkflowFromMemory()?.sid ?? (await retrieveData(AUTH_KEY)) ?? '';
  return { sid, ay: Number(getData('financialYear')) + 1, entity: Number(getData('entityIndex')) };
}
