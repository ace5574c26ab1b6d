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
  /** How it starts; later changes of the caller's hold, too. Who wants one open section at a time passes it from `onToggle`. */
  open?: boolean;
  /** Told before each change that a press makes, so that the caller can record it. */
  onToggle?: (open: boolean) => void;
  /** Stand in the head before the chevron, while the section is open. */
  headViews?: ReactNode;
  /** Height of the line that ends the section. */
  line?: number;
  /** Room at both sides of the head, for sections whose line goes from edge to edge. */
  inset?: number;
  /** Built each time the section opens. */
  children: ReactNode;
}

const HEAD = 56;

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', minHeight: HEAD, gap: DIMENS.mediumMargin },
  toggle: { flex: 1, minHeight: HEAD, justifyContent: 'center' },
  chevron: { minHeight: HEAD, justifyContent: 'center' },
});

/** One section of several under each other, opened by its head. It spans what it stands in; the caller keeps the margins. */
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
