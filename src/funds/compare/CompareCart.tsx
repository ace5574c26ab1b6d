import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { CompareButton } from './CompareButton';
import { useComparedFunds } from './compareList';
import { FundComaprisionBottomSheet } from './FundComaprisionBottomSheet';

const styles = StyleSheet.create({ bar: { position: 'absolute', bottom: 86, right: 24 }, room: { height: 44 } });

/** Ends a page over which the cart floats, so that its last words can be scrolled out from under it. */
export const CompareCartRoom = () => (useComparedFunds().length > 0 ? <View style={styles.room} /> : null);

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
