import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_MENU_ITEM_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { BottomSheet, Divider, Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';

export interface FundOptionItem {
  title: string;
  subTitle: string;
  image: string;
  onPress: () => void;
}

interface FundOptionsProps {
  open: boolean;
  fundOptions: readonly FundOptionItem[];
  onCloseClick: () => void;
}

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, gap: DIMENS.marginMedium },
  option: { flexDirection: 'row', alignItems: 'center', minHeight: 56, gap: DIMENS.marginMedium },
  badge: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1 },
});

/** The actions for a fund. The sheet closes before the selected action runs. */
export function FundOptions({ open, fundOptions, onCloseClick }: FundOptionsProps) {
  const theme = useTheme();
  return (
    <BottomSheet
      onClose={(reason) => {
        // A selected option has already closed the sheet, and may have opened another one.
        if (reason === 'user') onCloseClick();
      }}
      open={open}
    >
      <View style={styles.sheet}>
        <BottomSheetHeader onClose={onCloseClick} text="Fund Options" textType={TextType.Subtitle1} />
        <Divider />
        {fundOptions.map(({ title, subTitle, image, onPress }) => (
          <Touchable
            key={title}
            onPress={() => {
              onCloseClick();
              onPress();
            }}
            style={styles.option}
            trackingData={{ eventName: EVENT_MENU_ITEM_CLICKED, extraInfo: { label: title } }}
          >
            <View style={[styles.badge, { backgroundColor: theme[Color.Text1] }]}>
              <Icon color={Color.BG} name={image} size={20} />
            </View>
            <View style={styles.texts}>
              <TextView type={TextType.Headline4}>{title}</TextView>
              <TextView color={Color.Text2} type={TextType.Body}>
                {subTitle}
              </TextView>
            </View>
            <Icon name="chevron-right" />
          </Touchable>
        ))}
      </View>
    </BottomSheet>
  );
}
