import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useCart } from '@/invest/CartContext';
import { smallestLumpsum } from '@/invest/cart';
import { openInvestScreen } from '@/invest/openInvestScreen';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { InvestmentType } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { getProductCategory } from '@/services/fundUtils';
import { rupees } from '@/services/rupeeFormat';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { useFootBar } from '@/ui/kit/footBars';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { UIutils } from '@/ui/widgets/UIutils';
import { Bookmark } from './Bookmark';
import { FundContext, useFund, WithFund } from './FundContext';
import { cartOf, type Holding, hasTwoButtons, REFUSAL_TEXTS, refusalReason, singleChoice, sipTypeOf } from './invest';

export interface CTABarProps extends Holding {
  /** Shows a single button, even if the fund allows both SIP and lumpsum. */
  singleCTA?: boolean;
  setOpenRedirectSheet: (isOpen: boolean) => void;
  /** Replaces the action of every button, also of the watchlist's. It asks a guest to sign in. */
  commonOnPress?: () => void;
}

const HEIGHT = 50;

const LABELS: Partial<Record<InvestmentType, string>> = {
  LUMPSUM_MF: 'Lumpsum',
  PRIME_SIP_MF: 'SIP+',
  SIP_MF: 'Montly SIP',
};

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 74,
    borderTopWidth: DIMENS.borderWidth,
    paddingHorizontal: DIMENS.margin,
  },
  content: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
  button: { flex: 1, height: HEIGHT, borderRadius: DIMENS.radius4, alignItems: 'center', justifyContent: 'center' },
  minimum: { marginTop: -2 },
  box: {
    width: HEIGHT,
    height: HEIGHT,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius4,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

function InvestButton({ label, minimum, onPress }: { label: string; minimum?: number | null; onPress: () => void }) {
  const theme = useTheme();
  return (
    <Touchable onPress={onPress} style={[styles.button, { backgroundColor: theme[Color.Primary] }]}>
      <TextView color={Color.ContrastText} type={TextType.Action}>
        {label}
      </TextView>
      {minimum ? (
        <TextView color={Color.ContrastText} style={styles.minimum} type={TextType.SuperSmall}>
          {`Min. ${rupees(minimum)}`}
        </TextView>
      ) : null}
    </Touchable>
  );
}

/** Puts the fund into the cart and opens the invest screen, unless the fund cannot be bought this way. */
function useInvest({ singleCTA, setOpenRedirectSheet, ...holding }: CTABarProps) {
  const theme = useTheme();
  const navigation = useNavigation();
  const cart = useCart();
  const { folioType } = useContext(FundContext);
  const fund = useFund();
  const isVirtual = folioType === 'virtual';

  return (type: InvestmentType) => {
    const extraInfo = {
      label: LABELS[type],
      productId: fund.id,
      fundName: fund.name,
      singleCTA: singleCTA ? 1 : 0,
      category: getProductCategory(fund),
      nfoStatus: fund.nfoDetails?.nfoState,
      planType: fund.planType,
      isVirtualInvestment: isVirtual ? 1 : 0,
    };
    recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo });
    const refusal = refusalReason(fund, folioType);
    if (refusal === 'regularPlan') return setOpenRedirectSheet(true);
    if (refusal) return UIutils.showToast(REFUSAL_TEXTS[refusal], theme[Color.ConrastBG]);
    const { hasUserInvestedOnFund, existingSip } = holding;
    openInvestScreen(navigation, cart, cartOf(fund, type, { hasUserInvestedOnFund, existingSip }, folioType));
  };
}

/** The placeholder of the bar while the fund is loading. */
export function CTABarWaiting() {
  const theme = useTheme();
  return (
    <View style={[styles.bar, { borderColor: theme[Color.Border1], backgroundColor: theme[Color.BG] }]}>
      <View style={styles.content}>
        <Placeholder style={styles.button} />
        <Placeholder style={styles.button} />
        <Placeholder style={{ width: HEIGHT, height: HEIGHT }} />
      </View>
    </View>
  );
}

/** The bar at the bottom of a fund's page: the buttons to invest, and the watchlist button. */
export function CTABar(props: CTABarProps) {
  const { commonOnPress, singleCTA, hasUserInvestedOnFund } = props;
  const theme = useTheme();
  const fund = useFund();
  const foot = useFootBar();
  const invest = useInvest(props);
  const investIn = (type: InvestmentType) => commonOnPress ?? (() => invest(type));
  const border = { borderColor: theme[Color.Border1] };
  return (
    <View ref={foot} style={[styles.bar, border, { backgroundColor: theme[Color.BG] }]}>
      <WithFund style={styles.content}>
        {hasTwoButtons(fund, singleCTA) ? (
          <>
            <InvestButton label="Monthly SIP" minimum={fund.minSipAmount} onPress={investIn(sipTypeOf(fund))} />
            <InvestButton
              label="Lumpsum"
              minimum={smallestLumpsum(fund, hasUserInvestedOnFund)}
              onPress={investIn(InvestmentType.LUMPSUM_MF)}
            />
          </>
        ) : (
          <InvestButton label="Invest Now" onPress={investIn(singleChoice(fund))} />
        )}
        <View style={[styles.box, border]}>
          {commonOnPress ? (
            <Touchable accessibilityLabel="Watchlist" hitSlop={13} onPress={commonOnPress}>
              <Icon name="bookmarkPlusOutline" size={24} type="active" />
            </Touchable>
          ) : (
            <Bookmark name={fund.name} productId={Number(fund.id)} />
          )}
        </View>
      </WithFund>
    </View>
  );
}
