import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Icon, ShadowView, TextView, Touchable } from '@/ui/kit';
import { useFootBar } from '@/ui/kit/footBars';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

const styles = StyleSheet.create({
  sort: { position: 'absolute', bottom: DIMENS.margin, alignSelf: 'center' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.mediumMargin,
    height: 40,
    borderWidth: 1,
    borderRadius: DIMENS.radius20,
    paddingHorizontal: DIMENS.padding,
  },
});

/** The sort button, which floats over the end of the list. */
export function SortButton({ onPress }: { onPress: () => void }) {
  const theme = useTheme();
  const foot = useFootBar();
  return (
    <View ref={foot} style={styles.sort}>
      <ShadowView radius={DIMENS.radius20}>
        <Touchable
          onPress={onPress}
          style={[styles.pill, { backgroundColor: theme[Color.BG4], borderColor: theme[Color.Border1] }]}
          trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: 'sort' } }}
        >
          <Icon name="sort" size={20} />
          <TextView type={TextType.Action}>Sort</TextView>
        </Touchable>
      </ShadowView>
    </View>
  );
}
