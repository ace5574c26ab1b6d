import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetPackDetailsForAppQuery } from '@/api/documents/packs.generated';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { shareText } from '@/funds/shareLink';
import { useSignInPrompt } from '@/funds/useSignInPrompt';
import { type Pack, readPack } from '@/invest/packs/readPack';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { getShareMessageForPack } from '@/services/shareMessages';
import { Button, Header, Icon, ScrollViewProivder, Touchable } from '@/ui/kit';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ErrorLoadingPage } from '@/ui/widgets/ErrorLoadingPage';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { Band, PackFunds, PackInfo, PackInsights, PackInvestors } from './PackSections';
import { type Amounts, type Kind, packWithAmount, rangeOf } from './packRules';
import { ReturnsCalculator } from './ReturnsCalculator';

const styles = StyleSheet.create({
  page: { flex: 1 },
  buttons: { flexDirection: 'row', gap: DIMENS.marginMedium },
  button: { flex: 1, margin: 0 },
});

function share({ packInfo: { id, packName, returns } }: Pack) {
  if (!packName || !id || typeof returns !== 'number') return;
  const content = {
    message: getShareMessageForPack(packName, id, rangeOf(returns)),
    title: `Hey, Checkout the ${packName} on Vontra app`,
    subject: packName,
  };
  shareText(content, { fundName: packName, pack: packName });
}

function ShareButton({ pack }: { pack: Pack | undefined }) {
  const extraInfo = { label: 'Share', pack: pack?.packInfo.packName };
  return (
    <Touchable
      accessibilityLabel="Share"
      hitSlop={12}
      onPress={() => pack && share(pack)}
      trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo }}
    >
      <Icon name="share-filled" size={18} type="highlight" />
    </Touchable>
  );
}

/** The buttons for a one-time investment and a SIP, if the pack offers them. The next screen fills the cart. */
function InvestBar({ pack, amounts }: { pack: Pack; amounts: Amounts }) {
  const navigation = useNavigation();
  const { packId, packName } = useParams<'PACK_ROUTE'>();
  const { user, ask, prompt } = useSignInPrompt(packId ? `pack/${packId}` : undefined);
  const { packInfo, funds } = pack;
  const invest = (kind: Kind) => {
    if (user === 'guest') return ask();
    navigation.push(RouteNames.PACKS_FLOW_INVESTMENT_DETAILS_SCREEN, {
      productId: packId ?? undefined,
      productName: packName ?? undefined,
      packInfo: packWithAmount(packInfo, kind, amounts),
      funds,
      isSipSelected: kind === 'sip',
    });
  };
  const about = (label: string) => ({ extraInfo: { label, packId: packInfo.id, packName: packInfo.packName } });
  return (
    <FootBar>
      <View style={styles.buttons}>
        {packInfo.lumpSum.enabled ? (
          <Button
            label="Invest one time"
            onPress={() => invest('lumpSum')}
            mode="outlined"
            style={styles.button}
            trackingData={about('Invest One Time')}
          />
        ) : null}
        {packInfo.sip.enabled ? (
          <Button
            label="Monthly SIP"
            onPress={() => invest('sip')}
            style={styles.button}
            trackingData={about('Monthly SIP')}
          />
        ) : null}
      </View>
      {prompt}
    </FootBar>
  );
}

/** The page of a pack: its purpose, its funds, a returns calculator, and the buttons to invest. */
export default function PackScreen() {
  const theme = useTheme();
  const navigation = useNavigation();
  const route = useParams<'PACK_ROUTE'>();
  const id = String(route.packId ?? '');
  const { data, loading, error, refetch } = useGetPackDetailsForAppQuery({
    variables: { id },
    fetchPolicy: 'network-only',
  });
  const pack = useMemo(() => readPack(data?.getPackDetailsForApp, route.packName), [data]);
  // Only the amounts that the user has changed: the other one starts with the pack's minimum once that has loaded.
  const [chosen, setChosen] = useState<Partial<Amounts>>({});
  const amounts = {
    sip: chosen.sip ?? pack?.packInfo.sip.minAmount ?? 0,
    lumpSum: chosen.lumpSum ?? pack?.packInfo.lumpSum.minAmount ?? 0,
  };
  // Memoized, since it need not render again while the user drags an amount.
  const details = useMemo(
    () => (
      <>
        <PackInfo pack={pack} route={route} />
        <PackInsights pack={pack} />
        <PackFunds pack={pack} />
        <PackInvestors pack={pack} />
        <Band />
      </>
    ),
    [pack, route],
  );
  return (
    <Page forceInset={{ top: 'never' }}>
      <AppStatusBar customColor={theme[Color.BG34]} />
      <Header
        backgroundColorEnum={Color.BG34}
        elevated={false}
        onBackPress={() => navigation.pop()}
        rightViews={<ShareButton pack={pack} />}
        showBackbutton
        title="Pack Details"
      />
      <View style={styles.page}>
        {pack || loading ? (
          <ScrollViewProivder scrollEnabled showsVerticalScrollIndicator={false}>
            {details}
            <ReturnsCalculator
              amounts={amounts}
              onAmount={(kind, amount) => setChosen({ ...chosen, [kind]: amount })}
              packInfo={pack?.packInfo}
            />
          </ScrollViewProivder>
        ) : (
          <ErrorLoadingPage
            onReload={() => void refetch().catch(console.debug)}
            text={error ? undefined : 'We could not find this pack. It may not be offered any more.'}
          />
        )}
      </View>
      {pack ? <InvestBar amounts={amounts} pack={pack} /> : null}
      {!pack && loading ? (
        <FootBar>
          <Placeholder style={{ height: DIMENS.buttonHeight }} />
        </FootBar>
      ) : null}
    </Page>
  );
}
