import { NavigationContext } from '@react-navigation/native';
import { createContext, useContext, useEffect, useState } from 'react';
import { Modal, type ModalProps } from 'react-native';

/**
 * For modals that are rendered outside of all screens: their parent says whether another screen covers the one that
 * they belong to.
 */
export const CoveredContext = createContext<boolean | undefined>(undefined);

/** Whether another screen covers the caller's screen. */
export function useIsCovered(): boolean {
  const isCoveredByParent = useContext(CoveredContext);
  const navigation = useContext(NavigationContext);
  const [isCovered, setCovered] = useState(navigation?.isFocused() === false);
  useEffect(() => {
    const unsubscribers = [
      navigation?.addListener('blur', () => setCovered(true)),
      navigation?.addListener('focus', () => setCovered(false)),
    ];
    return () => {
      for (const unsubscribe of unsubscribers) unsubscribe?.();
    };
  }, [navigation]);
  return isCoveredByParent ?? isCovered;
}

/**
 * A modal that covers only its own screen. When a link opens another screen, the modal is hidden until the user is
 * back.
 */
export function ScreenLayer({ visible = true, ...rest }: ModalProps) {
  const isCovered = useIsCovered();
  return <Modal statusBarTranslucent transparent {...rest} visible={visible && !isCovered} />;
}
