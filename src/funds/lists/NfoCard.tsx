import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigateToFundPage } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { NfoState } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { RupeeFormatUtils } from '@/services/rupeeFormat';
import { Card, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { ItemLine } from '@/ui/widgets/ItemCard';
import { ItemHead } from '@/ui/widgets/ItemRow';
import type { NfoSummaryFieldsFragment } from './documents.generated';
import { offerFacts } from './offerFacts';

const styles = StyleSheet.create({
  facts: { flexDirection: 'row', justifyContent: 'space-between', flexWrap: 'wrap', gap: DIMENS.smallMargin },
  fact: { flexDirection: 'row', alignItems: 'baseline', gap: DIMENS.mediumMargin },
});

/** An offer of a new fund; a tap opens the fund's page. */
export const NfoCard = memo(function NfoCard({ nfoData }: { nfoData: Omit<NfoSummaryFieldsFragment, '__typename'> }) {
  const { productId, fundName, imageUrl, minInvestment, nfoMetadata } = nfoData;
  const navigation = useNavigation();
  const state = nfoMetadata?.nfoState ?? NfoState.UPCOMING;
  const minAmount = RupeeFormatUtils.formatRupee02(String(minInvestment ?? '-'), true);
  const open = () => {
    const extraInfo = {
      productId,
      label: fundName,
      header: 'Live and Upcoming, Recent Closed',
      category: `${state} NFOs`,
    };
    recordEvent({ eventName: EVENT_CARD_CLICKED, extraInfo });
    navigateToFundPage(navigation, productId ?? '', { name: fundName, logo: imageUrl }, 'NFO');
  };
  return (
    <Card onPress={open} padding={DIMENS.paddingMedium} shouldRecordEvent={false}>
      <ItemHead logo={imageUrl} name={fundName} />
      <ItemLine />
      <View style={styles.facts}>
        {offerFacts(state, nfoMetadata ?? {}, minAmount).map(({ caption, value, color = Color.Text1 }) => (
          <View key={caption} style={styles.fact}>
            <TextView color={Color.Text3} type={TextType.Tag}>
              {caption}
            </TextView>
            <TextView color={color} type={TextType.Action}>
              {value}
            </TextView>
          </View>
        ))}
      </View>
    </Card>
  );
});
