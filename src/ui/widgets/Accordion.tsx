import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { usePropState } from '@/ui/kit/usePropState';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

export interface AccordionProps {
  title: string;
  /**
   * The initial state, and a new state whenever the caller changes it. To keep only one section open, set it from
   * `onToggle`.
   */
  open?: boolean;
  /** Called before a press opens or closes the section. */
  onToggle?: (open: boolean) => void;
  /** Shown in the header before the chevron, while the section is open. */
  headViews?: ReactNode;
  /** Height of the line that ends the section. */
  line?: number;
  /** Padding at both sides of the header, for sections whose line spans the whole screen. */
  inset?: number;
  /** Mounted each time the section opens. */
  children: ReactNode;
}

const HEAD = 56;

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', minHeight: HEAD, gap: DIMENS.mediumMargin },
  toggle: { flex: 1, minHeight: HEAD, justifyContent: 'center' },
  chevron: { minHeight: HEAD, justifyContent: 'center' },
});

/**
 * A section that opens and closes with a press on its header. It is as wide as its parent, and the caller adds the
 * margins.
 */
export function Accordion({ title, open = false, onToggle, headViews, line = 1, inset, children }: AccordionProps) {
  const theme = useTheme();
  const [isOpen, setOpen] = usePropState(open);
  const toggle = () => {
    onToggle?.(!isOpen);
    setOpen(!isOpen);
  };
  return (
    <View>
      <View style={[styles.head, { paddingHorizontal: inset }]}>
        <Touchable accessibilityLabel={title} aria-expanded={isOpen} onPress={toggle} style={styles.toggle}>
          <TextView type={TextType.Headline4}>{title}</TextView>
        </Touchable>
        {isOpen ? headViews : null}
        <Touchable aria-hidden onPress={toggle} style={styles.chevron} tabIndex={-1}>
          <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} />
        </Touchable>
      </View>
      {isOpen ? children : null}
      <View style={{ height: line, backgroundColor: theme[Color.Border1] }} />
    </View>
  );
}
