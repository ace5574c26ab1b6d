import { useNavigation } from '@/app/navigation/useNavigation';
import { Header } from '@/ui/kit';

/** The header of screens that only have a title; it leads back wherever there is a screen below. */
export function StackHeader({ title }: { title: string }) {
  const navigation = useNavigation();
  return (
    <Header onBackPress={() => navigation.pop()} showBackbutton={navigation.below() !== undefined} title={title} />
  );
}
