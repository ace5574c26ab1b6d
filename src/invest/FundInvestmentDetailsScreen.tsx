import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetFundDetailForTheUserQuery } from '@/api/documents/products.generated';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { ProductType } from '@/names/enums';
import { EVENT_ICON_CLICKED, EVENT_MENU_ITEM_CLICKED } from '@/names/events';
import { InvestmentType } from '@/names/schemaEnums';
import { attribution } from '@/platform/attribution';
import { recordEvent } from '@/services/analytics';
import { Header, Icon, Loader } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FundCard02, useCardFund } from '@/ui/widgets/FundCard02';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { OnItsWay } from '@/ui/widgets/OnItsWay';
import { Page } from '@/ui/widgets/Page';
import { PopupMenu } from '@/ui/widgets/PopupMenu';
import { PhoneVerificationBottomSheet } from '@/ui/widgets/sheets';
import { type Cart, isVirtualFolio, withNewerTerms } from './cart';
import { AmountEntry } from './form/AmountEntry';
import { FundInvestScreenUtils } from './form/FundInvestScreenUtils';
import { InvestmentOptions } from './form/InvestmentOptions';
import { NomineeSheet } from './form/NomineeSheet';
import { barHeight, ProceedBar } from './form/ProceedBar';
import { createPurchase, fundFields, ONLY, type Purchase, usePurchaseValue } from './form/purchase';
import { SipDates } from './form/SipDates';
import { SipPlusSheet } from './form/SipPlusSheet';
import { useInvestFacts } from './form/useInvestFacts';
import { useRealPurchase } from './form/useRealPurchase';
import { usePracticeOrder } from './practice/usePracticeOrder';
import { useOwnCart } from './useOwnCart';

const TITLE = 'Investment Details';

const styles = StyleSheet.create({
  page: { flex: 1 },
  body: { padding: DIMENS.padding, gap: DIMENS.largeMargin },
});

