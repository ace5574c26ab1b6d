import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { CompareButton } from './CompareButton';
import { FundComaprisionBottomSheet } from './FundComaprisionBottomSheet';

const styles = StyleSheet.create({ bar: { position: 'absolute', bottom: 86, right: 24 } });

/** Floats over a fund's page, above its invest bar. Whoever leaves to search a fund finds the sheet open again. */
export function CompareCart() {
  const navigation = useNavigation();
  const [isOpen, setOpen] = useState(false);
  const mayReopen = useRef(false);
  useEffect(() => {
    const focus = navigation.addListener('didFocus', () => {
      if (mayReopen.current) setOpen(true);
      mayReopen.current = false;
    });
    return () => focus.remove();
  }, [navigation]);

  return (
    <>
      <CompareButton
        onCompareClicked={() => {
          recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: 'Compare Cart' } });
          setOpen(true);
        }}
        style={styles.bar}
      />
      <FundComaprisionBottomSheet
        onClose={(reopen) => {
          mayReopen.current = reopen;
          setOpen(false);
        }}
        onNaturalClose={() => setOpen(false)}
        open={isOpen}
      />
    </>
  );
}
