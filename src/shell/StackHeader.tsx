import { useNavigation } from '@/app/navigation/useNavigation';
import { backButton } from '@/platform/backButton';
import { Header } from '@/ui/kit';

/**
 * The header of screens that only have a title; it leads back wherever there is a screen below. Its arrow is the back
 * button: a screen that has a step of its own on the way back is asked.
 */
export function StackHeader({ title }: { title: string }) {
  const navigation = useNavigation();
  // A second tap must not reach the screen below.
  const goBack = () => navigation.isFocused() && backButton.press();
  return <Header onBackPress={goBack} showBackbutton={navigation.below() !== undefined} title={title} />;
}
