import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { rupees } from '@/services/rupeeFormat';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { PortfolioTilesInfo } from './DashboardTabUtils';

type SipsRoute = typeof RouteNames.PORTFOLIO_DASHBOARD_MY_SIPS | typeof RouteNames.MUTUAL_FUNDS_CATEGORY_ROUTE;

interface TilesInfoProps {
  tilesInfo: PortfolioTilesInfo;
  onMySipsButtonPress: (route: SipsRoute) => void;
  onMyOrderssButtonPress: () => void;
  onMyReportsPress: () => void;
  onStartPackPress: () => void;
}

interface TileProps {
  icon: string;
  title: string;
  text: string;
  onPress: () => void;
  extraInfo: { label: string; [field: string]: unknown };
  isNews?: boolean;
}

const styles = StyleSheet.create({
  tiles: { gap: DIMENS.marginMedium, marginHorizontal: DIMENS.margin },
  row: { flexDirection: 'row', gap: DIMENS.marginMedium },
  tile: { flex: 1, padding: DIMENS.paddingMedium, borderWidth: DIMENS.borderWidth, borderRadius: DIMENS.radius8 },
  title: { marginTop: DIMENS.mediumMargin },
  news: { position: 'absolute', top: DIMENS.marginMedium, right: DIMENS.marginMedium },
});

/** The first tile: the active SIPs, a note that none is active, or an offer to start a first one. */
function getSipTile({ activeSipsCount, activeSipsAmount, totalSipsCount }: PortfolioTilesInfo) {
  const route = RouteNames.PORTFOLIO_DASHBOARD_MY_SIPS;
  if (activeSipsCount > 0) {
    return { title: `My SIPs (${activeSipsCount})`, text: rupees(activeSipsAmount, { decimals: { upTo: 2 } }), route };
  }
  if (totalSipsCount > 0) return { title: 'My SIPs', text: 'No active SIPs', route };
  return { title: 'Start an SIP', text: 'Invest via SIP', route: RouteNames.MUTUAL_FUNDS_CATEGORY_ROUTE };
}

function Tile({ icon, title, text, onPress, extraInfo, isNews = false }: TileProps) {
  const theme = useTheme();
  return (
    <Touchable
      onPress={onPress}
      style={[styles.tile, { backgroundColor: theme[Color.BG3], borderColor: theme[Color.Border1] }]}
      trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo }}
    >
      <Icon name={icon} type="active" />
      <TextView style={styles.title} type={TextType.Action}>
        {title}
      </TextView>
      <TextView color={Color.Text3} numberOfLines={1} type={TextType.Tag3}>
        {text}
      </TextView>
      {isNews ? (
        <View style={styles.news}>
          <Icon name="notification-icon" size={20} type="warning" />
        </View>
      ) : null}
    </Touchable>
  );
}

/** Four links from the dashboard. */
export function DashboardTabTilesInfoComponent({ tilesInfo, ...on }: TilesInfoProps) {
  const { activeSipsCount, orderInfoStatus, shouldShowNotification } = tilesInfo;
  const { route, ...sips } = getSipTile(tilesInfo);
  return (
    <View style={styles.tiles}>
      <View style={styles.row}>
        <Tile
          {...sips}
          extraInfo={{ label: 'My SIPs', activeSipsCount }}
          icon="calender"
          onPress={() => on.onMySipsButtonPress(route)}
        />
        <Tile
          extraInfo={{ label: 'My Orders', description: orderInfoStatus }}
          icon="transactions-green"
          isNews={shouldShowNotification}
          onPress={on.onMyOrderssButtonPress}
          text={orderInfoStatus}
          title="My Orders"
        />
      </View>
      <View style={styles.row}>
        <Tile
          extraInfo={{ label: 'My Reports' }}
          icon="reports"
          onPress={on.onMyReportsPress}
          text="ELSS"
          title="My Reports"
        />
        <Tile
          extraInfo={{ label: 'Start a Pack' }}
          icon="three-circles-plus"
          onPress={on.onStartPackPress}
          text="Invest via packs"
          title="Start a Pack"
        />
      </View>
    </View>
  );
}
