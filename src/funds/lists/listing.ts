import type { ApolloClient } from '@apollo/client';
import type { FacetFilters } from '@/funds/fundIndex';
import type { Page } from '@/funds/usePages';
import type { ShareContent } from '@/platform/share/types';
import type { GetCollectionsFundsByIdQuery, GetFundsForCategoryFieldsFragment } from './documents.generated';

export type CollectionInfo = Omit<NonNullable<GetCollectionsFundsByIdQuery['getCollectionsFundsById']>, 'funds'>;
type CollectedFund = NonNullable<GetCollectionsFundsByIdQuery['getCollectionsFundsById']>['funds'][number];
export type ListedFund = GetFundsForCategoryFieldsFragment['funds'][number] &
  Partial<Pick<CollectedFund, 'nfo' | 'nfoMetadata'>>;

export interface ListingTag {
  id: string;
  title: string;
}

export interface ListConditions {
  /** An index name; empty leaves the order to the server. */
  sortBy: string;
  facetFilters: FacetFilters;
  numericFilters: string[][];
}

/** Funds, and what stands above them. */
export interface ListedPage extends Page<ListedFund> {
  /** Rows of tags that lead to the neighbouring lists. */
  strips: readonly (readonly ListingTag[])[];
  canBeFiltered: boolean;
  title?: string | null;
  description?: string | null;
  collection?: CollectionInfo;
}

export const NOTHING_LISTED: ListedPage = { items: [], pages: 1, strips: [], canBeFiltered: false };

/** What sets one list of funds with tags apart from the others. `Key` says which of its lists is shown. */
export interface Listing<Key> {
  /** Heads the screen and names it to analytics. */
  header: string;
  /** The order in which the list opens. */
  sortBy?: string;
  /** The title above the funds is the same for every tag. */
  hasOneTitle?: boolean;
  load: (client: ApolloClient, key: Key, conditions: ListConditions, page: number) => Promise<ListedPage>;
  keyOf: (tag: ListingTag) => Key;
  isSelected: (tag: ListingTag, key: Key, isFirst: boolean) => boolean;
  /** `name` is the title of the chosen tag. */
  share: (name: string, key: Key) => { content: ShareContent; extraInfo: object };
}

export const selectedTag = <Key>({ isSelected }: Listing<Key>, strips: ListedPage['strips'], key: Key) =>
  strips.flat().find((tag, place) => isSelected(tag, key, place === 0));
