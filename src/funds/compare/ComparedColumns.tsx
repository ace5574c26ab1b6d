import { StyleSheet, View } from 'react-native';
import { fundPreview, navigateToFundPage } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import type { FundRecord } from '@/funds/fundIndex';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED, EVENT_MENU_ITEM_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FundLogo } from '@/ui/widgets/FundLogo';
import { PopupMenu } from '@/ui/widgets/PopupMenu';

interface ComparedColumnsProps {
  funds: readonly FundRecord[];
  /** Whether the user has to remove a fund before they can add another one. */
  isFull: boolean;
  onRemove: (fund: FundRecord) => void;
  onChange: (fund: FundRecord) => void;
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', paddingVertical: DIMENS.smallPadding, elevation: 2, zIndex: 1 },
  column: { flex: 1, alignItems: 'center', paddingTop: DIMENS.mediumPadding },
  // Makes up for the menu button, whose touch area is wider than its icon.
  head: { flexDirection: 'row', alignItems: 'center', paddingLeft: DIMENS.largeMargin },
  // Keeps the "Invest" links on the same height, however long the names are.
  name: { minHeight: 72, flexGrow: 1, textAlign: 'center' },
  invest: { minHeight: DIMENS.actionableHeight, justifyContent: 'center', paddingHorizontal: DIMENS.padding },
});

/** The headings of the comparison, one column for each fund. They stay visible while the user scrolls the figures. */
export function ComparedColumns({ funds, isFull, onRemove, onChange }: ComparedColumnsProps) {
  const theme = useTheme();
  const navigation = useNavigation();
  const column = (fund: FundRecord) => {
    const { productId, fundName, imageUrl } = fund;
    const about = { fundName, productId: String(productId) };
    const option = (label: string, icon: string, act: (fund: FundRecord) => void) => ({
      label,
      icon,
      onPress() {
        recordEvent({ eventName: EVENT_MENU_ITEM_CLICKED, extraInfo: { label, ...about, header: '3 dots' } });
        act(fund);
      },
    });
    return (
      <View key={productId} style={[styles.column, { paddingHorizontal: isFull ? 8 : 24 }]}>
        <View style={styles.head}>
          <FundLogo name={fundName} path={imageUrl} size={24} />
          <PopupMenu
            accessibilityLabel={`Menu of ${fundName}`}
            onOpen={() => recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Menu', ...about } })}
            options={[...(isFull ? [option('Remove', 'trash', onRemove)] : []), option('Change', 'switch', onChange)]}
          >
            <Icon name="menu-vertical" size={24} />
          </PopupMenu>
        </View>
        <TextView style={styles.name} type={TextType.Tag}>
          {fundName}
        </TextView>
        <Touchable
          accessibilityLabel={`Invest in ${fundName}`}
          onPress={() => navigateToFundPage(navigation, String(productId), fundPreview(fund))}
          style={styles.invest}
          trackingData={{ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Invest', ...about } }}
        >
          <TextView color={Color.Primary} type={TextType.Action}>
            Invest
          </TextView>
        </Touchable>
      </View>
    );
  };
  return <View style={[styles.strip, { backgroundColor: theme[Color.BG] }]}>{funds.map(column)}</View>;
}
