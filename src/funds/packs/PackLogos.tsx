/*
 * Lays out the fund logos of a pack in a row that wraps, for the small and the large pack card
 * alike.
 */
import { StyleSheet, View } from 'react-native';
import { DIMENS } from '@/ui/theme/dimens';
import { FundLogo } from '@/ui/widgets/FundLogo';

interface PackLogosProps {
  /**
   * Null or undefined gives an empty row. `productId` becomes the React key, so it must be unique
   * within a pack.
   */
  products: readonly { productId: number; fundName: string; imageUrl?: string | null }[] | null | undefined;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: DIMENS.mediumMargin },
});

/** The logos of the funds in a pack. */
export const PackLogos = ({ products }: PackLogosProps) => (
  <View style={styles.row}>
    {products?.map(({ productId, fundName, imageUrl }) => (
      <FundLogo key={productId} name={fundName} path={imageUrl} size={24} />
    ))}
  </View>
);
