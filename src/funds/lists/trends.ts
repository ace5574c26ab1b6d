import { linkTo } from '@/funds/shareLink';
import { GetTrendingFundsByIdDocument } from './documents.generated';
import { type Listing, listedPage, NOTHING_LISTED } from './listing';

/** The funds of a trending theme, by its id. */
export const trends: Listing<string> = {
  header: 'Trending',
  async load(client, id, conditions) {
    if (!id) return NOTHING_LISTED;
    const { data } = await client.query({
      query: GetTrendingFundsByIdDocument,
      variables: { data: { id, ...conditions } },
      fetchPolicy: 'network-only',
    });
    const trend = data?.getTrendingFundsById;
    if (!trend) return NOTHING_LISTED;
    const { funds, trendingTags, shouldShowFiltersAndSortBy, title, description } = trend;
    return { ...listedPage(funds, trendingTags, shouldShowFiltersAndSortBy), title, description };
  },
  keyOf: ({ id }) => id,
  isSelected: ({ id }, key) => id === key,
  share: (trend, id) => ({
    content: {
      title: trend,
      subject: `Checkout the ${trend} trend on the VONTRA App`,
      message:
        `Hey, Checkout the ${trend} trend on the VONTRA App. They have listed the best funds` +
        'in the segment that have given the good returns in the past! Click here to know more. ' +
        linkTo('trendingFunds', { id }),
    },
    extraInfo: { trend },
  }),
};
