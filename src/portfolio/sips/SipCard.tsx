import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { usePollWhile } from '@/api/onReturn';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { SimplifiedSipSwitchStatus, SipStatus } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { getFormattedDate } from '@/services/dates';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Amount } from '@/ui/widgets/Amount';
import { ItemCard } from '@/ui/widgets/ItemCard';
import { SipTags } from './SipTags';
import { getStatusLine, isSwitching, type ListedSip, switchNote } from './sipRules';

interface SipCardProps {
  sip: ListedSip;
  /** Set if another SIP pays into the same fund in another folio. */
  folio?: string;
  /** The name of the list in analytics. */
  header?: string;
  onPress: (sip: ListedSip) => void;
  onResume?: (sip: ListedSip) => void;
  isResuming?: boolean;
  /** One of the SIPs is being changed. Until that is done, no other can be. */
  isHeld?: boolean;
  /** If set, the card offers the switch to the direct plan instead of resuming. */
  onSwitch?: (sip: ListedSip) => void;
}

const styles = StyleSheet.create({
  facts: { flexDirection: 'row', gap: DIMENS.mediumMargin, marginTop: DIMENS.marginMedium },
  dates: { flex: 1, alignItems: 'flex-end', gap: DIMENS.tinyMargin },
  note: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin, marginTop: DIMENS.mediumMargin },
});

/**
 * The action on the card. There is none for a SIP that is being switched: a second switch would cause a second debit. A
 * cancelled SIP can't be switched either, since that would start the debits again.
 */
function actionOf({ sip, onResume, isResuming, isHeld, onSwitch }: SipCardProps) {
  if (isSwitching(sip.switchStatus) || sip.sipStatus === SipStatus.CANCELLED) return undefined;
  if (onSwitch) return { label: 'Switch SIP', onPress: () => onSwitch(sip) };
  const isPaused = sip.sipStatus === SipStatus.PAUSED;
  if (!onResume || !isPaused || sip.switchStatus !== SimplifiedSipSwitchStatus.NOT_INITIATED) return undefined;
  return { label: 'Resume SIP', onPress: () => onResume(sip), isBusy: isResuming, isHeld };
}

/** One SIP in a list. */
export const SipCard = memo(function SipCard(props: SipCardProps) {
  const { sip, folio, header, onPress } = props;
  const { sipAmount, lastPaidDate, nextDueDate, pausedDate, cancelledDate } = sip;
  usePollWhile(sip.switchStatus === SimplifiedSipSwitchStatus.PROCESSING);
  const action = actionOf(props);
  const statusLine = getStatusLine(sip);
  const extraInfo = {
    header,
    status: sip.sipStatus,
    type: sip.partOfPack ? 'Pack SIP' : 'Normal Funds',
    fundId: sip.productId,
    fundName: sip.productName,
    details: {
      sipAmount,
      lastPaid: lastPaidDate,
      nextDue: nextDueDate,
      pausedSince: pausedDate,
      cancelledOn: cancelledDate,
    },
  };
  return (
    <ItemCard
      action={
        action && {
          ...action,
          trackingData: { eventName: EVENT_TEXT_CLICKED, extraInfo: { ...extraInfo, label: action.label } },
        }
      }
      end={<SipTags isOfPack={sip.partOfPack} isPrime={sip.isPrimeSip} status={sip.sipStatus} />}
      folio={folio}
      logo={sip.productImageUrl}
      logoSize={28}
      name={sip.productName}
      onPress={() => onPress(sip)}
      trackingData={{ eventName: EVENT_CARD_CLICKED, extraInfo: { ...extraInfo, label: 'FundCard' } }}
    >
      <View style={styles.facts}>
        {sipAmount ? (
          <View>
            <Amount value={sipAmount} />
            <TextView color={Color.Text3} type={TextType.Tag}>
              Per month
            </TextView>
          </View>
        ) : null}
        <View style={styles.dates}>
          {statusLine ? <TextView type={TextType.Action3}>{statusLine}</TextView> : null}
          {lastPaidDate ? (
            <TextView color={Color.Text2} type={TextType.Tag}>
              {`Last Paid: ${getFormattedDate(lastPaidDate)}`}
            </TextView>
          ) : null}
        </View>
      </View>
      {isSwitching(sip.switchStatus) ? (
        <View style={styles.note}>
          <Icon name="switch" size={16} />
          <TextView color={Color.Text2} type={TextType.Tag}>
            {switchNote(sip.switchStatus)}
          </TextView>
        </View>
      ) : null}
    </ItemCard>
  );
});
