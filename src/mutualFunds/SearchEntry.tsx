import { StyleSheet } from 'react-native';
import type { FolioType } from '@/app/navigation/types';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { useTheme } from '@/ui/theme/ThemeContext';
import { TouchableV2 } from '@/ui/widgets/TouchableV2';

const HINT = 'Search for funds, AMCs etc.';

const styles = StyleSheet.create({
  bar: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.marginMedium,
    marginTop: DIMENS.mediumMargin,
    marginHorizontal: DIMENS.margin,
    marginBottom: DIMENS.largeMargin,
    paddingHorizontal: DIMENS.paddingMedium,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius12,
  },
  hint: { flex: 1 },
});

interface SearchEntryProps {
  /** With "virtual", the funds that the user finds are bought with practice money. */
  folioType?: FolioType;
}

function Bar({ folioType }: SearchEntryProps) {
  const theme = useTheme();
  const navigation = useNavigation();
  return (
    <TouchableV2
      onPress={() => navigation.push(RouteNames.SEARCH_ROUTE, folioType && { folioType })}
      style={[styles.bar, { backgroundColor: theme[Color.White1], borderColor: theme[Color.Border1] }]}
      trackingData={{ eventName: EVENT_CARD_CLICKED, extraInfo: { label: 'Search Bar' } }}
    >
      <Icon name="search" size={20} />
      <TextView color={Color.Text4} numberOfLines={1} style={styles.hint} type={TextType.Body}>
        {HINT}
      </TextView>
    </TouchableV2>
  );
}

/** Looks like a search field, but opens the search screen. It is white in both themes. */
export const SearchEntry = (props: SearchEntryProps) => (
  <Ground is="light">
    <Bar {...props} />
  </Ground>
);
