import { useEffect, useState } from 'react';
import { toast } from '@/platform/toast';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { Trouble } from './downtimes';
import { PaymentPageUtils } from './PaymentPageUtils';

/**
 * Tells once for each choice that it is in trouble, also when that turns out later: a banner when it can't pay, else the
 * line that is given back.
 * A choice that can't pay leaves the line of the one before. The banner goes with its choice.
 */
export function useTroubleNotice(choice: string | number | undefined, trouble: Trouble, text: string): string {
  const theme = useTheme();
  const [warning, setWarning] = useState('');
  useEffect(() => {
    if (trouble !== 'down') return setWarning(trouble === 'shaky' ? text : '');
    PaymentPageUtils.showErrorBanner(text, theme);
    return () => toast.dismiss((told) => told.text === text);
  }, [choice, trouble]);
  return warning;
}
