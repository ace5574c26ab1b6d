import { type RefObject, useContext, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFolioMode } from '@/app/destinations/useFolioMode';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { CompareCart, CompareCartSpace } from '@/funds/compare/CompareCart';
import { addToComparison } from '@/funds/compare/compareList';
import { rememberFund } from '@/funds/recentFunds';
import { useSignInPrompt } from '@/funds/useSignInPrompt';
import { useWatchlistChanges } from '@/funds/useWatchlist';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED, EVENT_MENU_ITEM_CLICKED } from '@/names/events';
import { NfoState, type PlanType } from '@/names/schemaEnums';
import { recordEvent } from '@/services/analytics';
import { getProductCategory } from '@/services/fundUtils';
import { Header, Icon, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { SlowNote } from '@/ui/kit/SlowNote';
import { useProgressiveRender } from '@/ui/kit/useProgressiveRender';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ErrorLoading } from '@/ui/widgets/ErrorLoading';
import { ErrorLoadingPage } from '@/ui/widgets/ErrorLoadingPage';
import { Page } from '@/ui/widgets/Page';
import { AlertBar } from './AlertBar';
import { CTABar, CTABarWaiting } from './CTABar';
import { FundContext, FundProvider, useFund, WithFund } from './FundContext';
import { FundPerformanceProvider } from './FundPerformance';
import { FundSections } from './FundSections';
import { RegularPlanSheet } from './RegularPlanSheet';
import { shareFund } from './shareFund';
import { useFundDetail } from './useFundDetail';
import { useScrollRestore } from './useScrollRestore';

const styles = StyleSheet.create({
  page: { flex: 1 },
  // Aligns the last icon with the content of the page.
  actions: { flexDirection: 'row', marginRight: -12 },
  action: { padding: 12 },
});

interface PageProps {
  fundId: string;
  /** Whether it is a new fund offer, for which there is no chart yet. */
  isOffer: boolean;
  /** Undefined for a signed-in user. For a guest, it replaces every action. */
  askToSignIn?: () => void;
  hasUserInvestedOnFund: boolean;
  existingSip: number;
}

function HeaderAction({ label, icon, onPress }: { label: 'Share' | 'Compare'; icon: string; onPress: () => void }) {
  const fund = useFund();
  const extraInfo = { label, category: getProductCategory(fund), headernfoStatus: fund.nfoDetails?.nfoState };
  return (
    <Touchable
      accessibilityLabel={label}
      onPress={onPress}
      style={styles.action}
      trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo }}
    >
      <Icon color={Color.Text1} name={icon} size={18} />
    </Touchable>
  );
}

function useCompare(fundId: string) {
  const theme = useTheme();
  const fund = useFund();
  const { add } = useWatchlistChanges();
  return () => {
    const { id, name, isin, image } = fund;
    recordEvent({
      eventName: EVENT_MENU_ITEM_CLICKED,
      extraInfo: { label: 'AddToCompare', fundName: name, productId: id },
    });
    const compared = { fundId: Number(fundId), isinCode: isin, fundName: name, imageUrl: image };
    if (addToComparison(compared, theme[Color.ConrastBG])) add(Number(fundId));
  };
}

interface ActionsProps extends Pick<PageProps, 'fundId' | 'askToSignIn'> {
  chart: RefObject<View | null>;
}

/** The buttons in the header: share and compare. */
function Actions({ fundId, chart, askToSignIn }: ActionsProps) {
  const fund = useFund();
  const compare = useCompare(fundId);
  const share = () => shareFund(fund, fundId, chart).catch(console.debug);
  return (
    <WithFund style={styles.actions}>
      <HeaderAction icon="share-filled" label="Share" onPress={askToSignIn ?? share} />
      <HeaderAction icon="bar-chart" label="Compare" onPress={askToSignIn ?? compare} />
    </WithFund>
  );
}

function Foot({ askToSignIn, ...holding }: Omit<PageProps, 'fundId' | 'isOffer'>) {
  const fund = useFund();
  const [isRedirecting, setRedirecting] = useState(false);
  if (fund.isNfo && fund.nfoDetails?.nfoState !== NfoState.LIVE) return <AlertBar />;
  return (
    <>
      <CTABar
        {...holding}
        commonOnPress={askToSignIn}
        setOpenRedirectSheet={askToSignIn ?? setRedirecting}
        singleCTA={askToSignIn ? undefined : fund.singleCTA}
      />
      <RegularPlanSheet
        alternateProductId={fund.alternateProductId}
        onClose={() => setRedirecting(false)}
        open={isRedirecting}
      />
    </>
  );
}

/** The page is drawn at once, with placeholders. Loaded content replaces them, and nothing else moves. */
function FundPage({ fundId, isOffer, ...foot }: PageProps) {
  const navigation = useNavigation();
  const { fund } = useContext(FundContext);
  const chart = useRef<View>(null);
  const scrollProps = useScrollRestore();
  const [isDragging, setDragging] = useState(false);
  // The first render is kept small, since the fund is queried after it. The bar's placeholder follows meanwhile.
  const isBarDrawn = useProgressiveRender(1, 0) > 0;
  return (
    <>
      <ScrollView {...scrollProps} scrollEnabled={!isDragging} showsVerticalScrollIndicator={false} style={styles.page}>
        <Header
          elevated={false}
          onBackPress={navigation.goBack}
          rightViews={fund ? <Actions askToSignIn={foot.askToSignIn} chart={chart} fundId={fundId} /> : null}
          showBackbutton
        />
        <FundSections chart={chart} isOffer={isOffer} onDrag={setDragging} />
        {fund ? null : <SlowNote />}
        <CompareCartSpace />
      </ScrollView>
      {fund ? <Foot {...foot} /> : isBarDrawn ? <CTABarWaiting /> : null}
      <CompareCart />
    </>
  );
}

/** The page of a fund. The server decides on its sections and their order. */
export default function NewFundScreen() {
  const navigation = useNavigation();
  const params = useParams<'NEW_FUND_ROUTE'>();
  const { fundId: id = '', fundIsInCode, planType, fundName, type } = params;
  const fundId = String(id);
  const known = useMemo(() => params.known ?? { name: fundName }, [params.known, fundName]);
  const folioType = useFolioMode();
  const { user, ask, prompt } = useSignInPrompt(`fund/${fundId}`);
  const request = { fundId, fundIsInCode, planType: planType as PlanType | undefined };
  const { loading, fund, isMissing, reload, ...holding } = useFundDetail(request, user);
  useEffect(() => {
    if (fund?.name) rememberFund(Number(fundId), fund.name);
  }, [fund]);
  // The id, since another plan of the fund may replace it on the same page.
  const loadingId = useRef('');
  if (!fund) loadingId.current = fundId;

  return (
    <FundPerformanceProvider fundId={fundId}>
      <Page>
        {fund || loading ? (
          <FundProvider folioType={folioType} fund={fund} known={known} wasAwaited={loadingId.current === fundId}>
            <FundPage
              {...holding}
              askToSignIn={user === 'guest' ? ask : undefined}
              fundId={fundId}
              isOffer={type === 'NFO'}
              key={fundId}
            />
          </FundProvider>
        ) : (
          <>
            <Header elevated={false} onBackPress={navigation.goBack} showBackbutton />
            {isMissing ? (
              <ErrorLoadingPage onReload={reload} text="We could not find this fund. It may not be offered any more." />
            ) : (
              <View>
                <ErrorLoading onReload={reload} />
              </View>
            )}
          </>
        )}
        {prompt}
      </Page>
    </FundPerformanceProvider>
  );
}
