import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import type { InvestmentInfo, RedemptionComponent } from './infoRows';

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.smallMargin },
  more: { width: 20, height: 20, alignItems: 'center', justifyContent: 'center' },
  value: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin, marginTop: DIMENS.smallMargin },
  text: { flexShrink: 1 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: DIMENS.largeMargin },
  cell: { width: '50%', paddingRight: DIMENS.mediumPadding },
});

interface ItemProps {
  info: InvestmentInfo;
  onMore?: (identifier: RedemptionComponent) => void;
}

/** One fact about a redemption, with a button that explains it. */
export function InvestmentInfoItem({ info, onMore }: ItemProps) {
  const { identifier, title, value, valueColor, icon, moreInfoAvailable } = info;
  return (
    <View collapsable={false}>
      <View style={styles.title}>
        <TextView color={Color.Text3} type={TextType.Tag}>
          {title}
        </TextView>
        {moreInfoAvailable ? (
          <Touchable
            accessibilityLabel={`About ${title}`}
            hitSlop={14}
            onPress={() => onMore?.(identifier)}
            style={styles.more}
            trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo: { label: title } }}
          >
            <Icon name="information-outline" size={14} />
          </Touchable>
        ) : null}
      </View>
      <View style={styles.value}>
        {icon ? <Icon color={valueColor} name={icon} size={8} /> : null}
        <TextView color={valueColor} numberOfLines={1} style={styles.text} type={TextType.Action2}>
          {value}
        </TextView>
      </View>
    </View>
  );
}

interface GridProps {
  infos: readonly InvestmentInfo[];
  onMore: (identifier: RedemptionComponent) => void;
}

/** All facts, two on each line. */
export const InvestmentInfoGrid = memo(function InvestmentInfoGrid({ infos, onMore }: GridProps) {
  return (
    <View style={styles.grid}>
      {infos.map((info) => (
        <View key={info.identifier} style={styles.cell}>
          <InvestmentInfoItem info={info} onMore={onMore} />
        </View>
      ))}
    </View>
  );
});
