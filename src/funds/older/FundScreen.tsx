import { type RefObject, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { InvestmentProductsFieldsFragment } from '@/api/documents/products.generated';
import { type GetFundDetailForTheUserQuery, useGetFundDetailForTheUserQuery } from '@/api/documents/products.generated';
import { useFolioMode } from '@/app/destinations/useFolioMode';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { CompareCart } from '@/funds/compare/CompareCart';
import { addToComparison } from '@/funds/compare/compareList';
import { Bookmark } from '@/funds/page/Bookmark';
import { REFUSAL_TEXTS, refusalReason } from '@/funds/page/invest';
import { RegularPlanSheet } from '@/funds/page/RegularPlanSheet';
import { rememberFund } from '@/funds/recentFunds';
import { shareText } from '@/funds/shareLink';
import { useSignInPrompt } from '@/funds/useSignInPrompt';
import { useWatchlistChanges } from '@/funds/useWatchlist';
import { useCart } from '@/invest/CartContext';
import { buildFundCart } from '@/invest/cart';
import { openInvestScreen } from '@/invest/openInvestScreen';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED, EVENT_MENU_ITEM_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import type { InvestmentType } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { capture } from '@/platform/capture';
import { recordEvent } from '@/services/analytics';
import { getShareMessage } from '@/services/shareMessages';
import { Header, Icon, Loader, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FundLogo } from '@/ui/widgets/FundLogo';
import { Page } from '@/ui/widgets/Page';
import { PopupMenu } from '@/ui/widgets/PopupMenu';
import { QueryView } from '@/ui/widgets/QueryView';
import { UIutils } from '@/ui/widgets/UIutils';
import { FundNotLoaded } from './FundNotLoaded';
import { MF } from './MF';

type Fund = InvestmentProductsFieldsFragment;

const styles = StyleSheet.create({
  page: { flex: 1 },
  actions: { flexDirection: 'row', alignItems: 'center', marginRight: -DIMENS.marginMedium },
  fund: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.margin, paddingHorizontal: DIMENS.margin },
  name: { flex: 1 },
});

async function share({ fundName, productId, fundMetaData, currentNav }: Fund, page: RefObject<View | null>) {
  recordEvent({ eventName: EVENT_MENU_ITEM_CLICKED, extraInfo: { label: 'Share', fundName } });
  const nav = fundMetaData?.nav ?? currentNav;
  await shareText(
    {
      url: await capture(page),
      message: getShareMessage({ fundName, productId, fundMetaData: { nav, returns: fundMetaData?.returns } }),
      title: `Hey, Checkout the ${fundName} on Vontra app`,
      filename: fundName,
      subject: fundName,
    },
    { fundName },
  );
}

interface HeadActionsProps {
  fund: Fund;
  page: RefObject<View | null>;
  /** Undefined for a signed-in user. For a guest, it replaces every action. */
  askToSignIn?: () => void;
}

