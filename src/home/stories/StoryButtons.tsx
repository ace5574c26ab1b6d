import { StyleSheet, View } from 'react-native';
import { onCardClicked } from '@/app/destinations/cardActions';
import { useNavigation } from '@/app/navigation/useNavigation';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Button, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { AssetImage } from '@/ui/widgets/AssetImage';
import type { StoryAction, StoryActions } from './types';

const styles = StyleSheet.create({
  block: { position: 'absolute', left: DIMENS.margin, right: DIMENS.margin },
  primary: { margin: 0, borderRadius: DIMENS.radius8 },
  secondary: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: DIMENS.mediumMargin,
    marginTop: DIMENS.mediumMargin,
    paddingVertical: DIMENS.mediumPadding,
  },
});

interface StoryButtonsProps {
  actions: StoryActions;
  extraInfo: Record<string, unknown>;
}

/** The buttons of one page of a story. */
export function StoryButtons({ actions: { primary, secondary }, extraInfo }: StoryButtonsProps) {
  const navigation = useNavigation();
  const act = ({ target, data }: StoryAction) => void onCardClicked(navigation, target, undefined, data);
  return (
    <View style={[styles.block, { bottom: secondary ? 40 : 60 }]}>
      {primary ? (
        <Button
          label={primary.text ?? ''}
          onPress={() => act(primary)}
          style={[styles.primary, primary.buttonBackgroundColor && { backgroundColor: primary.buttonBackgroundColor }]}
          trackingData={{ extraInfo: { label: primary.text, ...extraInfo } }}
        />
      ) : null}
      {secondary ? (
        <Touchable
          onPress={() => act(secondary)}
          style={styles.secondary}
          trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: secondary.text, ...extraInfo } }}
        >
          {secondary.leftIcon ? <AssetImage height={24} path={secondary.leftIcon} width={24} /> : null}
          <TextView type={TextType.Action}>{secondary.text}</TextView>
        </Touchable>
      ) : null}
    </View>
  );
}
