import { useEffect, useRef, useState } from 'react';
import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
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
import { Container, Header, Icon, Touchable } from '@/ui/kit';
import { NATIVE_DRIVER } from '@/ui/kit/motion';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ErrorLoading } from '@/ui/widgets/ErrorLoading';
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

const styles = StyleSheet.create({
  page: { flex: 1 },
  // The last icon ends where the page's content does.
  actions: { flexDirection: 'row', marginRight: -12 },
  action: { padding: 12 },
});

interface PageProps {
  fundId: string;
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

function FundPage({ fundId, askToSignIn, ...holding }: PageProps) {
  const navigation = useNavigation();
  const fund = useFund();
  const chart = useRef<View>(null);
  const keptPlace = useKeptPlace();
  const compare = useCompare(fundId);
  const [isDragging, setDragging] = useState(false);
  const [isRedirecting, setRedirecting] = useState(false);
  const opacity = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    Animated.timing(opacity, { toValue: 1, duration: 1000, useNativeDriver: NATIVE_DRIVER }).start();
  }, [opacity]);

  const share = () => shareFund(fund, fundId, chart).catch(console.debug);
  const takesMoney = !fund.isNfo || fund.nfoDetails?.nfoState === NfoState.LIVE;
  return (
    <Animated.View style={[styles.page, { opacity }]}>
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
  );
}

/** One fund, in the sections and the order that the server chooses. */
export default function NewFundScreen() {
  const navigation = useNavigation();
  const { fundId: id = '', fundIsInCode, planType, fundName, folioType = 'real' } = useParams<'NEW_FUND_ROUTE'>();
  const fundId = String(id);
  const { user, ask, prompt } = useSignInPrompt(fundId);
  const asked = { fundId, fundIsInCode, planType: planType as PlanType | undefined };
  const { loading, fund, reload, ...holding } = useFundDetail(asked, user);
  useEffect(() => {
    if (fund) rememberFund(Number(fundId), fund.name);
  }, [fund]);

  const header = <Header elevated={false} onBackPress={navigation.goBack} showBackbutton />;
  return (
    <FundPerformanceProvider fundId={fundId}>
      <Container paddingHorizontal={0} paddingVertical={0}>
        <AppStatusBar />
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
              <FundPage {...holding} askToSignIn={user === 'guest' ? ask : undefined} fundId={fundId} key={known.id} />
            </FundProvider>
          )}
        </QueryView>
        {prompt}
      </Container>
    </FundPerformanceProvider>
  );
}
