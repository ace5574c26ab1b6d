import { useState } from 'react';
import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation } from '@/app/navigation/useNavigation';

/** Goes back, but asks for confirmation first if changes would be lost. */
export function useBackConfirmation(hasChanges: () => boolean) {
  const navigation = useNavigation();
  const [isAsking, setAsking] = useState(false);
  const back = () => {
    if (hasChanges()) setAsking(true);
    else navigation.goBack();
  };
  useBackButton(() => {
    back();
    return true;
  });
  return {
    isAsking,
    back,
    stay: () => setAsking(false),
    leave() {
      setAsking(false);
      navigation.goBack();
    },
  };
}
