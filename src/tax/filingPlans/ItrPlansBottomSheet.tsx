import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { rupees } from '@/services/rupeeFormat';
import { BottomSheet, Icon, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import { type Query, QueryView } from '@/ui/widgets/QueryView';
import type { GetAllItrPlansQuery } from '../documents.generated';

export type ItrPlan = NonNullable<GetAllItrPlansQuery['allItrPlans']>[number];

const ICON = 40;

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, paddingBottom: 0, flexShrink: 1 },
  list: { gap: DIMENS.marginMedium, paddingVertical: DIMENS.margin },
  card: { borderWidth: DIMENS.borderWidth, borderRadius: DIMENS.radius8, padding: DIMENS.paddingMedium },
  row: { flexDirection: 'row', gap: DIMENS.marginMedium },
  name: { flex: 1 },
  price: { alignItems: 'flex-end' },
  struck: { textDecorationLine: 'line-through' },
  more: { flexDirection: 'row', alignItems: 'center', minHeight: 32, gap: DIMENS.smallMargin },
  within: { marginLeft: ICON + DIMENS.marginMedium, gap: DIMENS.mediumMargin },
});

function ItrPlanItem({ itrPlan }: { itrPlan: ItrPlan }) {
  const theme = useTheme();
  const [isOpen, setOpen] = useState(false);
  const { name, description, planIconUrl, benefits, pricingInfo } = itrPlan;
  const { totalAmount, planAmount } = pricingInfo ?? {};
  const label = isOpen ? 'View less' : 'View more';
  const toggle = () => {
    recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label, planName: name } });
    setOpen(!isOpen);
  };
  return (
    <View style={[styles.card, { borderColor: theme[Color.Border1] }]}>
      <View style={styles.row}>
        <AssetImage height={ICON} path={planIconUrl} width={ICON} />
        <View style={styles.name}>
          <TextView type={TextType.Action}>{name}</TextView>
          <TextView color={Color.Text3} type={TextType.Tag}>
            {description}
          </TextView>
        </View>
        <View style={styles.price}>
          {totalAmount ? <TextView type={TextType.Headline4}>{rupees(Math.floor(totalAmount))}</TextView> : null}
          {typeof totalAmount === 'number' && planAmount && totalAmount < planAmount ? (
            <TextView color={Color.Text3} style={styles.struck} type={TextType.Body}>
              {rupees(Math.floor(planAmount))}
            </TextView>
          ) : null}
        </View>
      </View>
      {benefits ? (
        <View style={styles.within}>
          <Touchable aria-expanded={isOpen} onPress={toggle} style={styles.more}>
            <TextView color={Color.Primary} type={TextType.Action}>
              {label}
            </TextView>
            <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={20} type="active" />
          </Touchable>
          {isOpen ? <TextView type={TextType.Action}>Includes</TextView> : null}
          {isOpen
            ? benefits.map((benefit) => (
                <View key={benefit} style={styles.row}>
                  <Icon color={Color.Success} name="checkmark" size={20} />
                  <TextView style={styles.name} type={TextType.Body}>
                    {benefit}
                  </TextView>
                </View>
              ))
            : null}
        </View>
      ) : null}
    </View>
  );
}

interface ItrPlansBottomSheetProps {
  open: boolean;
  onClose: () => void;
  query: Query<GetAllItrPlansQuery>;
}

export function ItrPlansBottomSheet({ open, onClose, query }: ItrPlansBottomSheetProps) {
  const { height } = useWindowDimensions();
  return (
    <BottomSheet hasList onClose={onClose} open={open}>
      <View style={styles.sheet}>
        <BottomSheetHeader onClose={onClose} text="Self filing plans - to be auto applied" />
        <ScrollView contentContainerStyle={styles.list} style={{ maxHeight: height * 0.7 }}>
          <TextView color={Color.Text3} type={TextType.Body}>
            Just sit back and relax. Plan will be auto-applied based on your ITR info.
          </TextView>
          <QueryView pick={({ allItrPlans }) => allItrPlans} query={query}>
            {(plans) => plans.map((plan) => <ItrPlanItem itrPlan={plan} key={plan.name} />)}
          </QueryView>
        </ScrollView>
      </View>
    </BottomSheet>
  );
}
