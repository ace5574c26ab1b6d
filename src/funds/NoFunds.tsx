import { StyleSheet } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView } from '@/ui/kit';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { DIMENS } from '@/ui/theme/dimens';

const styles = StyleSheet.create({
  message: { alignItems: 'center', gap: DIMENS.mediumMargin, padding: DIMENS.largePadding },
});

/** Shown if a search or a filter finds no funds. */
export const NoFunds = ({ isFiltered }: { isFiltered: boolean }) => (
  <LiveRegion style={styles.message}>
    <Icon name="search" size={24} type="inactive" />
    <TextView type={TextType.Headline4}>No search results</TextView>
    {isFiltered ? (
      <TextView color={Color.Text3} type={TextType.Body}>
        Remove filters to expand results
      </TextView>
    ) : null}
  </LiveRegion>
);
