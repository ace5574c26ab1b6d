import type { ApolloClient } from '@apollo/client';
import type { FacetFilters } from '@/funds/fundIndex';
import type { Page } from '@/funds/usePages';
import type { ShareContent } from '@/platform/share/types';
import type { GetCollectionsFundsByIdQuery, GetFundsForCategoryFieldsFragment } from './documents.generated';

export type CollectionInfo = Omit<NonNullable<GetCollectionsFundsByIdQuery['getCollectionsFundsById']>, 'funds'>;
type CollectedFund = NonNullable<GetCollectionsFundsByIdQuery['getCollectionsFundsById']>['funds'][number];
type LoadedFund = GetFundsForCategoryFieldsFragment['funds'][number] &
  Partial<Pick<CollectedFund, 'nfo' | 'nfoMetadata'>>;
type LoadedTag = GetFundsForCategoryFieldsFragment['tags'][number][number];

/** The id is empty if the server has left it out. */
export type ListedFund = LoadedFund & { productId: string };
export type ListingTag = LoadedTag & { title: string };

export interface ListConditions {
  /** The name of a search index. If it is empty, the server decides on the order. */
  sortBy: string;
  facetFilters: FacetFilters;
  numericFilters: string[][];
}

/** A page of funds, and the content above them. */
export interface ListedPage extends Page<ListedFund> {
  /** Rows of tags, each of which opens a related list. */
  strips: readonly (readonly ListingTag[])[];
  canBeFiltered: boolean;
  title?: string | null;
  description?: string | null;
  collection?: CollectionInfo;
}

/** Leaves out tags without a title. */
export const listedPage = (
  funds: readonly LoadedFund[],
  tags: readonly (readonly LoadedTag[])[],
  canBeFiltered: boolean,
): ListedPage => ({
  items: funds.map((fund) => ({ ...fund, productId: fund.productId ?? '' })),
  pages: 1,
  strips: tags.map((strip) => strip.filter((tag): tag is ListingTag => Boolean(tag.title))),
  canBeFiltered,
});

export const NOTHING_LISTED = listedPage([], [], false);

/** A kind of list for `FundListingComponentWithTags`. `Key` identifies one list of this kind. */
export interface Listing<Key> {
  /** The title of the screen, also in analytics. */
  header: string;
  /** The initial order. */
  sortBy?: string;
  /** Whether the title above the funds is the same for every tag. */
  hasOneTitle?: boolean;
  load: (client: ApolloClient, key: Key, conditions: ListConditions, page: number) => Promise<ListedPage>;
  keyOf: (tag: ListingTag) => Key;
  isSelected: (tag: ListingTag, key: Key, isFirst: boolean) => boolean;
  /** `name` is the title of the selected tag. */
  share: (name: string, key: Key) => { content: ShareContent; extraInfo: object };
}

export const selectedTag = <Key>({ isSelected }: Listing<Key>, strips: ListedPage['strips'], key: Key) =>
  strips.flat().find((tag, index) => isSelected(tag, key, index === 0));
