import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Color } from '@/names/colors';
import { Icon, Touchable } from '@/ui/kit';
import { PressGuard } from '@/ui/kit/PressGuard';
import { useTheme } from '@/ui/theme/ThemeContext';

interface Bookmark1Props {
  isOn: boolean;
  /** The fund's name, for screen readers. */
  name: string | null | undefined;
  /** The button is disabled until the returned promise has settled. */
  onPress: () => Promise<unknown>;
}

const SIZE = 48;

const styles = StyleSheet.create({
  button: { width: SIZE, height: SIZE, borderRadius: SIZE / 2, alignItems: 'center', justifyContent: 'center' },
});

/** Adds a fund of a list to the watchlist, or removes it. */
export function Bookmark1({ isOn, name, onPress }: Bookmark1Props) {
  const theme = useTheme();
  const [isBusy, setBusy] = useState(false);
  const press = async () => {
    setBusy(true);
    await onPress();
    setBusy(false);
  };
  const backgroundColor = theme[isBusy ? Color.InactiveCta1 : isOn ? Color.Green2 : Color.ActiveIcon];
  return (
    <PressGuard does={isOn ? 'remove' : 'add'}>
      <Touchable
        accessibilityLabel={`${isOn ? 'Remove' : 'Add'} ${name ?? 'fund'}`}
        aria-pressed={isOn}
        disabled={isBusy}
        onPress={press}
        style={[styles.button, { backgroundColor }]}
      >
        <Icon color={Color.BG} name={isOn ? 'bookmarkCheck' : 'bookmarkPlusOutline'} size={24} />
      </Touchable>
    </PressGuard>
  );
}
