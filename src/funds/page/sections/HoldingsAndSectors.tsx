import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { Bar } from '@/ui/charts/Bars';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Selector03 } from '@/ui/widgets/Selector03';
import { useFund } from '../FundContext';
import { rowsOf, type Share, tabsOf } from './shares';

const styles = StyleSheet.create({
  rows: { marginTop: DIMENS.margin, gap: DIMENS.marginMedium },
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    minHeight: DIMENS.actionableHeight,
    gap: DIMENS.smallMargin,
  },
});

interface SharesProps {
  shares: readonly Share[];
  /** The list's names in analytics when the user expands and collapses it. Without the second it stays expanded. */
  headers: readonly [string, string?];
}

function Shares({ shares, headers: [header, shortHeader] }: SharesProps) {
  const [isWhole, setWhole] = useState(false);
  const { rows, isLong } = rowsOf(shares, isWhole);
  const turn = () => {
    setWhole(!isWhole);
    const extraInfo = isWhole ? { label: 'Hide', header: shortHeader } : { label: 'See All', header };
    recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo });
  };
  return (
    <View style={styles.rows}>
      {rows.map(({ name, value }) => (
        <Bar
          figure={(share) => `${share}%`}
          figureType={TextType.Action}
          key={name}
          name={name}
          type={TextType.Body}
          value={value}
        />
      ))}
      {isLong && (!isWhole || shortHeader) ? (
        <Touchable onPress={turn} style={styles.link}>
          <TextView color={Color.Primary} type={TextType.Action}>
            {isWhole ? 'Hide' : 'See all'}
          </TextView>
          <Icon name={isWhole ? 'chevron-up' : 'chevron-down'} size={20} type="active" />
        </Touchable>
      ) : null}
    </View>
  );
}

/** What the fund invests in, by security, sector and type of instrument. */
export function HoldingsAndSectors() {
  const { category, collapsibleInfo } = useFund();
  const [chosen, setChosen] = useState('Holdings');
  const { holdings, sectors, holdingGroups, __typename } = collapsibleInfo?.holdingsSector ?? {};
  const tabs = tabsOf(category);
  const byType = (list: typeof sectors) => (list ?? []).map((one) => ({ name: one?.type, percent: one?.weightage }));
  const lists: Record<string, SharesProps> = {
    Holdings: {
      shares: (holdings ?? []).map((one) => ({ name: one?.name, percent: one?.weighting })),
      headers: ['Holdings', 'Holdings'],
    },
    Sectors: { shares: byType(sectors), headers: ['Sector', 'Sectors'] },
    Instruments: { shares: byType(holdingGroups), headers: ['Instruments'] },
  };
  return (
    <View>
      <Selector03
        block
        extraInfo={{ header: __typename }}
        items={tabs}
        onSelect={(index) => setChosen(tabs[index]!)}
        selecteIndex={Math.max(0, tabs.indexOf(chosen))}
      />
      <Shares key={chosen} {...lists[chosen]!} />
    </View>
  );
}
