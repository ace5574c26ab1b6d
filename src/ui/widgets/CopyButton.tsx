import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { copyStringToClipboard } from '@/platform/clipboard';
import { toast } from '@/platform/toast';
import { Icon, Touchable } from '@/ui/kit';
import { useTheme } from '@/ui/theme/ThemeContext';

interface CopyButtonProps {
  /** What the text is, for analytics and screen readers. */
  field: string;
  text: string;
  /** Shows no toast after copying. */
  isQuiet?: boolean;
}

/** Copies a text that is hard to type, such as an account number. */
export function CopyButton({ field, text, isQuiet = false }: CopyButtonProps) {
  const theme = useTheme();
  return (
    <Touchable
      accessibilityLabel={`Copy ${field}`}
      hitSlop={12}
      onPress={() => {
        copyStringToClipboard(text);
        if (!isQuiet) toast.show({ text: 'Copied', duration: 3000, backgroundColor: theme[Color.ConrastBG] });
      }}
      trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Copy', field } }}
    >
      <Icon color={Color.Primary} name="copy" size={18} />
    </Touchable>
  );
}
