import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Amount } from '@/ui/widgets/Amount';
import { Change } from '@/ui/widgets/Change';
import { ItemCard, type ItemFact } from '@/ui/widgets/ItemCard';
import { SocialLabel } from '@/ui/widgets/SocialLabel';
import { Xirr } from '../../Xirr';
import type { InvestmentCardInfo, RenderOption } from './PortfolioDashboardMyInvestmentsScreenUtils';

interface InvestmentCardProps {
  investmentInfo: InvestmentCardInfo;
  /** Set if the user holds the fund in another folio as well. */
  folio?: string;
  renderOption: RenderOption;
  onInvestmentCardPress: (productId: string, folioNumber: string) => void;
  isVirtualInvestment: number;
}

const styles = StyleSheet.create({
  item: { marginHorizontal: DIMENS.margin, marginBottom: DIMENS.marginMedium },
  labelled: { marginTop: DIMENS.mediumMargin },
  note: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.smallMargin },
  noteText: { flex: 1 },
  foot: {
    flexDirection: 'row',
    gap: DIMENS.margin,
    paddingHorizontal: DIMENS.paddingMedium,
    paddingTop: DIMENS.smallPadding,
  },
});

/** On narrower phones there is no room for a percentage beside the three amounts of most holdings. */
const ROOMY = 360;

const CAPTIONS: Record<RenderOption, string> = {
  ABSOLUTE_RETURNS: 'Absolute returns',
  XIRR: 'Annual(XIRR)',
  ONE_DAY_RETURNS: '1 day returns',
  ONE_MONTH_RETURNS: '1 month returns',
};

function returnsFact({ returns, xirr }: InvestmentCardInfo, option: RenderOption, isNarrow: boolean): ItemFact {
  const caption = CAPTIONS[option];
  if (option === 'XIRR') return { caption, value: <Xirr value={xirr || null} /> };
  const { amount, percentage } = returns[option];
  const change = (
    <Change
      decimals={option === 'ABSOLUTE_RETURNS' ? 0 : { upTo: 2 }}
      isStacked={isNarrow}
      percent={percentage || undefined}
      style={{ textAlign: 'right' }}
      sum={amount || undefined}
      sumDecimals={0}
    />
  );
  return { caption, value: change };
}

const Note = ({ icon, text }: { icon: string; text: string }) => (
  <View style={styles.note}>
    <Icon color={Color.Text3} name={icon} size={14} />
    <TextView color={Color.Text3} type={TextType.Tag3}>
      {text}
    </TextView>
  </View>
);

function FormerName({ name }: { name: string }) {
  if (!name) return null;
  return (
    <View style={styles.note}>
      <Icon color={Color.Text3} name="merged" size={14} />
      <TextView color={Color.Text3} numberOfLines={2} style={styles.noteText} type={TextType.Tag3}>
        {`Formerly known as ${name}`}
      </TextView>
    </View>
  );
}

/** One fund in one folio: its value, the invested amount and the selected returns. */
export const InvestmentCard = memo(function InvestmentCard(props: InvestmentCardProps) {
  const { investmentInfo: info, folio, renderOption, onInvestmentCardPress, isVirtualInvestment } = props;
  const { fundId, folioNumber, fundName, currentValue, investedAmount, sipsCount, includesImport } = info;
  const { width } = useWindowDimensions();
  const [label, ...others] = info.socialApprovalLabels;
  const open = () => onInvestmentCardPress(fundId, folioNumber);
  const worth = (value: number) => <Amount decimals={0} value={value || null} />;
  const investmentDetails = { currentValue, investedAmount, overAllReturns: info.returns.ABSOLUTE_RETURNS.amount };
  return (
    <View style={[styles.item, label && styles.labelled]}>
      <ItemCard
        badge={
          label ? (
            <Touchable onPress={open}>
              <SocialLabel count={others.length} label={label} />
            </Touchable>
          ) : null
        }
        facts={[
          { caption: 'Current value', value: worth(currentValue) },
          { caption: 'Invested', value: worth(investedAmount) },
          returnsFact(info, renderOption, width < ROOMY),
        ]}
        folio={folio}
        hasChevron
        kind={info.fundTags}
        logo={info.fundImageUrl}
        name={fundName}
        note={<FormerName name={info.formerName} />}
        onPress={open}
        trackingData={{
          extraInfo: { label: 'MyInvestments', fundId, fundName, investmentDetails, isVirtualInvestment },
        }}
      />
      {sipsCount > 0 || includesImport ? (
        <View style={styles.foot}>
          {sipsCount > 0 ? (
            <Note icon="calendar-blank" text={`${sipsCount} ${sipsCount === 1 ? 'SIP' : 'SIPs'}`} />
          ) : null}
          {includesImport ? <Note icon="icon-folder-open" text="Include External Funds" /> : null}
        </View>
      ) : null}
    </View>
  );
});
