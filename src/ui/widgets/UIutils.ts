import { toast } from '@/platform/toast';
import type { ToastOptions } from '@/platform/toast/types';

/** Shows the app's standard toast. The colour is a value: `theme[Color.Success]`. */
function showToast(
  text: string,
  backgroundColor?: string,
  buttonText?: string,
  onClose?: ToastOptions['onClose'],
  bottomMargin?: number,
): void {
  toast.show({ text, backgroundColor, buttonText, onClose, bottomOffset: bottomMargin, duration: 5000 });
}

export const UIutils = { showToast };
