import { FlashList } from '@shopify/flash-list';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useStableCallback } from '@/app/useStableCallback';
import { ShareButton } from '@/funds/ShareButton';
import { shareText } from '@/funds/shareLink';
import { useBeginsAtTop } from '@/funds/useBeginsAtTop';
import { EVENT_CARD_CLICKED, EVENT_CARD_SWIPE, EVENT_SCREEN_DETAILS, EVENT_TILES_CLICKED } from '@/names/events';
import { recordPress } from '@/services/analytics';
import { Header } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { LoadingIndicator } from '@/ui/widgets/LoadingIndicator';
import { Page } from '@/ui/widgets/Page';
import { RetryButton } from '@/ui/widgets/RetryButton';
import { closeSwipedRow } from '@/ui/widgets/SwipeRow';
import { ListedFundRow } from './ListedFundRow';
import { ListingConditions } from './ListingConditions';
import { ListingHead } from './ListingHead';
import { InsteadOfFunds } from './ListingStates';
import { type ListedFund, type ListedPage, type Listing, type ListingTag, selectedTag } from './listing';
import { NfoCard } from './NfoCard';
import { useListing } from './useListing';
import { useListWatchlist } from './useListWatchlist';

const styles = StyleSheet.create({
  page: { flex: 1 },
  list: { paddingBottom: DIMENS.largeMargin },
  nfo: { paddingHorizontal: DIMENS.margin, paddingTop: DIMENS.margin },
  foot: { alignItems: 'center', padding: DIMENS.padding },
});

/** The smaller one; if a minimum is missing, the other. */
const leastInvestment = ({ minAmount, minSipAmount }: ListedFund) =>
  minAmount && minSipAmount ? Math.min(minAmount, minSipAmount) : minAmount || minSipAmount;

/**
 * A list of funds with filters, an order and a share link. The tags above it switch to other lists. Pass the value of
 * `start` as `key`, too, since `navigate` may give one to a screen that was opened without it.
 */
export function FundListingComponentWithTags<Key>({ listing, start }: { listing: Listing<Key>; start: Key }) {
  const navigation = useNavigation();
  const { request, changeRequest, ...pages } = useListing(listing, start);
  const { answer, isOtherList, busy } = pages;
  const { header } = listing;
  // If a response has no tags, the old ones stay.
  const strips = useRef<ListedPage['strips']>([]);
  if (answer?.strips.length) strips.current = answer.strips;
  const category = selectedTag(listing, strips.current, request.key)?.title ?? '';
  const common = { header, category };

  const record = (eventName: string, { fundName, productId }: ListedFund, extra: object) =>
    recordPress({ eventName, extraInfo: { ...common, ...extra, fundName, productId } });
  const { isListed, markedId, toggle, isOffered } = useListWatchlist(record);
  const onToggle = useStableCallback(toggle);
  const onOpen = useStableCallback((fund: ListedFund) => record(EVENT_CARD_SWIPE, fund, { label: 'Fund Card' }));
  const onPress = useStableCallback((fund: ListedFund) => record(EVENT_CARD_CLICKED, fund, { label: 'Fund Card' }));

  /** Each opened tag is recorded in analytics. Its title is left out if it is the same as before. */
  const report = useRef({ isDue: true, title: '' });
  useEffect(() => {
    if (!answer?.collection || !report.current.isDue) return;
    const title = category === report.current.title ? '' : category;
    report.current = { isDue: false, title: category };
    recordPress({ eventName: EVENT_SCREEN_DETAILS, extraInfo: { label: 'Fund List', header: title } });
  }, [answer]);

  const openTag = (tag: ListingTag) => {
    report.current.isDue = true;
    changeRequest({ key: listing.keyOf(tag) });
    recordPress({ eventName: EVENT_TILES_CLICKED, extraInfo: { label: tag.title, header } });
  };
  const share = () => {
    const { content, extraInfo } = listing.share(category, request.key);
    return shareText(content, extraInfo);
  };

  const funds = pages.failed || isOtherList ? [] : (pages.items ?? []);
  const beginsAtTop = useBeginsAtTop<ListedFund>(pages.query);
  const firstFund = funds.findIndex(({ nfo }) => !nfo);
  const renderFooter = () => {
    if (pages.failedMore) {
      return (
        <View style={styles.foot}>
          <RetryButton label="RETRY" onPress={pages.more} />
        </View>
      );
    }
    return funds.length && (pages.loading || pages.loadingMore) ? <LoadingIndicator /> : null;
  };

  return (
    <Page>
      <Header
        elevated={false}
        onBackPress={navigation.goBack}
        rightViews={<ShareButton onPress={share} />}
        showBackbutton
        title={header}
      />
      <View style={styles.page}>
        <FlashList
          {...beginsAtTop}
          contentContainerStyle={styles.list}
          data={funds}
          extraData={[isListed, markedId, isOffered]}
          getItemType={({ nfo }) => (nfo ? 'offer' : 'fund')}
          keyExtractor={({ productId }, index) => productId || String(index)}
          ListEmptyComponent={
            <InsteadOfFunds
              hasFailed={pages.failed}
              isFiltered={request.count > 0}
              isWaiting={pages.loading || !answer}
              onReload={() => changeRequest({}, busy)}
            />
          }
          ListFooterComponent={renderFooter()}
          ListHeaderComponent={
            <ListingHead
              answer={answer}
              hasTitle={listing.hasOneTitle || (!isOtherList && pages.query?.key === request.key)}
              isLoading={isOtherList}
              isSelected={(tag, isFirst) => listing.isSelected(tag, request.key, isFirst)}
              onTagPress={openTag}
              strips={strips.current}
            />
          }
          onEndReached={pages.more}
          onEndReachedThreshold={0.5}
          onScrollBeginDrag={closeSwipedRow}
          renderItem={({ item, index }) =>
            item.nfo ? (
              <View style={styles.nfo}>
                <NfoCard nfoData={{ ...item, minInvestment: leastInvestment(item) }} />
              </View>
            ) : (
              <ListedFundRow
                // The watchlist needs the fund's id.
                canSwipe={isOffered && item.productId !== ''}
                fund={item}
                isListed={isListed(item)}
                isMarked={item.productId === markedId}
                key={item.productId}
                mayHint={isOffered && index === firstFund}
                onOpen={onOpen}
                onPress={onPress}
                onToggle={onToggle}
              />
            )
          }
          showsVerticalScrollIndicator={false}
        />
      </View>
      {/* The filters stay from tag to tag, so the user must be able to remove them here, too. */}
      {answer?.canBeFiltered || request.count > 0 ? (
        <ListingConditions onChange={changeRequest} conditions={request} busy={busy} common={common} />
      ) : null}
    </Page>
  );
}