function PlusMenu({ purchase }: { purchase: Purchase }) {
  const [isOpen, setOpen] = useState(false);
  const fund = fundFields(purchase);
  const explain = () => {
    recordEvent({ eventName: EVENT_MENU_ITEM_CLICKED, extraInfo: { label: ' What is SIP+ ?', ...fund } });
    setOpen(true);
  };
  return (
    <>
      <PopupMenu
        accessibilityLabel="Menu"
        onOpen={() => recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Menu', ...fund } })}
        options={[{ label: 'What is SIP+ ?', icon: 'information-outline', onPress: explain }]}
      >
        <Icon name="menu-vertical" type="highlight" />
      </PopupMenu>
      <SipPlusSheet fund={fund} onClose={() => setOpen(false)} open={isOpen} />
    </>
  );
}

function Kinds({ purchase, messageOffset }: { purchase: Purchase; messageOffset: number }) {
  const theme = useTheme();
  const { isVirtualInvestment = 0 } = useParams<'FUND_INVESTMENT_DETAILS_SCREEN'>();
  const selected = usePurchaseValue(purchase, () => purchase.choice.type);
  const sipEnabled = usePurchaseValue(purchase, ({ terms }) => terms.sipEnabled);
  const lumpSumEnabled = usePurchaseValue(purchase, ({ terms }) => terms.lumpSumEnabled);
  const sip = purchase.hasPlus
    ? { label: 'SIP+', investmentType: InvestmentType.PRIME_SIP_MF, enabled: sipEnabled }
    : { label: 'Monthly SIP', investmentType: InvestmentType.SIP_MF, enabled: sipEnabled };
  const lumpsum = { label: 'Lumpsum', investmentType: InvestmentType.LUMPSUM_MF, enabled: lumpSumEnabled };

  const choose = (type: InvestmentType) => {
    const refuse = (text: string) =>
      FundInvestScreenUtils.showErrorBanner(text, theme[Color.ConrastBG], { bottomOffset: messageOffset });
    if (type === InvestmentType.LUMPSUM_MF && !lumpSumEnabled) refuse(ONLY.sip);
    else if (type === InvestmentType.SIP_MF && !sipEnabled) refuse(ONLY.lumpsum);
    else purchase.set({ type });
  };
  return (
    <InvestmentOptions
      investmentOptions={[sip, lumpsum]}
      isVirtualInvestment={isVirtualInvestment}
      onInvestmentTypeSelected={choose}
      selectedInvestementType={selected}
    />
  );
}

const fundOf = ({ productId, isinCode, planType }: Cart) => ({ id: String(productId), isinCode, planType });

interface EntriesProps {
  cart: Cart;
  purchase: Purchase;
  messageOffset: number;
}

/**
 * The fields of the form. They are memoised and subscribe to the purchase themselves, so newer data for the bottom bar
 * does not re-render them.
 */
const Entries = memo(function Entries({ cart, purchase, messageOffset }: EntriesProps) {
  return (
    <>
      <FundCard02 {...fundOf(cart)} clickable={false} known={{ name: cart.name }} showTags={false} />
      <Kinds messageOffset={messageOffset} purchase={purchase} />
      <AmountEntry purchase={purchase} />
      <SipDates purchase={purchase} />
    </>
  );
});

/**
 * Updates the purchase with the fund's current terms. Until the server answers, and if it can't be reached, the terms
 * that the screen was opened with apply.
 */
function useNewerTerms(cart: Cart, purchase: Purchase): void {
  const { data } = useGetFundDetailForTheUserQuery({
    variables: { fundId: String(cart.productId) },
    fetchPolicy: 'network-only',
  });
  useEffect(() => {
    const fund = data?.investmentProducts;
    if (fund) purchase.updateTerms(withNewerTerms(cart, fund, data), fund.enabled);
  }, [data]);
}

function InvestForm({ cart }: { cart: Cart }) {
  const navigation = useNavigation();
  const [purchase] = useState(() => createPurchase(cart));
  useNewerTerms(cart, purchase);
  const facts = useInvestFacts(!isVirtualFolio(cart));
  const practice = usePracticeOrder(purchase, facts.reload);
  const payment = useRealPurchase(cart, purchase, facts);
  const { consent } = payment;
  useCardFund(fundOf(cart));

  useEffect(() => purchase.setWallet(facts.wallet), [purchase, facts.wallet]);
  useEffect(() => attribution.logStandardEvent('VIEW_CART', { alias: cart.name }), []);

  const header = (
    <Header
      elevated={false}
      onBackPress={navigation.goBack}
      rightViews={purchase.hasPlus ? <PlusMenu purchase={purchase} /> : null}
      showBackbutton
      title={TITLE}
    />
  );
  if (practice.stage !== 'idle') {
    const { stage } = practice;
    return <OnItsWay checking="Checking your order" sending="Placing your order" stage={stage} title={TITLE} />;
  }
  // The consent is read from the phone's storage, which takes a single frame.
  if (consent.isRequired === undefined) return <Loader header={header} />;
  const isPractice = isVirtualFolio(cart);
  const isUnchecked = facts.isFailed && !facts.isLoading;
  return (
    <Page>
      {header}
      <View style={styles.page}>
        <ScrollView contentContainerStyle={styles.body}>
          <Entries
            cart={cart}
            messageOffset={barHeight(isUnchecked, consent) + DIMENS.marginMedium}
            purchase={purchase}
          />
        </ScrollView>
        <ProceedBar
          consent={consent}
          isUnchecked={isUnchecked}
          isWaiting={payment.isWaiting || (isPractice && facts.isLoading)}
          onPress={isPractice ? practice.place : payment.press}
          onRetry={facts.reload}
          purchase={purchase}
        />
      </View>
      <NomineeSheet {...payment.nomineeSheet} fund={fundFields(purchase)} />
      <PhoneVerificationBottomSheet {...payment.phoneSheet} />
    </Page>
  );
}

/** Where the user sets kind, amount and date before paying for a fund. Packs have their own screen. */
export default function FundInvestmentDetailsScreen() {
  const navigation = useNavigation();
  const cart = useOwnCart();
  if (!cart || cart.productType === ProductType.PACK) return <GenericErrorPage onBackPressed={navigation.goBack} />;
  return <InvestForm cart={cart} key={`${cart.productId} ${cart.begunAt}`} />;
}
