import { useState } from 'react';
import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';

/**
 * Asks before the back button leaves the return. Going back from one page of the return to another needs no question.
 */
export function BackGuard() {
  const [isAsking, setAsking] = useState(false);
  const closeQuestion = () => setAsking(false);
  const navigation = useNavigation();
  useBackButton(() => {
    if (navigation.below() === RouteNames.FILING_ROUTE) return false;
    setAsking(true);
    return true;
  });
  const leave = () => {
    setAsking(false);
    navigation.goBack();
  };
  return (
    <ConfirmSheet
      actions={[
        { label: 'Yes', onPress: leave },
        { label: 'No', onPress: closeQuestion },
      ]}
      onClose={closeQuestion}
      open={isAsking}
      title="Leaving ITR Filing?"
      titleType={TextType.Headline3}
    />
  );
}
