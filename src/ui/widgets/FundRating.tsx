import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';

const styles = StyleSheet.create({ rating: { flexDirection: 'row', alignItems: 'center', gap: 2 } });

/** The rating of a fund, such as "4/5". The server sends 0 for a fund without a rating. */
export function FundRating({ rating }: { rating?: string | null }) {
  if (!Number.parseInt(rating ?? '', 10)) return <TextView type={TextType.Action}>-</TextView>;
  return (
    <View style={styles.rating}>
      <Icon color={Color.BG38} name="star-selected" size={16} />
      <TextView type={TextType.Action}>{rating}</TextView>
    </View>
  );
}
