import { StyleSheet, View } from 'react-native';
import { usePollWhile } from '@/api/onReturn';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED, EVENT_MENU_ITEM_CLICKED } from '@/names/events';
import { UseCase } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { getFormattedDate } from '@/services/dates';
import { rupees } from '@/services/rupeeFormat';
import { Icon, Spinner, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { useTheme } from '@/ui/theme/ThemeContext';
import { CaptionedValue } from '@/ui/widgets/CaptionedValue';
import { BankLogo } from '@/ui/widgets/FundLogo';
import { PopupMenu } from '@/ui/widgets/PopupMenu';
import { StatusTag } from '@/ui/widgets/StatusTag';
import type { ListedMandate } from './mandateFigures';

interface Props {
  mandate: ListedMandate;
  /** Its bank, with the account number if the bank is not enough. */
  heading: string | null | undefined;
  /** The monthly sum of its SIPs in rupees; undefined until it is known. */
  sipAmount: number | undefined;
  /** It is being cancelled. */
  isChanging: boolean;
  /** Another mandate may be in cancellation. Until that is done, no menu is shown. */
  isHeld: boolean;
  onCancelMandate: (mandate: ListedMandate) => void;
  onPauseSip: (mandate: ListedMandate) => void;
}

/** The same in both themes. */
const NOTE_GROUND = '#FEF3E1';

const styles = StyleSheet.create({
  card: { borderWidth: DIMENS.borderWidth, borderRadius: DIMENS.radius8, overflow: 'hidden' },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.marginMedium,
    minHeight: 64,
    paddingVertical: DIMENS.smallMargin,
    paddingLeft: DIMENS.paddingMedium,
  },
  name: { flex: 1 },
  tag: { alignSelf: 'center' },
  // The menu's trigger is larger than its icon, and so brings its own padding.
  withoutMenu: { paddingRight: DIMENS.paddingMedium },
  figures: { flexDirection: 'row', alignItems: 'center', borderTopWidth: DIMENS.borderWidth },
  figure: { flex: 1, alignItems: 'center', paddingVertical: DIMENS.paddingMedium, gap: DIMENS.smallMargin },
  between: { width: DIMENS.borderWidth, height: 44 },
  note: { padding: DIMENS.mediumPadding, backgroundColor: NOTE_GROUND },
  noteText: { textAlign: 'center' },
});

const Figure = ({ caption, amount }: { caption: string; amount: number | null | undefined }) => (
  <CaptionedValue
    caption={caption}
    style={styles.figure}
    type={TextType.Headline4}
    value={rupees(amount, { tight: true })}
  />
);

/** One mandate: its account, its amounts, and whether it is being cancelled. */
export function MandateItem({ mandate, heading, sipAmount, isChanging, isHeld, onCancelMandate, onPauseSip }: Props) {
  const theme = useTheme();
  const { externalId, bankName, mandateCancellation } = mandate;
  const isEnding = mandateCancellation?.status === 'UNDER_PROCESS';
  usePollWhile(isEnding);
  const option = (label: string, reported: string, icon: string, choose: Props['onPauseSip']) => ({
    label,
    icon,
    onPress() {
      recordEvent({ eventName: EVENT_MENU_ITEM_CLICKED, extraInfo: { label: reported, externalId } });
      choose(mandate);
    },
  });
  const hasMenu = !mandateCancellation && !isHeld;
  const line = { borderColor: theme[Color.Border1] };
  return (
    <View style={[styles.card, line, { backgroundColor: theme[Color.BG3] }]}>
      <View style={[styles.head, !hasMenu && styles.withoutMenu]}>
        <BankLogo name={bankName || heading} path={mandate.bankLogoUrl} />
        {/* The number at the end tells it from other mandates, so it must not be cut off. */}
        <TextView numberOfLines={heading === bankName ? 2 : undefined} style={styles.name} type={TextType.Action}>
          {heading}
        </TextView>
        <StatusTag
          label={mandate.razorpayUseCase === UseCase.DIRECT ? 'For Direct' : 'For Regular'}
          style={styles.tag}
        />
        {isChanging ? <Spinner /> : null}
        {hasMenu ? (
          <PopupMenu
            accessibilityLabel={`Menu of the mandate for ${heading}`}
            onOpen={() => recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Menu' } })}
            options={[
              option('Cancel mandate', 'Cancel Mandate', 'close-thick', onCancelMandate),
              option('Pause SIPs', 'Pause SIPs', 'pause', onPauseSip),
            ]}
          >
            <Icon name="menu-vertical" size={24} />
          </PopupMenu>
        ) : null}
      </View>
      <View style={[styles.figures, line]}>
        <Figure amount={sipAmount} caption="Monthly SIP" />
        <View style={[styles.between, { backgroundColor: theme[Color.Border1] }]} />
        <Figure amount={mandate.mandateAmount} caption="Mandate limit" />
      </View>
      {mandateCancellation && isEnding ? (
        <Ground is="light">
          <View style={styles.note}>
            <TextView color={Color.Text2} style={styles.noteText} type={TextType.Tag}>
              {`You requested to cancel this mandate on ${getFormattedDate(mandateCancellation.createdAt)}. It’ll be cancelled within 48-72 hours.`}
            </TextView>
          </View>
        </Ground>
      ) : null}
    </View>
  );
}
