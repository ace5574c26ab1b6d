import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { Icon } from '@/ui/kit/Icon';
import { Touchable } from '@/ui/kit/Touchable';
import { DIMENS } from '@/ui/theme/dimens';

interface StarRowProps {
  /** Number of stars; 0 for no rating yet. */
  stars: number;
  size?: number;
  /** Lets the user choose; all five stars are then shown. */
  onRate?: (stars: number) => void;
}

const ALL = [1, 2, 3, 4, 5];

const styles = StyleSheet.create({
  stars: { flexDirection: 'row', alignItems: 'center' },
  choice: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
});

/** The stars of a rating, or five stars to choose from. The caller records the choice. */
export function StarRow({ stars, size = 20, onRate }: StarRowProps) {
  if (!onRate) {
    return (
      <View
        accessibilityLabel={`${stars} of 5 stars`}
        accessibilityRole="image"
        collapsable={false}
        style={styles.stars}
      >
        {ALL.slice(0, stars).map((star) => (
          <Icon color={Color.BG38} key={star} name="star-selected" size={size} />
        ))}
      </View>
    );
  }
  return (
    <View accessibilityRole="radiogroup" style={styles.choice}>
      {ALL.map((star) => (
        <Touchable
          accessibilityLabel={star === 1 ? '1 star' : `${star} stars`}
          accessibilityRole="radio"
          aria-checked={star === stars}
          hitSlop={DIMENS.smallMargin}
          key={star}
          onPress={() => onRate(star)}
        >
          <Icon
            color={star <= stars ? Color.BG38 : Color.InactiveIcon}
            name={star <= stars ? 'star-selected' : 'star-unselected'}
            size={size}
          />
        </Touchable>
      ))}
    </View>
  );
}
