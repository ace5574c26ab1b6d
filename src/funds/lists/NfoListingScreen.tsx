import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { ShareButton } from '@/funds/ShareButton';
import { linkTo, shareText } from '@/funds/shareLink';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED, EVENT_TOGGLE_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { Drawing } from '@/ui/illustrations/Drawing';
import { Header, Icon, Loader, Switch, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { StatusTag } from '@/ui/widgets/StatusTag';
import { TabPages } from '@/ui/widgets/TabPages';
import { type NfoSummaryFieldsFragment, useGetNfosQuery } from './documents.generated';
import { NfoCard } from './NfoCard';

const TITLE = 'New fund offers (NFO)';

const styles = StyleSheet.create({
  tip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.mediumMargin,
    margin: DIMENS.margin,
    marginTop: DIMENS.mediumMargin,
    padding: DIMENS.paddingMedium,
    borderRadius: DIMENS.radius8,
  },
  tipText: { flex: 1 },
  list: { padding: DIMENS.padding, gap: DIMENS.marginMedium },
  title: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
  live: { alignSelf: 'center' },
  band: { height: 10, marginHorizontal: -DIMENS.margin, marginTop: 18, marginBottom: DIMENS.marginMedium },
  alert: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.marginMedium,
    padding: DIMENS.paddingMedium,
    borderRadius: DIMENS.radius8,
  },
  none: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: DIMENS.largePadding },
  centred: { textAlign: 'center' },
});

type Offers = readonly NfoSummaryFieldsFragment[];

function Tip({ onClose }: { onClose: () => void }) {
  const theme = useTheme();
  return (
    <View style={[styles.tip, { backgroundColor: theme[Color.BG27] }]}>
      <Drawing name="new-fund" width={74} />
      <TextView color={Color.Text2} style={styles.tipText} type={TextType.Tag}>
        An NFO or a new fund offer is the first subscription for a new fund offered by a mutual fund house
      </TextView>
      <Touchable
        accessibilityLabel="Close"
        hitSlop={12}
        onPress={onClose}
        trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'X' } }}
      >
        <Icon name="close" size={24} />
      </Touchable>
    </View>
  );
}

function NotifyBar() {
  const theme = useTheme();
  const [isOn, setOn] = useState(false);
  const change = (value: boolean) => {
    const header = 'Live and Upcoming, Recently Closed';
    const extraInfo = { label: 'Notify me', value: value ? 1 : 0, header, category: 'Upcoming NFOs' };
    recordEvent({ eventName: EVENT_TOGGLE_CLICKED, extraInfo });
    setOn(value);
  };
  return (
    <View style={[styles.alert, { backgroundColor: theme[Color.BG2] }]}>
      <Icon name="bell" size={20} />
      <TextView style={styles.tipText} type={TextType.Body}>
        Get notified when an NFO is live
      </TextView>
      <Switch accessibilityLabel="Get notified when an NFO is live" onValueChange={change} value={isOn} />
    </View>
  );
}

const Cards = ({ offers }: { offers: Offers }) =>
  offers.map((offer, index) => <NfoCard key={offer.productId || index} nfoData={offer} />);

const None = ({ text }: { text: string }) => (
  <View style={styles.none}>
    <TextView color={Color.Text3} style={styles.centred} type={TextType.Body}>
      {text}
    </TextView>
  </View>
);

function Section({ title, tag, note, offers }: { title: string; tag?: ReactNode; note?: ReactNode; offers: Offers }) {
  const theme = useTheme();
  if (offers.length === 0) return null;
  return (
    <>
      <View style={styles.title}>
        <TextView accessibilityRole="header" type={TextType.Headline4}>
          {title}
        </TextView>
        {tag}
      </View>
      {note}
      <Cards offers={offers} />
      <View style={[styles.band, { backgroundColor: theme[Color.BG2] }]} />
    </>
  );
}

function LiveAndUpcomingNfo({ liveNfos, upcomingNfos }: { liveNfos: Offers; upcomingNfos: Offers }) {
  if (liveNfos.length + upcomingNfos.length === 0) return <None text="Currently there are no live or upcoming NFOs" />;
  return (
    <ScrollView contentContainerStyle={styles.list} showsVerticalScrollIndicator={false}>
      <Section
        offers={liveNfos}
        tag={<StatusTag is="failed" label="Live" style={styles.live} />}
        title="Live NFOs! Invest soon"
      />
      <Section note={<NotifyBar />} offers={upcomingNfos} title="Upcoming NFOs" />
    </ScrollView>
  );
}

function ClosedNfoList({ closedNfos }: { closedNfos: Offers }) {
  if (closedNfos.length === 0) return <None text="Currently there are no closed NFOs" />;
  return (
    <ScrollView contentContainerStyle={styles.list} showsVerticalScrollIndicator={false}>
      <Cards offers={closedNfos} />
    </ScrollView>
  );
}

const share = () =>
  shareText(
    {
      title: TITLE,
      subject: `Checkout ${TITLE} collection on the VONTRA APP`,
      message:
        `Hey, Check out ${TITLE} collection on the VONTRA APP by Orlin. ` +
        `They have an interesting collection of mutual funds. ${linkTo('nfoList')}`,
    },
    { collection: 'nfo' },
  );

/** New fund offers: those that are open, upcoming ones, and recently closed ones. */
export default function NfoListingScreen() {
  const navigation = useNavigation();
  const query = useGetNfosQuery({ fetchPolicy: 'network-only' });
  const [tab, setTab] = useState(0);
  const [hasTip, setTip] = useState(true);
  const header = (
    <Header
      elevated={false}
      onBackPress={navigation.goBack}
      rightViews={<ShareButton onPress={share} />}
      showBackbutton
      title={TITLE}
    />
  );
  return (
    <QueryView
      failure={() => <GenericErrorPage onBackPressed={navigation.goBack} />}
      pick={({ getNfos }) => getNfos}
      query={query}
      waiting={<Loader header={header} />}
    >
      {({ liveNfos, upcomingNfos, closedNfos }) => (
        <Page>
          {header}
          {hasTip ? <Tip onClose={() => setTip(false)} /> : null}
          <TabPages
            onTab={setTab}
            pages={[
              {
                title: 'Live and upcoming',
                content: <LiveAndUpcomingNfo liveNfos={liveNfos} upcomingNfos={upcomingNfos} />,
              },
              { title: 'Recently closed', content: <ClosedNfoList closedNfos={closedNfos} /> },
            ]}
            tab={tab}
          />
        </Page>
      )}
    </QueryView>
  );
}
