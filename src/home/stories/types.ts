import type { GetStoryQuery } from './documents.generated';

export type Story = NonNullable<GetStoryQuery['getStory']> & { title?: string | null };
export type StoryPage = NonNullable<NonNullable<Story['pages']>[number]>;
export type StoryActions = NonNullable<NonNullable<Story['actions']>[number]>;
export type StoryAction = NonNullable<StoryActions['primary']>;
