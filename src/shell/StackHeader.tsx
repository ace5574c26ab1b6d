import { useNavigation } from '@/app/navigation/useNavigation';
import { backButton } from '@/platform/backButton';
import { Header } from '@/ui/kit';

/**
 * The header of screens that need only a title. It has a back arrow if there is a screen below. The arrow works like
 * the phone's back button, so that a screen can handle it with `useBackButton`.
 */
export function StackHeader({ title }: { title: string }) {
  const navigation = useNavigation();
  // A second tap must not reach the screen below.
  const goBack = () => navigation.isFocused() && backButton.press();
  return <Header onBackPress={goBack} showBackbutton={navigation.below() !== undefined} title={title} />;
}
