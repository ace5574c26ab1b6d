import { VISITED_STORIES } from '@/names/storageKeys';
import { retrieveData, storeData } from '@/services/storage';

/** Ids of the stories that were seen to their end, in that order. */
export const readVisited = async (): Promise<string[]> => (await retrieveData(VISITED_STORIES))?.split(',') ?? [];

export async function noteVisited(storyId: number): Promise<void> {
  const stored = await retrieveData(VISITED_STORIES);
  await storeData(VISITED_STORIES, stored ? `${stored},${storyId}` : String(storyId));
}
