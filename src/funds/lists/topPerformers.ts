import { linkTo } from '@/funds/shareLink';
import { GetTopPerformingFundsByCategoryDocument } from './documents.generated';
import { type Listing, listedPage, NOTHING_LISTED } from './listing';

/** The best funds of a category, by its title. Without a title, those of the first category. */
export const topPerformers: Listing<string> = {
  header: 'Top performing funds',
  async load(client, category, conditions) {
    const { data } = await client.query({
      query: GetTopPerformingFundsByCategoryDocument,
      variables: { data: { category, ...conditions } },
      fetchPolicy: 'network-only',
    });
    const answer = data?.getTopPerformingFundsByCategory;
    if (!answer) return NOTHING_LISTED;
    return listedPage(answer.funds, answer.tags, answer.shouldShowFiltersAndSortBy);
  },
  keyOf: ({ title }) => title,
  isSelected: ({ title }, category, isFirst) => (category ? title === category : isFirst),
  share(name, key) {
    const category = key || name;
    return {
      content: {
        title: category,
        subject: `Top performing funds in  ${category} category `,
        message:
          `Hey, Checkout the top performing funds in  ${category} category on the VONTRA App. ` +
          'They have listed the best funds' +
          'in the segment that have given the good returns in the past! Click here to know more. ' +
          linkTo('topPerformingFunds', { category }),
      },
      extraInfo: { category },
    };
  },
};