function HeadActions({ fund, page, askToSignIn }: HeadActionsProps) {
  const theme = useTheme();
  const { add } = useWatchlistChanges();
  const compare = () => {
    const { productId, isinCode, fundName, imageUrl } = fund;
    recordEvent({ eventName: EVENT_MENU_ITEM_CLICKED, extraInfo: { label: 'AddToCompare', fundName } });
    if (addToComparison({ fundId: productId, isinCode, fundName, imageUrl }, theme[Color.ConrastBG])) add(productId);
  };
  return (
    <View style={styles.actions}>
      {askToSignIn ? (
        <Touchable accessibilityLabel="Watchlist" hitSlop={13} onPress={askToSignIn}>
          <Icon name="bookmarkPlusOutline" size={24} type="active" />
        </Touchable>
      ) : (
        <Bookmark name={fund.fundName} productId={fund.productId} />
      )}
      <PopupMenu
        accessibilityLabel="Menu"
        onOpen={() => recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Menu' } })}
        options={[
          { label: 'Share', icon: 'share-filled', onPress: () => share(fund, page).catch(console.debug) },
          { label: 'Add to Compare', icon: 'bar-chart', onPress: askToSignIn ?? compare },
        ]}
      >
        <Icon name="menu-vertical" size={24} />
      </PopupMenu>
    </View>
  );
}

/** Puts the fund into the cart and opens the invest screen; a regular plan is refused. */
function useInvest({ investmentProducts: fund, ...held }: GetFundDetailForTheUserQuery, onRegularPlan: () => void) {
  const navigation = useNavigation();
  const theme = useTheme();
  const folioType = useFolioMode();
  const cart = useCart();
  return (type: InvestmentType, investmentAmount: number) => {
    if (!fund) return;
    const refusal = refusalReason({ ...fund, isNfo: fund.nfo ?? false }, folioType);
    if (refusal === 'regularPlan') return onRegularPlan();
    if (refusal) return UIutils.showToast(REFUSAL_TEXTS[refusal], theme[Color.ConrastBG]);
    const terms = { ...fund, name: fund.fundName, monthlyPrimeSipEnabled: false };
    const { hasUserInvestedOnFund, existingSip } = held;
    openInvestScreen(
      navigation,
      cart,
      buildFundCart(terms, {
        type,
        investmentAmount,
        folioType,
        hasUserInvestedOnFund,
        existingSip,
      }),
    );
  };
}

function FundPage({
  data,
  fund,
  askToSignIn,
}: { data: GetFundDetailForTheUserQuery } & Omit<HeadActionsProps, 'page'>) {
  const theme = useTheme();
  const navigation = useNavigation();
  const page = useRef<View>(null);
  const [isRedirecting, setRedirecting] = useState(false);
  const invest = useInvest(data, () => setRedirecting(true));
  return (
    <>
      <View collapsable={false} ref={page} style={[styles.page, { backgroundColor: theme[Color.BG] }]}>
        <Header
          elevated={false}
          onBackPress={navigation.goBack}
          rightViews={<HeadActions askToSignIn={askToSignIn} fund={fund} page={page} />}
          showBackbutton
          title="Fund details"
        />
        <View style={styles.fund}>
          <FundLogo name={fund.fundName} path={fund.imageUrl} size={40} />
          <TextView style={styles.name} type={TextType.Headline3}>
            {fund.fundName}
          </TextView>
        </View>
        <MF fund={fund} onSelect={askToSignIn ?? invest} />
      </View>
      <CompareCart />
      <RegularPlanSheet
        alternateProductId={fund.alternateProductId}
        onClose={() => setRedirecting(false)}
        open={isRedirecting}
        route={RouteNames.FUND_ROUTE}
      />
    </>
  );
}

/** The older page of a fund. The remote configuration decides which users get the newer `page/NewFundScreen`. */
export default function FundScreen() {
  const { fundId: id } = useParams<'FUND_ROUTE'>();
  const fundId = String(id);
  const { user, ask, prompt } = useSignInPrompt(`fund/${fundId}`);
  const query = useGetFundDetailForTheUserQuery({ variables: { fundId }, fetchPolicy: 'cache-and-network' });
  const { goBack } = useNavigation();
  const header = <Header elevated={false} onBackPress={goBack} showBackbutton />;
  const name = query.data?.investmentProducts?.fundName;
  useEffect(() => {
    if (name) rememberFund(Number(fundId), name);
  }, [name]);
  return (
    <Page>
      <QueryView
        failure={(retry) => <FundNotLoaded error={query.error} header={header} onReload={retry} />}
        pick={({ investmentProducts }) => investmentProducts}
        query={query}
        waiting={<Loader header={header} />}
      >
        {(fund) => (
          <FundPage
            askToSignIn={user === 'guest' ? ask : undefined}
            data={query.data as GetFundDetailForTheUserQuery}
            fund={fund}
            key={fund.productId}
          />
        )}
      </QueryView>
      {prompt}
    </Page>
  );
}
