import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Illustration } from '@/ui/illustrations/Illustration';
import { DashboardEmptyStateIllustrtion } from '@/ui/illustrations/loadError';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { RetryButton } from './RetryButton';
import { useOfflineText } from './useOfflineText';

/** Shown on a screen in place of a part that failed to load. */
export function ErrorLoading({ onReload }: { onReload?: () => void }) {
  const theme = useTheme();
  const offline = useOfflineText(onReload);
  return (
    <View
      style={{
        marginVertical: DIMENS.largeMargin,
        padding: DIMENS.largePadding,
        alignItems: 'center',
        backgroundColor: theme[Color.BG2],
      }}
    >
      <View
        style={{
          width: '100%',
          padding: DIMENS.padding,
          opacity: 0.8,
          borderRadius: DIMENS.borderRadius,
          alignItems: 'center',
          backgroundColor: theme[Color.BG],
        }}
      >
        <Illustration height={100} width={100} xml={DashboardEmptyStateIllustrtion} />
        <TextView color={Color.Error} style={{ padding: DIMENS.mediumPadding, textAlign: 'center' }} type={TextType.H2}>
          {offline ?? 'Error loading data. Please retry'}
        </TextView>
        <RetryButton label="RETRY" onPress={onReload} />
      </View>
    </View>
  );
}
