import { useEffect } from 'react';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { useTheme } from '@/ui/theme/ThemeContext';
import { PaymentPageUtils } from '../PaymentPageUtils';
import type { Trouble } from './downtimes';

/**
 * Warns of trouble with the chosen way to pay: by a banner if it can't pay at all, which goes once the user chooses
 * another one, else by the text that is returned.
 */
export function useTroubleNotice(choice: string | number | undefined, trouble: Trouble, text: string): string {
  const theme = useTheme();
  const { about, dismiss } = useErrorToast();
  useEffect(() => {
    if (trouble !== 'down') return;
    PaymentPageUtils.showErrorBanner(text, theme, about);
    return dismiss;
  }, [choice, trouble]);
  return trouble === 'shaky' ? text : '';
}
