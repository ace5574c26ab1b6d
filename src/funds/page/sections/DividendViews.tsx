import { StyleSheet } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { Icon, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

const VIEWS = [
  { mode: 'graph', label: 'Dividend Graph' },
  { mode: 'list', label: 'Dividend List' },
] as const;
export type DividendMode = (typeof VIEWS)[number]['mode'];

const styles = StyleSheet.create({
  view: { width: 36, height: 36, borderRadius: DIMENS.radius8, alignItems: 'center', justifyContent: 'center' },
});

interface DividendViewsProps {
  mode: DividendMode;
  onSelect: (mode: DividendMode) => void;
}

/** The buttons in the section's header that switch between the chart and the list of dividends. */
export function DividendViews({ mode, onSelect }: DividendViewsProps) {
  const theme = useTheme();
  return VIEWS.map((view) => {
    const isChosen = view.mode === mode;
    return (
      <Touchable
        accessibilityLabel={view.label}
        aria-pressed={isChosen}
        hitSlop={6}
        key={view.mode}
        onPress={() => {
          recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo: { label: view.label, header: 'DividendInfo' } });
          onSelect(view.mode);
        }}
        style={[styles.view, isChosen && { backgroundColor: theme[Color.BG9] }]}
      >
        <Icon name={view.mode} size={20} type={isChosen ? 'active' : 'inactive'} />
      </Touchable>
    );
  });
}
