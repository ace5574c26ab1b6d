import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useFolioMode } from '@/app/useFolioMode';
import { CompareCart, CompareCartRoom } from '@/funds/compare/CompareCart';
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
import { NATIVE_DRIVER } from '@/ui/kit/motion';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ErrorLoading } from '@/ui/widgets/ErrorLoading';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { AlertBar } from './AlertBar';
import { CTABar } from './CTABar';
import { FundProvider, useFund } from './FundContext';
import { FundPageWaiting } from './FundPageWaiting';
import { FundPerformanceProvider } from './FundPerformance';
import { FundSections } from './FundSections';
import { RegularPlanSheet } from './RegularPlanSheet';
import { shareFund } from './shareFund';
import { useFundDetail } from './useFundDetail';
import { useKeptPlace } from './useKeptPlace';

const FADE_MS = 1000;

const styles = StyleSheet.create({
  page: { flex: 1 },
  below: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  // The last icon ends where the page's content does.
  actions: { flexDirection: 'row', marginRight: -12 },
  action: { padding: 12 },
});

interface PageProps {
  fundId: string;
  /** Stands with the grey shapes until the page has come up over them. */
  header: ReactNode;
  /** Nothing for a signed-in user; a guest's presses lead here. */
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

function useFade() {
  const opacity = useRef(new Animated.Value(0)).current;
  const [hasEnded, setEnded] = useState(false);
  useEffect(() => {
    const coming = Animated.timing(opacity, { toValue: 1, duration: FADE_MS, useNativeDriver: NATIVE_DRIVER });
    coming.start(() => setEnded(true));
  }, [opacity]);
  return { opacity, hasEnded };
}

function FundPage({ fundId, header, askToSignIn, ...holding }: PageProps) {
  const navigation = useNavigation();
  const fund = useFund();
  const chart = useRef<View>(null);
  const keptPlace = useKeptPlace();
  const compare = useCompare(fundId);
  const [isDragging, setDragging] = useState(false);
  const [isRedirecting, setRedirecting] = useState(false);
  const theme = useTheme();
  const fade = useFade();

  const share = () => shareFund(fund, fundId, chart).catch(console.debug);
  const takesMoney = !fund.isNfo || fund.nfoDetails?.nfoState === NfoState.LIVE;
  return (
    <View style={styles.page}>
      {fade.hasEnded ? null : (
        <View aria-hidden style={styles.below}>
          {header}
          <FundPageWaiting />
        </View>
      )}
      <Animated.View style={[styles.page, { opacity: fade.opacity, backgroundColor: theme[Color.BG] }]}>
        <ScrollView {...keptPlace} scrollEnabled={!isDragging} showsVerticalScrollIndicator={false} style={styles.page}>
          <Header
            elevated={false}
            onBackPress={navigation.goBack}
            rightViews={
              <View style={styles.actions}>
                <HeaderAction icon="share-filled" label="Share" onPress={askToSignIn ?? share} />
                <HeaderAction icon="bar-chart" label="Compare" onPress={askToSignIn ?? compare} />
              </View>
            }
            showBackbutton
          />
          <FundSections chart={chart} onDrag={setDragging} />
          <CompareCartRoom />
        </ScrollView>
        {takesMoney ? (
          <CTABar
            {...holding}
            commonOnPress={askToSignIn}
            setOpenRedirectSheet={askToSignIn ?? setRedirecting}
            singleCTA={askToSignIn ? undefined : fund.singleCTA}
          />
        ) : (
          <AlertBar />
        )}
        <CompareCart />
        <RegularPlanSheet
          alternateProductId={fund.alternateProductId}
          onClose={() => setRedirecting(false)}
          open={isRedirecting}
        />
      </Animated.View>
    </View>
  );
}

/** One fund, in the sections and the order that the server chooses. */
export default function NewFundScreen() {
  const navigation = useNavigation();
  const { fundId: id = '', fundIsInCode, planType, fundName } = useParams<'NEW_FUND_ROUTE'>();
  const fundId = String(id);
  const folioType = useFolioMode();
  const { user, ask, prompt } = useSignInPrompt(fundId);
  const asked = { fundId, fundIsInCode, planType: planType as PlanType | undefined };
  const { loading, fund, reload, ...holding } = useFundDetail(asked, user);
  useEffect(() => {
    if (fund) rememberFund(Number(fundId), fund.name);
  }, [fund]);

  const header = <Header elevated={false} onBackPress={navigation.goBack} showBackbutton />;
  return (
    <FundPerformanceProvider fundId={fundId}>
      <Page>
        <QueryView
          failure={(retry) => (
            <>
              {header}
              <View>
                <ErrorLoading onReload={retry} />
              </View>
            </>
          )}
          query={{ data: fund ?? null, loading, refetch: reload }}
          waiting={
            <>
              {header}
              <FundPageWaiting fundName={fundName} />
            </>
          }
        >
          {(known) => (
            <FundProvider folioType={folioType} fund={known}>
              <FundPage
                {...holding}
                askToSignIn={user === 'guest' ? ask : undefined}
                fundId={fundId}
                header={header}
                key={known.id}
              />
            </FundProvider>
          )}
        </QueryView>
        {prompt}
      </Page>
    </FundPerformanceProvider>
  );
}
