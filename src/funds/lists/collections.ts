import { linkTo } from '@/funds/shareLink';
import { GetCollectionsFundsByIdDocument } from './documents.generated';
import { type Listing, listedPage, NOTHING_LISTED } from './listing';

/** The funds of a curated collection, by its id. */
export const collections: Listing<string> = {
  header: 'Collection Details',
  async load(client, id, conditions) {
    if (!id) return NOTHING_LISTED;
    const { data } = await client.query({
      query: GetCollectionsFundsByIdDocument,
      variables: { data: { id, ...conditions } },
      fetchPolicy: 'network-only',
    });
    const collection = data?.getCollectionsFundsById;
    if (!collection) return NOTHING_LISTED;
    const { funds, collectionsTag, shouldShowFiltersAndSortBy, title, details } = collection;
    const answer = listedPage(funds, collectionsTag, shouldShowFiltersAndSortBy);
    return { ...answer, title, description: details, collection };
  },
  keyOf: ({ id }) => id,
  isSelected: ({ id }, key) => id === key,
  share: (collection, id) => ({
    content: {
      title: collection,
      subject: `Checkout ${collection} collection on the VONTRA APP`,
      message:
        `Hey, Check out this ${collection} collection on the VONTRA APP by Orlin. ` +
        `They have an interesting collection of mutual funds. ${linkTo('collectionDetails', { id })}`,
    },
    extraInfo: { collection },
  }),
};
