import { VISITED_STORIES } from '@/names/storageKeys';
import { storedValue } from '@/services/storedValue';

const visited = storedValue(VISITED_STORIES);

/** The ids of the stories that the user has watched to the end, in that order. */
export const readVisited = async (): Promise<string[]> => (await visited.read())?.split(',') ?? [];

export const noteVisited = (storyId: number): Promise<void> =>
  visited.change((ids) => (ids ? `${ids},${storyId}` : String(storyId)));
