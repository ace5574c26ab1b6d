import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { CompareButton } from './CompareButton';
import { useComparedFunds } from './compareList';
import { FundComaprisionBottomSheet } from './FundComaprisionBottomSheet';

const styles = StyleSheet.create({ bar: { position: 'absolute', bottom: 86, right: 24 }, space: { height: 44 } });

/** Space at the end of a page with a `CompareCart`, so that the user can scroll the last lines above the button. */
export const CompareCartSpace = () => (useComparedFunds().length > 0 ? <View style={styles.space} /> : null);

/**
 * The comparison cart on a fund's page: a floating button and its sheet. If the user leaves the sheet to search for a
 * fund, it opens again when they come back.
 */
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
