import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { distinctFolio } from '@/services/folios';
import { BottomSheet, Button, Header, Loader, TextView } from '@/ui/kit';
import { buttonStyles } from '@/ui/kit/buttonStyles';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { useGetSipOrdersV2Query } from './documents.generated';
import { SipCard } from './SipCard';
import { isSwitchable, type ListedSip, sipKey } from './sipRules';

const styles = StyleSheet.create({
  list: { padding: DIMENS.padding, gap: DIMENS.marginMedium },
  box: { padding: DIMENS.padding, borderRadius: DIMENS.radius12, gap: DIMENS.smallMargin },
  none: { flex: 1, justifyContent: 'center', padding: DIMENS.padding },
  centred: { textAlign: 'center' },
  sheet: { padding: DIMENS.padding, gap: DIMENS.margin },
});

function HowItWorksSheet({ open, onClose }: { open: boolean; onClose: () => void }) {
  const theme = useTheme();
  return (
    <BottomSheet onClose={onClose} open={open}>
      <View style={styles.sheet}>
        <BottomSheetHeader onClose={onClose} text="How does it work?" textType={TextType.Headline4} />
        <TextView color={Color.Text2} type={TextType.Body}>
          On confirming, your regular SIP will be paused from the next applicable SIP date and a new direct SIP will be
          created for the same scheme
        </TextView>
        <View style={[styles.box, { backgroundColor: theme[Color.BG27] }]}>
          <TextView color={Color.Primary} type={TextType.Tag}>
            Your existing units/amount will remain invested in the same regular fund
          </TextView>
        </View>
      </View>
    </BottomSheet>
  );
}

function RegularSipList({ sips }: { sips: readonly ListedSip[] }) {
  const theme = useTheme();
  const { push } = useNavigation();
  const [isExplaining, setExplaining] = useState(false);
  const offered = sips.filter(isSwitchable);
  const placeOf = ({ sipExternalId, productId, folioNumber }: ListedSip) => ({ sipExternalId, productId, folioNumber });
  if (offered.length === 0) {
    return (
      <View style={styles.none}>
        <TextView style={styles.centred} type={TextType.H1}>
          You do not have any Regular Funds
        </TextView>
      </View>
    );
  }
  return (
    <>
      <FlatList
        contentContainerStyle={styles.list}
        data={offered}
        keyExtractor={sipKey}
        ListHeaderComponent={
          <View style={[styles.box, { backgroundColor: theme[Color.BG27] }]}>
            <TextView type={TextType.Action}>Earn upto 1.5% more</TextView>
            <TextView color={Color.Text2} type={TextType.Tag}>
              All your Regular SIPs available for switch to Direct SIPs are listed. Upto 1.5% better returns are
              expected with Direct funds
            </TextView>
            <Button
              block={false}
              label="Learn More"
              mode="text"
              onPress={() => setExplaining(true)}
              style={buttonStyles.link}
            />
          </View>
        }
        renderItem={({ item }) => (
          <SipCard
            folio={distinctFolio(item, offered)}
            onPress={(sip) => push(RouteNames.PORTFOLIO_DASHBOARD_MY_SIP_DETAILS, placeOf(sip))}
            onSwitch={(sip) => push(RouteNames.SIP_SWITCH_ROUTE, placeOf(sip))}
            sip={item}
          />
        )}
        showsVerticalScrollIndicator={false}
      />
      <HowItWorksSheet onClose={() => setExplaining(false)} open={isExplaining} />
    </>
  );
}

/** The SIPs that can be switched to a direct plan, which earns more. */
export default function RegularSIPs() {
  const { goBack } = useNavigation();
  const query = useGetSipOrdersV2Query({ variables: { onlyRegular: true }, fetchPolicy: 'cache-and-network' });
  return (
    <Page>
      <Header elevated={false} onBackPress={goBack} showBackbutton title="Ongoing Regular SIPs" />
      <QueryView pick={({ sipOrdersV2 }) => sipOrdersV2 && (sipOrdersV2.sips ?? [])} query={query} waiting={<Loader />}>
        {(sips) => <RegularSipList sips={sips} />}
      </QueryView>
    </Page>
  );
}
