import { NavigationContext } from '@react-navigation/native';
import { createContext, useContext, useEffect, useState } from 'react';
import { Modal, type ModalProps } from 'react-native';

/** What stands beside all screens is told by its owner whether another one lies over the one that it came up on. */
export const CoveredContext = createContext<boolean | undefined>(undefined);

/** Whether another screen lies over the one around the caller. */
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

/** Lies over its screen, and over no other: a link may open one at any moment, and this waits below it. */
export function ScreenLayer({ visible = true, ...rest }: ModalProps) {
  const isCovered = useIsCovered();
  return <Modal statusBarTranslucent transparent {...rest} visible={visible && !isCovered} />;
}
