import { StyleSheet } from 'react-native';
import { type NextScreen, onCardClicked } from '@/app/destinations/cardActions';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import type { InfoCard } from './types';

const styles = StyleSheet.create({
  link: {
    flexDirection: 'row',
    alignSelf: 'center',
    alignItems: 'center',
    gap: DIMENS.smallMargin,
    padding: DIMENS.paddingMedium,
  },
});

interface LearnMoreProps {
  card: Pick<InfoCard, 'learnMoreEnabled' | 'nextScreen'>;
  icon: 'arrow-forward' | 'chevron-right';
}

export const hasLearnMore = ({ learnMoreEnabled }: LearnMoreProps['card']) => learnMoreEnabled === 'true';

/** The link from a card to the next server-driven page. */
export function LearnMore({ card, icon }: LearnMoreProps) {
  const navigation = useNavigation();
  if (!hasLearnMore(card)) return null;
  const next: NextScreen | null | undefined = card.nextScreen;
  return (
    <Touchable
      onPress={() => next && onCardClicked(navigation, 'NEXT_SCREEN', next)}
      style={styles.link}
      trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: 'Learn More', target: next?.screen } }}
    >
      <TextView color={Color.Primary} type={TextType.Action}>
        Learn More
      </TextView>
      <Icon color={Color.Primary} name={icon} size={icon === 'chevron-right' ? 24 : 20} />
    </Touchable>
  );
}
