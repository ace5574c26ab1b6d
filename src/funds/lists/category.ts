import { linkTo } from '@/funds/shareLink';
import { SORT_MF_BY } from '@/services/searchIndexes';
import { GetFundsForCategoryDocument } from './documents.generated';
import { type ListedPage, type Listing, listedPage, NOTHING_LISTED } from './listing';

export interface CategoryType {
  title?: string | null;
  detail?: string | null;
  category?: string | null;
  /** Empty for the whole category. */
  subCategories?: readonly string[] | null;
}

const HITS_PER_PAGE = 20;
const WHOLE = 'whole';

const withWhole = (category: string, [first = [], ...others]: ListedPage['strips']) =>
  first.length ? [[{ id: WHOLE, title: `All ${category}` }, ...first], ...others] : [];

/** The funds of a category, loaded in pages. A tag selects one of its sub-categories. */
export function categoryListing(type: CategoryType): Listing<readonly string[]> {
  const [header, details, category] = [type.title ?? '', type.detail ?? '', type.category ?? ''];
  return {
    header,
    sortBy: SORT_MF_BY[0].key,
    hasOneTitle: true,
    async load(client, subCategories, conditions, page) {
      const data = { category, subCategories: [...subCategories], hitsPerPage: HITS_PER_PAGE, page, ...conditions };
      const response = await client.mutate({ mutation: GetFundsForCategoryDocument, variables: { data } });
      const listed = response.data?.getFundsForCategory;
      if (!listed) return { ...NOTHING_LISTED, title: header, description: details };
      const answer = listedPage(listed.funds, listed.tags, listed.shouldShowFiltersAndSortBy);
      return {
        ...answer,
        pages: listed.availablePages ?? 1,
        strips: withWhole(category, answer.strips),
        title: header,
        description: details,
      };
    },
    keyOf: ({ id, title }) => (id === WHOLE ? [] : [title]),
    isSelected: ({ id, title }, subCategories) =>
      id === WHOLE ? subCategories.length === 0 : subCategories.includes(title),
    share: (_name, subCategories) => ({
      content: {
        title: header,
        subject: `${header} on the VONTRA APP`,
        message:
          `Hey, checkout the ${header} of mutual funds on the VONTRA App.` +
          'They have a good collection of mutual funds that have a consistent ' +
          'track record in the past 3 years. Click here to know more! ' +
          linkTo('categoryFunds', {
            title: header,
            subCategories: JSON.stringify(subCategories),
            category,
            details,
          }),
      },
      extraInfo: { header },
    }),
  };
}
