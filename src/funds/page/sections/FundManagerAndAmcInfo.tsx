import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { processDate } from '@/services/dates';
import { NumberFormatUtils } from '@/services/numberFormat';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FundLogo } from '@/ui/widgets/FundLogo';
import { useFund } from '../FundContext';

const styles = StyleSheet.create({
  manager: { borderWidth: 2, borderRadius: DIMENS.radius16, padding: DIMENS.margin, marginBottom: DIMENS.marginLarge },
  house: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium },
  name: { flex: 1 },
  description: { marginVertical: DIMENS.mediumMargin },
  fact: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', minHeight: 40 },
});

function Fact({ name, value, isFirst = false }: { name: string; value: string | number; isFirst?: boolean }) {
  const theme = useTheme();
  return (
    <View style={[styles.fact, !isFirst && { borderTopWidth: 1, borderTopColor: theme[Color.Border1] }]}>
      <TextView color={Color.Text3} type={TextType.Body}>
        {name}
      </TextView>
      <TextView type={TextType.Action}>{value}</TextView>
    </View>
  );
}

/** The fund's managers, and its fund house. */
export function FundManagerAndAmcInfo() {
  const theme = useTheme();
  const { fundManager, amc } = useFund().collapsibleInfo?.fundManagerAndAMC ?? {};
  return (
    <View>
      {fundManager?.map((manager) => (
        <View key={manager?.name} style={[styles.manager, { borderColor: theme[Color.Border1] }]}>
          <TextView type={TextType.Action}>{manager?.name}</TextView>
          {manager?.startDate ? (
            <TextView color={Color.Text3} type={TextType.Body}>
              {`${processDate(manager.startDate).getFullYear()} - Present`}
            </TextView>
          ) : null}
        </View>
      ))}
      {amc ? (
        <>
          <View style={styles.house}>
            <FundLogo borderRadius={3} name={amc.name} path={amc.image} size={24} />
            <TextView numberOfLines={2} style={styles.name} type={TextType.Action}>
              {amc.name}
            </TextView>
          </View>
          <TextView color={Color.Text3} style={styles.description} type={TextType.Body}>
            {amc.description}
          </TextView>
          <Fact isFirst name="Total Schemes" value={amc.totalSchemes ?? ''} />
          {amc.aum ? (
            <Fact
              name="Total AUM"
              value={`${NumberFormatUtils.formatRupee(NumberFormatUtils.convertToCrore(amc.aum))} Cr`}
            />
          ) : null}
          {amc.rank ? <Fact name="Rank in India" value={`#${amc.rank}`} /> : null}
        </>
      ) : null}
    </View>
  );
}
